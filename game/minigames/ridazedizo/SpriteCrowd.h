#pragma once
#include <Radaz.Sprites/SpriteName.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::RidazEdizo
{

// Hundreds of small pictures that leave as one thing, each with a place, a turn and a colour of its own: objects with a sprite
// each would cost many times as much. The sprites must lie on one page of their atlas.
//
//     m_Faces->Show({{Smile, cube.DrawnMatrix()}, {Wink, other.DrawnMatrix()}});          what comes later lies on top
class SpriteCrowd : public Component, public IMeshSource
{
public:
	struct One
	{
		size_t sprite;    // by its place in m_Sprites
		glm::mat4 placed; // relative to the crowd's object
		Color color;
	};

	void Show(const std::vector<One>& all);
	const Mesh* MeshToDraw() const override { return m_Mesh; }

protected:
	void AddNeeded() override;
	void OnWake() override;
	void OnDestroy() override { Destroy(m_Mesh); }

private:
	void FindSprites();

	std::vector<Radaz::Sprites::SpriteName> m_Sprites;

	std::vector<const Radaz::Sprites::SpriteData*> m_Data; // of m_Sprites, as cut for this screen
	float m_ScreenScale = 0;                               // that they were found for
	Ref<Mesh> m_Mesh;

	FIELDS(m_Sprites)
};

}
