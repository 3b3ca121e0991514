#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <game/frame/stage/GradientSky.h>

namespace RadazTrovapark::DovaDivoz
{

// The higher the tower, the further the sky: from the stage through the clouds to the planets.
class DovaDivozBackgroundController : public Component
{
public:
	void ShowHeight(int platforms); // that have been landed on; 0 at once, all others softly

private:
	struct Sky
	{
		int from = 0;
		Gradient colors;
		FIELDS(from, colors)
	};

	// Comes into the picture at a height, and leaves it at another.
	struct Scenery
	{
		int from = 0, until = 1000000;
		Ref<SceneObject> object;
		glm::vec2 away{0}; // where it waits
		FIELDS(from, until, object, away)
	};

	Ref<GradientSky> m_Sky;
	std::vector<Sky> m_Skies;
	std::vector<Scenery> m_Scenery;
	int m_Height = -1;

	FIELDS(m_Sky, m_Skies, m_Scenery)
};

}
