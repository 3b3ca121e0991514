#pragma once
#include <engine/drawing/MeshRenderer.h>
#include <engine/drawing/Picture.h>

namespace RadazTrovapark::RidazEdizo
{

// The pictures that are done, set into the floor side by side; a frame waits for the next one. The newest still lies in the
// tray, as large as it was played, until it is put away.
class EarlierPictures : public Component, public IMeshSource
{
public:
	static constexpr int Most = 5;

	void Show(const std::vector<Picture>& pictures, bool isNewestInTray);
	bool PutNewestAway(); // it flies to its place in the floor; false: it was there already
	const Mesh* MeshToDraw() const override { return m_Mesh; }

protected:
	void AddNeeded() override;
	void OnWake() override;
	void OnDestroy() override;

private:
	struct Part // of a picture: the square round all that is drawn in it, in pixels
	{
		glm::vec2 corner; // the lower left one
		float size;
	};

	static Part DrawnPart(const Picture& picture);
	void Lay();

	std::vector<Ref<SceneObject>> m_Plates; // from left to right, one more than there can be pictures
	Ref<SceneObject> m_NextFrame;
	float m_Size = 1;                       // of a picture
	Ref<SceneObject> m_Tray;

	Ref<Mesh> m_Mesh;
	Ref<Texture> m_Texture;                 // all of them, one above the other
	std::vector<Part> m_Parts;              // that are seen, one for each picture
	float m_NewestsWay = 1;                 // 0: in the tray, 1: in the floor

	FIELDS(m_Plates, m_NextFrame, m_Size, m_Tray)
};

}
