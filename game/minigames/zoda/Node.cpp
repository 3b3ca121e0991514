/*
 * Runs one disc: its taps, its change of colour and its part in the board's coming and going. A
 * valid tap startles the region and calls SetState, which starts the timer; OnPhysicsStep then
 * drives StepChange until FinishChange hands the colour to the neighbours, whose own timers start
 * in turn. StepTransition uses the same timer, and m_HasTransitionStarted tells which of the two
 * is running. Initialize has to come first, as it sets the controller and the pace.
 */
#include "Node.h"
#include "NodeController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Zoda
{

REGISTER(Node)

using Radaz::Audio::AudioManager;

namespace
{

constexpr std::array Signs{"sign-drop", "sign-sun", "sign-moon", "sign-heart", "sign-leaf"};
constexpr float SameRow = 15; // units
constexpr float FlipTilt = 18, FlipLift = 8;

}

void Node::OnWake()
{
	BeginTouching({.ShouldCancelPreviousTouches = true}); // on the line between two discs it is one of them, or a tap would cost two moves
}

void Node::Initialize(NodeController& controller, eNodeStates initialState)
{
	m_Controller = &controller;
	m_ColourChangeTime = controller.SecondsPerDisc();
	m_HasTransitionStarted = false;
	m_IsShown = true;
	m_Look->SetLocalScale(1);
	SetState(initialState, true);
}

void Node::SetState(eNodeStates state, bool isInitial)
{
	// An initial state is set even if it is the same, because the face, the flags and the timer
	// must be put back after a reset.
	if (state == m_CurrentNodeState && !isInitial) return;
	m_ColorChangeTimer.Stop();
	Tweens::Kill(m_Look); // it may wink
	m_CanSwitchSprite = m_CanTriggerNeighborChange = true;
	if (isInitial) m_Meets = nullptr;
	m_PreviousState = std::exchange(m_CurrentNodeState, state);
	m_Look->SetActive(IsColour(state));
	if (!IsColour(state)) return;
	if (isInitial) ShowFace(false);
	else StartTimer(m_ChangeAnimationTime);
}

void Node::StartTimer(float seconds)
{
	m_ColorChangeTimer.Start(seconds);
	m_StartedInStep = Time::PhysicsStepCount();
}

bool Node::IsJoinedWith(const Node& other) const
{
	const auto isAtRest = [](const Node& node) { return node.m_IsShown && !node.IsChanging(); };
	return IsColour(m_CurrentNodeState) && m_CurrentNodeState == other.m_CurrentNodeState && isAtRest(*this) && isAtRest(other);
}

// ---- a move ----

bool Node::OnTouchBegan(const Radaz::TouchInput::TouchEvent&)
{
	if (m_TapEnabled) m_Controller->FinishChanges(); // quick fingers don't cut a flood in two
	// Tested again because finishing the last flood may have won or lost the level, and that turns
	// taps off.
	if (!m_TapEnabled) return true;
	const eNodeStates chosen = m_Controller->CurrentlySelectedState();
	if (!m_Controller->CanMakeMove() || !IsColour(m_CurrentNodeState)) return false;
	if (chosen == eNodeStates::NONE)
	{
		m_Controller->AskForColour();
		return false;
	}
	const auto& region = m_Controller->RegionOf(*this);
	if (chosen == m_CurrentNodeState)
	{
		for (Node* node : region) node->Wink(); // they have it already
		return false; // on the line between two discs the other one is meant
	}
	// The region is used up before SetState, since it was gathered by the colour that this disc is
	// about to lose.
	PlayChangeSFX(region.size());
	Startle(region, chosen);
	m_Controller->ShowDive(*this);
	m_OnNodeTapped();
	SetState(chosen, false);
	return true;
}

void Node::PlayChangeSFX(size_t regionSize) const
{
	// Finds the first entry that asks for more discs than there are and plays the one before it.
	// With entries for 1, 4 and 10 discs, a region of 6 stops at 10 and plays the sound for 4. A
	// region below the first entry stays silent.
	const auto above = std::find_if(m_FlipSFX.begin(), m_FlipSFX.end(), [&](const FlipSFX& flip) { return flip.m_TileCount > int(regionSize); });
	if (above != m_FlipSFX.begin()) AudioManager::Instance().PlaySFX(std::prev(above)->m_SFX);
}

// All that the flood will reach see it coming.
void Node::Startle(const std::vector<Node*>& region, eNodeStates flood) const
{
	for (Node* node : region)
	{
		if (node != this) node->ShowFace(true);
		const auto& around = node->m_ConnectedNodes;
		// Looked up before the flood starts: later on, discs that the flood itself has changed
		// would match as well.
		const auto meets = std::find_if(around.begin(), around.end(), [flood](const auto& next) { return next->CurrentState() == flood; });
		node->m_Meets = meets == around.end() ? nullptr : *meets;
	}
}

void Node::OnPhysicsStep()
{
	if (!m_ColorChangeTimer.IsStarted() || m_StartedInStep == Time::PhysicsStepCount()) return;
	m_ColorChangeTimer.Update();
	if (m_HasTransitionStarted) StepTransition();
	else StepChange();
}

// A long step may reach the end at once: nothing on the way there is left out.
void Node::StepChange()
{
	m_Look->SetLocalScale(m_ScaleAnimationCurve(m_ColorChangeTimer.Ratio()));
	// With the default times the flip shows after 0.0375 s and the neighbours start after 0.075 s,
	// while the scale curve goes on to 0.26 s. So several rings are in motion together.
	const float time = m_ColorChangeTimer.TimeSpent();
	if (m_CanSwitchSprite && time >= m_ColourChangeTime / 2) ShowFlip();
	if (m_CanTriggerNeighborChange && time >= m_ColourChangeTime) FinishChange();
}

void Node::FinishChange()
{
	// Cleared first, so that this disc no longer counts as changing when the board looks at it,
	// and can't finish twice.
	m_CanSwitchSprite = m_CanTriggerNeighborChange = false;
	ShowFace(false);
	if (m_Meets) m_Controller->ShowKiss((Owner().Position() + std::exchange(m_Meets, nullptr)->Owner().Position()) / 2.f);
	// The neighbours must be started before m_OnNodeChanged is called. Otherwise the board would
	// find no disc changing and would end the move after the first ring.
	if (m_CanBucketFill) for (const auto& node : m_ConnectedNodes) if (node->CurrentState() == m_PreviousState) node->SetState(m_CurrentNodeState, false);
	m_OnNodeChanged();
}

// ---- the board's coming and going ----

void Node::WarmUpStartTransition()
{
	m_IsShown = false;
	// The discs wait at the first size of the curve while the pots come in; at full size they
	// would be seen too early.
	m_Look->SetLocalScale(std::clamp(m_ShowAnimationCurve(0), 0.f, 2.f));
}

void Node::StartTransition(bool isHidding, const Callback<>& onChangeDone)
{
	// A disc that has been started ignores further calls. Neighbours pass the wave back to it, and
	// without this it would begin again and report more than once.
	if (std::exchange(m_HasTransitionStarted, true)) return;
	m_IsHidding = isHidding;
	m_IsShown = false;
	m_OnChangeDone = onChangeDone;
	m_HasPassedOn = false;
	StartTimer(m_ChangeAnimationTime / 2);
}

void Node::StepTransition()
{
	const Curve& curve = m_IsHidding ? m_HideAnimationCurve : m_ShowAnimationCurve;
	m_Look->SetLocalScale(std::clamp(curve(m_ColorChangeTimer.Ratio()), 0.f, 2.f));
	// Neighbours at about the same height are left out, so the wave goes up or down and doesn't
	// run sideways into columns that BoardWave has yet to start.
	if (m_ColorChangeTimer.TimeSpent() >= m_ColourChangeTime / 2 && !std::exchange(m_HasPassedOn, true))
		for (const auto& node : m_ConnectedNodes)
			if (std::abs(node->Owner().Position().y - Owner().Position().y) > SameRow) node->StartTransition(m_IsHidding, m_OnChangeDone);
	if (!m_ColorChangeTimer.IsDone()) return;
	m_IsShown = !m_IsHidding;
	m_OnChangeDone();
}

// ---- how it looks ----

void Node::ShowFace(bool isGasping)
{
	m_Rim->SetActive(false);
	m_Gasp->SetActive(isGasping);
	m_Sign->Owner().SetActive(!isGasping);
	m_Look->SetLocalPosition(glm::vec3(0));
	m_Look->SetLocalAngles(glm::vec3(0));
	// A gasping disc keeps its sprite and its old colour; the flood has not reached it yet.
	if (isGasping) return;
	m_Sprite->SwitchSprite("disc");
	m_Sprite->SetColor(m_Controller->GetColor(m_CurrentNodeState));
	m_Sign->SwitchSprite(Signs[size_t(m_CurrentNodeState)]);
}

// Left out during a change, because StepChange sets the same scale in each step.
void Node::Wink() { if (!m_ColorChangeTimer.IsStarted()) Tween::PunchScale(m_Look, {0.14f, -0.14f, 0}, 0.3f, 2, 0.5f); }

void Node::ShowFlip()
{
	m_CanSwitchSprite = false;
	m_Gasp->SetActive(false);
	m_Sign->Owner().SetActive(false);
	m_Rim->SetActive(true);
	m_Sprite->SwitchSprite("disc-flip");
	m_Sprite->SetColor(m_Controller->GetColor(m_CurrentNodeState));
	m_Look->SetLocalPosition({0, FlipLift, 0});
	// The order of the two colours gives the side: from the first to the third it tilts by 18, and
	// back again by -18.
	m_Look->SetLocalAngles({0, 0, m_PreviousState < m_CurrentNodeState ? FlipTilt : -FlipTilt});
}

}
