/*
 * Drives whichever effects it finds on its object. OnStart prepares those that need it, OnFrame
 * keeps them running and counts down, and Start sets them off each time the count runs out.
 * Effects that can open and close take turns by m_IsOpen, so with m_Every at 2 a full round takes
 * four seconds.
 */
#include "Showcase.h"
#include <engine/core/Time.h>
#include <game/frame/effects/EliteUIPanel.h>
#include <game/frame/hints/HintManager.h>
#include <game/frame/motion/BouncyScale.h>
#include <game/frame/motion/CameraShakeController.h>
#include <game/frame/motion/IrisGate.h>
#include <game/frame/motion/TransformShake2D.h>
#include <game/frame/stage/ScoreText.h>
#include <game/frame/stage/PopIn.h>
#include <game/frame/texts/LocalizedPulseText.h>

namespace RadazTrovapark::Gallery
{

REGISTER(Showcase)

using Hints::HintManager;

void Showcase::OnStart()
{
	if (Name() == "FlashSceneObject") m_Blink = FlashSceneObject(Owner().Children().at(0));
	// m_Text stays empty under any other name, which is why each use of it is tested first.
	if (Name() == "ScrollingTextEffect") m_Text.emplace(ScrollingTextEffect::Parameters{.m_Text = "Ready to play,\nready to win!", .m_TextMesh = Get<TextMesh>(), .m_TimeToShowText = 1});
	if (auto* bounce = Get<BouncyScale>()) bounce->Initialize(true);
	if (auto* hint = Get<HintManager>()) hint->PlayAnimation(HintManager::HintType::SWIPE_ALL);
}

void Showcase::OnFrame()
{
	m_Blink.UpdateFlash();
	if (m_Text) m_Text->UpdateText();
	m_TimeLeft -= Time::Frame();
	if (m_TimeLeft > 0) return;
	// Added rather than set, so that lateness doesn't pile up: a frame 0.02 late leaves 1.98 until
	// the next start.
	m_TimeLeft += m_Every;
	Start();
}

void Showcase::Start()
{
	// Flipped first, so the very first start opens.
	m_IsOpen = !m_IsOpen;
	m_Blink.Flash(3, 0.12f);
	if (m_Text) m_Text->ShowText();
	if (auto* shake = Get<CameraShakeController>()) shake->ShakeCamera();
	if (auto* shake = Get<TransformShake2D>()) shake->StartShake();
	if (auto* bounce = Get<BouncyScale>()) bounce->StartBounce();
	if (auto* gate = Get<IrisGate>()) m_IsOpen ? gate->Open() : gate->Close();
	if (auto* panel = Get<EliteUIPanel>()) m_IsOpen ? panel->Show(false, false) : panel->Hide(false, false);
	if (auto* pulse = Get<LocalizedPulseText>()) pulse->PulseText(1.2f);
	if (auto* number = Get<ScoreText>()) number->SetNumber(number->Number() + 50);
	if (auto* panel = Owner().GetBelow<PopIn>(true)) m_IsOpen ? panel->Owner().SetActive(true) : panel->Leave();
}

}
