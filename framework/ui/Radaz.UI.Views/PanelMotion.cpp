#include "PanelMotion.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/ClipPlayer.h>
#include <engine/animation/Tween.h>
#include <engine/canvas/RectMask.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Renderer.h>

namespace Radaz::UI::Views
{

REGISTER(PanelMotion)

namespace
{

constexpr float LeavingTime = 0.2f, RisingTime = 0.3f; // seconds
constexpr float Hidden = -260;                         // units below the edge

// Who presses twice means what was there at first: neither the panel that comes nor what comes to light behind one hears the second press.
struct FirstPress
{
	glm::vec2 position{0};
	double time = -1; // when the panel came or left
};
PerRun<FirstPress> s_FirstPress;

void IgnoreSecondPress() { *s_FirstPress = {Touches::PointerPosition(), Time::RealSinceStart()}; }

void TakeSecondPress()
{
	constexpr double Soon = 0.4;    // seconds
	constexpr float Near = 0.08f;   // of the screen's width
	if (s_FirstPress->time < 0 || Time::RealSinceStart() - s_FirstPress->time > Soon) return;
	for (const Touch& touch : std::vector(Touches::All()))
		if (touch.phase == TouchPhase::Began && glm::distance(touch.position, s_FirstPress->position) < Near * float(Drawing::ScreenSize().x)) Touches::Take(touch.id);
}

const LoadHook s_SecondPressHook(LoadPoint::BeforeFirstScene, [] { FrameLoop::AddAfter(FramePhase::Input, typeid(Touches), typeid(FirstPress), &TakeSecondPress); });

void Sound(std::string_view name) { Audio::AudioManager::Instance().PlayUISFX(name); }

// Outside of its canvas nobody else does.
void CutLists(const SceneObject& panel)
{
	for (const RectMask* list : panel.GetAllBelow<RectMask>())
		for (const SceneObject* inside : list->Owner().Children())
			for (Renderer* part : inside->GetAllBelow<Renderer>()) part->SetSeenIn(list->WorldPart());
}

}

void PanelMotion::StartOpeningSequence()
{
	IgnoreSecondPress();
	Sound("show/dialog_in");
	if (m_Host) Sound("show/host_in");
}

void PanelMotion::StartFocusLosingSequence()
{
	if (m_Host) Tween::MoveLocal(m_Host, Axis::Y, Hidden, LeavingTime).Ease(Ease::InQuad).RealTime();
	for (SceneObject* part : m_InFront) part->SetActive(false);
}

void PanelMotion::StartFocusGainingSequence()
{
	if (m_Host) Tween::MoveLocal(m_Host, Axis::Y, 0, RisingTime).Ease(Ease::OutBack).RealTime();
	for (SceneObject* part : m_InFront) part->SetActive(true);
}

// Its scene goes with this frame, so it leaves that.
void PanelMotion::StartClosingSequence()
{
	IgnoreSecondPress();
	Sound("show/dialog_out");
	if (auto* coming = Get<ClipPlayer>()) coming->Stop();
	Scenes::KeepAcrossLoads(Owner());
	Tween::Scale(&Owner(), 0, LeavingTime).Ease(Ease::InQuad).RealTime()
		.OnStep(this, [this] { CutLists(Owner()); }).OnComplete([panel = Ref(&Owner())] { Destroy(panel); });
}

}
