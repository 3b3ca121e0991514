#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::DizuZidid
{

// The day over the scenery: who catches many fruits sees the evening, the night and the next morning.
class Daylight : public Component
{
public:
	void Show(int score);

protected:
	void OnWake() override;

private:
	void Shine(const Color& light);

	std::vector<Ref<SceneObject>> m_Scenery;
	Ref<MeshRenderer> m_Rays; // of the sun
	std::vector<Color> m_Lights; // round and round
	int m_PointsOfEach = 20;

	struct Lit
	{
		Ref<Radaz::Sprites::RadazSprite> sprite;
		Color color; // at noon
	};
	std::vector<Lit> m_Lit;
	Color m_Light;
	size_t m_Hour = 0;

	FIELDS(m_Scenery, m_Rays, m_Lights, m_PointsOfEach)
};

}
