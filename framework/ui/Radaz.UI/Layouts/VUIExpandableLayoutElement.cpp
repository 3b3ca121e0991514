/*
 * Opens and closes by moving one share between 0 and 1, from which the preferred width and height
 * follow. Open switches the content on, measures it and starts a tween towards 1; Close starts one
 * towards 0, and the content is switched off only at its end. A finished layout that finds the
 * element closed and at rest runs the same ending.
 */
#include "VUIExpandableLayoutElement.h"
#include "../VUIEventSystem.h"
#include <engine/animation/Tween.h>
#include <engine/canvas/Canvas.h>
#include <engine/device/Device.h>

namespace Radaz::UI
{

REGISTER(VUIExpandableLayoutElement)

using Utilities::CanvasElementEvents;

namespace { constexpr int MemoryForMovements = 1024; } // megabytes; with less it opens at once

void VUIExpandableLayoutElement::AddNeeded()
{
	LayoutElement::AddNeeded();
	if (!Get<CanvasElementEvents>()) Add<CanvasElementEvents>();
}

void VUIExpandableLayoutElement::OnWake()
{
	if (Device::MemoryMegabytes() < MemoryForMovements) _openDuration = _closeDuration = 0;
	// 1 if the preferred height is already the opened one, else 0, so that the first movement
	// starts from what is seen.
	m_Share = IsOpen();
}

void VUIExpandableLayoutElement::OnEnable() { Need<CanvasElementEvents>().LayoutCompleted.Add(this, &VUIExpandableLayoutElement::OnLayoutCompleted); }
void VUIExpandableLayoutElement::OnDisable() { Need<CanvasElementEvents>().LayoutCompleted.Remove(this, &VUIExpandableLayoutElement::OnLayoutCompleted); }

void VUIExpandableLayoutElement::Open()
{
	OpenStarted();
	// Before the measuring, so that the content is there when UpdateConstraints looks for its
	// size.
	for (const auto& each : _toggleObjects) if (each) each->SetActive(true);
	UpdateConstraints();
	MoveTo(1, _openDuration, _openEaseType, &VUIExpandableLayoutElement::EndOpening);
}

void VUIExpandableLayoutElement::Close() { MoveTo(0, _closeDuration, _closeEaseType, &VUIExpandableLayoutElement::EndClosing); }

// From where it is: a second tap turns it round on its way.
void VUIExpandableLayoutElement::MoveTo(float share, float seconds, Ease ease, void (VUIExpandableLayoutElement::*end)())
{
	// Two tweens at once would both write m_Share. The new one takes its full time from wherever
	// the share stands: closing from 0.4 lasts as long as closing from 1.
	Tweens::Kill(this);
	Tween::Run(this, m_Share, share, seconds, [this](float now) { Show(now); }).Ease(ease).OnComplete(this, end);
}

void VUIExpandableLayoutElement::Show(float share)
{
	m_Share = std::clamp(share, 0.f, 1.f);
	// Between a closed height of 0 and an opened one of 300, a share of 0.5 gives 150.
	SetPreferred(1, glm::mix(_closedHeight, _openedHeight, m_Share));
	SetPreferred(0, glm::mix(_closedWidth, _openedWidth, m_Share));
}

void VUIExpandableLayoutElement::UpdateConstraints()
{
	// The height of the last movement is taken away for the measuring; Show at the end sets it
	// again.
	SetPreferred(1, Unset);
	if (_matchContentWidth || _matchContentHeight)
	{
		const glm::vec2 wanted = GetMaxPreferredSize(Owner().GetAllBelow<RectTransform>(), Rect());
		if (_matchContentWidth) _openedWidth = wanted.x;
		if (_matchContentHeight) _openedHeight = wanted.y;
	}
	m_FittedInto = Rect().Canvas() ? Rect().Canvas()->Rect().Size().y : 0;
	// Goes before the height of the content: a window 1334 high with 400 to leave free opens to
	// 934. If the window is lower than what is to stay free, the next line makes it 0.
	if (m_LeavesFree > 0 && m_FittedInto > 0) _openedHeight = m_FittedInto - m_LeavesFree;
	for (float* length : {&_closedHeight, &_closedWidth, &_openedWidth, &_openedHeight}) *length = std::max(*length, 0.f);
	Show(m_Share);
}

// A window can get another shape at any time.
void VUIExpandableLayoutElement::OnFrame()
{
	if (m_LeavesFree > 0 && m_Share > 0 && Rect().Canvas() && Rect().Canvas()->Rect().Size().y != m_FittedInto) UpdateConstraints();
}

glm::vec2 VUIExpandableLayoutElement::GetMaxPreferredSize(const std::vector<RectTransform*>& rectTransforms, RectTransform& root)
{
	Canvas::LayOutNow(root);
	glm::vec2 largest(0);
	// Width and height may come from different elements: 200 by 50 and 100 by 80 give 200 by 80.
	// Without elements it is 0 by 0.
	for (const RectTransform* each : rectTransforms) largest = glm::max(largest, glm::vec2(each->Wants(0).preferred, each->Wants(1).preferred));
	return largest;
}

void VUIExpandableLayoutElement::EndClosing()
{
	for (const auto& each : _toggleObjects) if (each) each->SetActive(false);
	VUIEventSystem::SetSelectedGameObject(nullptr);
	Closed();
}

void VUIExpandableLayoutElement::OnLayoutCompleted()
{
	// As an opening begins, the height is still the closed one; the running tween keeps the
	// content from being switched off again.
	if (IsClosed() && !Tweens::Any(this)) EndClosing();
}

}
