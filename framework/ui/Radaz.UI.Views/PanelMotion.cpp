/*
 * Moves a panel and its host when the flow opens, covers, uncovers or closes their view. Each
 * change starts sounds or tweens and returns at once; the tweens run in real time. A closing panel
 * outlives its scene and destroys itself when its tween ends.
 */
#include "PanelMotion.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/ClipPlayer.h>
#include <engine/animation/Tween.h>
#include <engine/canvas/RectMask.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Renderer.h>

namespace Radaz::UI::Views
{

REGISTER(PanelMotion)

namespace
{

constexpr float LeavingTime = 0.2f, RisingTime = 0.3f; // seconds
constexpr float Hidden = -260;                         // units below the edge

void Sound(std::string_view name) { Audio::AudioManager::Instance().PlayUISFX(name); }

// Outside of its canvas nobody else does.
void CutLists(const SceneObject& panel)
{
	// A list's world rectangle shrinks along with the panel, so its renderers need the new one at
	// every step of the closing tween.
	for (const RectMask* list : panel.GetAllBelow<RectMask>())
		for (const SceneObject* inside : list->Owner().Children())
			for (Renderer* part : inside->GetAllBelow<Renderer>()) part->SetSeenIn(list->WorldPart());
}

}

void PanelMotion::StartOpeningSequence()
{
	Touches::IgnoreSecondPress();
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
	// Local height 0 is the host's place at rest, so the template has to put him there.
	if (m_Host) Tween::MoveLocal(m_Host, Axis::Y, 0, RisingTime).Ease(Ease::OutBack).RealTime();
	for (SceneObject* part : m_InFront) part->SetActive(true);
}

// Its scene goes with this frame, so it leaves that.
void PanelMotion::StartClosingSequence()
{
	Touches::IgnoreSecondPress();
	Sound("show/dialog_out");
	// The clip that brings the panel in may still be playing and would work against the tween.
	if (auto* coming = Get<ClipPlayer>()) coming->Stop();
	Scenes::KeepAcrossLoads(Owner());
	Tween::Scale(&Owner(), 0, LeavingTime).Ease(Ease::InQuad).RealTime()
		.OnStep(this, [this] { CutLists(Owner()); }).OnComplete([panel = Ref(&Owner())] { Destroy(panel); });
}

}
