/*
 * Swings the planet and the stars into place by turning two anchors. A new game shows the end
 * position at once, while a reload runs there in 0.4 seconds with blurred stars and then calls
 * back.
 */
#include "VevuZuvodoVisualSequenceController.h"

namespace RadazTrovapark::VevuZuvodo
{

REGISTER(VevuZuvodoVisualSequenceController)

namespace
{

constexpr float SwipeLerpTime = 0.4f;
constexpr float PlanetSwipeStart = -60, StarSwipeStart = -35; // degrees

}

void VevuZuvodoVisualSequenceController::SetUpVisualForNewGame()
{
	// A swipe still running would go on turning the anchors after they were put in place.
	m_Swipe.Kill();
	SetStarsBlurred(false);
	ShowMoment(1);
}

void VevuZuvodoVisualSequenceController::SetUpVisualForReload(Callback<> onFinished)
{
	SetStarsBlurred(true);
	ShowMoment(0);
	m_Swipe = Tween::Run(this, 0.f, 1.f, SwipeLerpTime, [this](float ratio) { ShowMoment(ratio); }).Ease(Ease::Linear).OnComplete(this, [this, onFinished]
	{
		SetStarsBlurred(false);
		onFinished();
	});
}

void VevuZuvodoVisualSequenceController::ShowMoment(float ratio)
{
	// Halfway the planet stands at -30 degrees and the stars at -17.5, so the stars cover less of
	// an angle in the same time.
	m_PlanetSwipeAnchor->SetLocalAngles({0, 0, glm::mix(PlanetSwipeStart, 0.f, ratio)});
	m_StarSwipeAnchor->SetLocalAngles({0, 0, glm::mix(StarSwipeStart, 0.f, ratio)});
}

void VevuZuvodoVisualSequenceController::SetStarsBlurred(bool areBlurred)
{
	m_StaticStars->SetActive(!areBlurred);
	m_BlurredStars->SetActive(areBlurred);
}

}
