#pragma once
#include <engine/drawing/MeshRenderer.h>
#include <engine/drawing/Picture.h>

namespace RadazTrovapark::RidazEdizo
{

// The pictures that are done, set into the floor side by side; a frame waits for the next one.
class EarlierPictures : public Component, public IMeshSource
{
public:
	static constexpr int Most = 5;

	void Show(const std::vector<Picture>& pictures);
	const Mesh* MeshToDraw() const override { return m_Mesh; }

protected:
	void AddNeeded() override;
	void OnWake() override;
	void OnDestroy() override;

private:
	std::vector<Ref<SceneObject>> m_Plates; // from left to right, one more than there can be pictures
	Ref<SceneObject> m_NextFrame;
	float m_Size = 1;                       // of a picture

	Ref<Mesh> m_Mesh;
	Ref<Texture> m_Texture;                 // all of them, one above the other

	FIELDS(m_Plates, m_NextFrame, m_Size)
};

}
