/*
 * Fades the haze, slides the houses apart and puts everything back when the ledge is used again.
 * OnWake records how it all stood, and Reset returns to that, which the slides need because they
 * start from wherever the houses are.
 */
#include "RodeZererTopTile.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(RodeZererTopTile)

namespace
{

constexpr float PanDelay = 1.1f, PanTime = 0.378f;
constexpr glm::vec3 Pan{150, 75, 0}; // of the right houses; the left ones go the other way
constexpr float Growth = 1.3f;       // for they come nearer
constexpr float FadeTime = 0.5f;

}

void RodeZererTopTile::OnWake()
{
	m_LeftStart = m_LeftBuildings->LocalPosition();
	m_RightStart = m_RightBuildings->LocalPosition();
	m_HazeAlpha = m_Haze->Alpha();
}

void RodeZererTopTile::Reset()
{
	// Also stops a PanBuildingsOut that is still waiting, which would otherwise push the restored
	// houses away.
	Tweens::Kill(this);
	for (const auto& [houses, place] : {std::pair(m_LeftBuildings.Get(), m_LeftStart), std::pair(m_RightBuildings.Get(), m_RightStart)})
	{
		Tweens::Kill(houses);
		houses->SetLocalPosition(place);
		houses->SetLocalScale(1);
		houses->SetActive(true);
	}
	Tweens::Kill(m_Haze);
	m_Haze->SetAlpha(m_HazeAlpha);
	m_Haze->Owner().SetActive(true);
}

void RodeZererTopTile::StartGradientFade()
{
	Tween::To(m_Haze, [this] { return m_Haze->Alpha(); }, [this](float alpha) { m_Haze->SetAlpha(alpha); }, 0, FadeTime)
		.Ease(Ease::Linear).OnComplete(this, [this] { m_Haze->Owner().SetActive(false); });
}

void RodeZererTopTile::PanBuildingsOut()
{
	Tween::Delay(this, PanDelay, [this]
	{
		Slide(m_LeftBuildings, Pan * glm::vec3(-1, 1, 1));
		Slide(m_RightBuildings, Pan);
	});
}

void RodeZererTopTile::Slide(SceneObject* houses, glm::vec3 way)
{
	// Relative to the present place: a right house at (200, 0) ends at (350, 75), while a left one
	// goes 150 the other way.
	Tween::MoveLocal(houses, houses->LocalPosition() + way, PanTime);
	// They grow to 2.3 times their size and are then switched off, until Reset.
	Tween::Scale(houses, 1 + Growth, PanTime).OnComplete(this, [houses = Ref(houses)] { houses->SetActive(false); });
}

}
