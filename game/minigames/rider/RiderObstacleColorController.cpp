#include "RiderObstacleColorController.h"
#include "RiderGameController.h"
#include "RiderView.h"

namespace RadazTrovapark::Rider
{

REGISTER(RiderObstacleColorController)

void RiderObstacleColorController::OnWake()
{
	if (const auto* view = Owner().GetAbove<RiderView>()) m_GameController = view->GameController(); // none while it is looked at by itself
	if (m_GameController) m_GameController->AddObstacle(*this);
	Show(m_GameController && m_GameController->IsNight() ? 1 : 0);
}

void RiderObstacleColorController::OnDestroy() { if (m_GameController) m_GameController->RemoveObstacle(*this); }

void RiderObstacleColorController::ChangeColor(bool isNight)
{
	StopChangingColors();
	m_Fade = Tween::Run(this, isNight ? 0.f : 1.f, isNight ? 1.f : 0.f, FadeTime, [this](float alpha) { Show(alpha); }).Ease(Ease::Linear);
}

void RiderObstacleColorController::Show(float alpha)
{
	for (const auto& sprite : m_NightSprite)
	{
		sprite->Owner().SetActive(alpha > 0);
		sprite->SetAlpha(alpha);
	}
}

}
