/*
 * Fades the night pictures of an obstacle in or out and remembers how dark it is, so that a change
 * can begin from any point. With a game controller above it, it takes over the present darkness
 * and joins the running change.
 */
#include "RiderObstacleColorController.h"
#include "RiderGameController.h"
#include "RiderView.h"

namespace RadazTrovapark::Rider
{

REGISTER(RiderObstacleColorController)

void RiderObstacleColorController::OnWake()
{
	if (const auto* view = Owner().GetAbove<RiderView>()) m_GameController = view->GameController(); // none while it is looked at by itself
	if (!m_GameController) return Show(0);
	m_GameController->AddObstacle(*this);
	Show(m_GameController->Colors().Darkness());
	ChangeColor(m_GameController->Colors().WillBeNight()); // with all others, who may have begun already
}

void RiderObstacleColorController::OnDestroy() { if (m_GameController) m_GameController->RemoveObstacle(*this); }

void RiderObstacleColorController::ChangeColor(bool isNight)
{
	StopChangingColors();
	const float goal = isNight ? 1 : 0;
	// The time shrinks with the way left: from 0.3 to 1 it takes 7 of the 10 seconds. Together
	// with the even pace, this keeps an obstacle that wakes halfway in step with those already
	// fading.
	if (m_Darkness != goal) m_Fade = Tween::Run(this, m_Darkness, goal, FadeTime * std::abs(goal - m_Darkness), [this](float alpha) { Show(alpha); }).Ease(Ease::Linear);
}

void RiderObstacleColorController::Show(float alpha)
{
	m_Darkness = alpha;
	for (const auto& sprite : m_NightSprite)
	{
		sprite->Owner().SetActive(alpha > 0);
		sprite->SetAlpha(alpha);
	}
}

}
