/*
 * Moves the camera between a close and a far stance through one number, the closeness that Show
 * turns into lead and tilt. Tweens on this component change it, and StopSpeedLines ends them along
 * with the lines.
 */
#include "DidadAvuroCamera.h"

namespace RadazTrovapark::DidadAvuro
{

REGISTER(DidadAvuroCamera)

namespace { constexpr float LERPING_DURATION = 1; }

void DidadAvuroCamera::OnWake()
{
	FollowCamera::OnWake();
	// Kept because OnPlayerFell lets go of the target, and Init needs it again.
	m_Hero = Target();
	m_Tilt = Owner().LocalAngles().x;
}

void DidadAvuroCamera::Init()
{
	StopSpeedLines();
	Follow(m_Hero);
	Show(1);
	Jump();
}

void DidadAvuroCamera::StartMoving()
{
	Tween::Run(this, 1.f, 0.f, LERPING_DURATION, [this](float closeness) { Show(closeness); }).Ease(Ease::InQuint)
		.OnComplete(this, [this] { m_SpeedLines->Play(); });
}

void DidadAvuroCamera::Show(float closeness)
{
	SetLead(m_CloseLead * closeness);
	Owner().SetLocalAngles({m_Tilt - m_CloseTilt * closeness, 0, 0});
}

void DidadAvuroCamera::ComeClose()
{
	StopSpeedLines();
	Tween::Run(this, 0.f, 1.f, LERPING_DURATION, [this](float closeness) { Show(closeness); }).Ease(Ease::InOutCubic);
}

void DidadAvuroCamera::StopSpeedLines()
{
	// Also drops the completion of StartMoving, which would start the lines later.
	Tweens::Kill(this);
	m_SpeedLines->Stop();
	m_SpeedLines->Clear();
}

void DidadAvuroCamera::OnPlayerFell()
{
	StopSpeedLines();
	Follow(nullptr);
}

}
