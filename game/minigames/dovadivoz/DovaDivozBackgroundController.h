#pragma once
#include <game/frame/faces/Onlookers.h>
#include <game/frame/stage/Audience.h>
#include <game/frame/stage/GradientSky.h>

namespace RadazTrovapark::DovaDivoz
{

// The higher the tower, the further the sky: from the stage through the clouds to the planets. And all who watch.
class DovaDivozBackgroundController : public Component
{
public:
	void Reset();
	void ShowHeight(int platforms); // that have been landed on
	void Cheer(float strength);
	void Gasp();

protected:
	void OnWake() override;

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
		float seconds = 1; // on its way
		FIELDS(from, until, object, away, seconds)

		bool IsAt(int height) const { return height >= from && height < until; }
		glm::vec3 PlaceAt(int height) const { return IsAt(height) ? glm::vec3(0) : glm::vec3(away, 0); }
	};

	Ref<GradientSky> m_Sky;
	std::vector<Sky> m_Skies;
	std::vector<Scenery> m_Scenery;
	std::vector<Ref<Audience>> m_Audiences;
	Ref<Onlookers> m_Onlookers;
	Ref<SceneObject> m_Hopper;
	int m_Height = 0;

	FIELDS(m_Sky, m_Skies, m_Scenery, m_Audiences, m_Onlookers, m_Hopper)
};

}
