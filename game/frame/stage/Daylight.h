#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark
{

// The light over a scenery changes with the score, and what stands far away may change with it: who plays on sees the evening,
// the night and the next morning, or comes into other waters.
//
//     <object id="day"><Daylight m_Scenery="#sky #hills" m_Lights="#FFFFFF #FFA0D8 #6878E8"/></object>        m_Daylight->Show(score);
class Daylight : public Component
{
public:
	void Show(int score);

protected:
	void OnWake() override;
	void OnStart() override { for (size_t i = 1; i < m_Sights.size(); ++i) m_Sights[i]->SetActive(false); } // they have woken

private:
	void Shine(const Color& light);
	void ShowSight(bool isNewRound);

	std::vector<Ref<SceneObject>> m_Scenery;
	Ref<MeshRenderer> m_Rays; // of the sun, if there are any
	std::vector<Color> m_Lights; // round and round
	std::vector<Ref<SceneObject>> m_Sights; // so too: one sinks behind the hills, the next one rises
	int m_PointsOfEach = 20;

	struct Lit
	{
		Ref<Radaz::Sprites::RadazSprite> sprite;
		Color color; // at noon
	};
	std::vector<Lit> m_Lit;
	Color m_Light;
	size_t m_Hour = 0;
	size_t m_Sight = 0;

	FIELDS(m_Scenery, m_Rays, m_Lights, m_Sights, m_PointsOfEach)
};

}
