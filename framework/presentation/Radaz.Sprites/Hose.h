#pragma once
#include "SpriteName.h"
#include <engine/core/Component.h>
#include <engine/drawing/MeshRenderer.h>

namespace Radaz::Sprites
{

// An arm, a neck, a stalk: a row of short links with round ends that bends like rubber. Clips move two values, the first
// link's angle (0 hangs, 90 points to the right, 180 up) and how far the last one is turned on from there.
//
//     <Hose link="host/sleeve" count="14" length="7.9" angle="54" bend="50" carried="#hand"/>
class Hose : public Component, public IMeshSource
{
public:
	SpriteName link;
	int count = 10;
	float length = 8;               // from one link to the next
	float angle = 0;
	float bend = 0;
	std::vector<float> kinks;       // degrees by which single links stand out of the row, from the first on
	SpriteName shade;               // links of a second row behind the first, if any
	glm::vec2 shadeShift{0};
	Ref<SceneObject> carried;       // a child that is held by the end, and turns with it
	float carriedTurn = 0;
	Color color;                    // of links that are cut white

	glm::vec2 End() const;          // from its beginning
	const Mesh* MeshToDraw() const override { return m_Mesh; }

protected:
	void AddNeeded() override;
	void OnWake() override;
	void OnLateFrame() override;
	void OnDestroy() override;

private:
	struct Shape
	{
		float angle, bend, length, carriedTurn, screenScale;
		int count;
		Color color;
		bool operator==(const Shape&) const = default;
	};

	float AngleOf(int number) const;
	void LayIfChanged();
	void Lay(const Mesh::Lists& to, const SpriteData& sprite, glm::vec2 from) const;

	Shape m_Laid{};
	std::vector<float> m_LaidKinks;
	Ref<Mesh> m_Mesh;

	FIELDS(link, count, length, angle, bend, kinks, shade, shadeShift, carried, carriedTurn, color)
};

}
