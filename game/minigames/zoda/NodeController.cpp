/*
 * Holds the discs and the pots, and leads them through a level, a move and a transition.
 * ChangeColor stores the chosen colour, which a tapped disc reads before it starts a flood; discs
 * that finish call OnNodeStateChanged, and m_OnMoveDone is sent when none is changing any more. In
 * a transition the pots move first, then BoardWave starts the columns, and OnTransitionDone counts
 * the discs until all have reported. StopTransition puts the shared state of a transition back, so
 * it comes before a new one.
 */
#include "NodeController.h"
#include "GameController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/GlobalRandom.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::Zoda
{

REGISTER(NodeController)

using Radaz::Audio::AudioManager;

const std::array<eNodeStates, 5> NodeController::NODE_STATES{eNodeStates::STATE_1, eNodeStates::STATE_2, eNodeStates::STATE_3, eNodeStates::STATE_4, eNodeStates::STATE_5};

void NodeController::OnWake()
{
	m_CurrentLevelData = LevelData::Create<LevelData>();
	m_Nodes = Need<BoardCreator>().CreateBoard(m_BoardDimensions);
	m_Region.reserve(m_Nodes.size());
	for (const auto& node : m_Nodes) node->m_OnNodeChanged = {this, &NodeController::OnNodeStateChanged};
	for (const auto& button : m_ColorButtons) button->m_OnColorSelect = {this, &NodeController::ChangeColor};
}

// ---- a level ----

void NodeController::Initialize(const std::string& levelName)
{
	m_CurrentLevelData->LoadLevel(levelName);
	ResetLevel();
	SetButtonColors();
}

void NodeController::ResetLevel()
{
	// Stopped before the discs are filled, or a wave still under way would go on to start columns
	// of the new board.
	StopTransition();
	m_UsedStates.clear();
	for (int i = 0; i < int(m_Nodes.size()); ++i)
	{
		// The discs lie column by column: with 10 rows, disc 23 is column 2, row 3.
		const eNodeStates state = m_CurrentLevelData->GetState(i / m_BoardDimensions.y, i % m_BoardDimensions.y, m_BoardDimensions.y);
		// Gathered from the starting board alone, so a pot stays in place when the last disc of
		// its colour is flooded.
		m_UsedStates.insert(state);
		m_Nodes[size_t(i)]->Initialize(*this, state);
	}
	ResizeBoard();
}

Color NodeController::GetColor(eNodeStates state) const
{
	const auto& colours = m_CurrentLevelData->Data().Colors;
	return size_t(state) < colours.size() ? colours[size_t(state)] : Color::White;
}

Color NodeController::SolvedColor() const
{
	// The board must have at least one disc with a colour, since the result of the search is used
	// directly.
	const auto disc = std::find_if(m_Nodes.begin(), m_Nodes.end(), [](const auto& node) { return Node::IsColour(node->CurrentState()); });
	return GetColor((*disc)->CurrentState());
}

std::vector<int> NodeController::States() const
{
	std::vector<int> states;
	for (const auto& node : m_Nodes) states.push_back(int(node->CurrentState()));
	return states;
}

void NodeController::SetTapCallback(const Callback<>& onNodeTapped) { for (const auto& node : m_Nodes) node->m_OnNodeTapped = onNodeTapped; }
// Without a game controller the moves are not limited.
bool NodeController::CanMakeMove() const { return !m_GameController || m_GameController->IsInfiniteMode() || m_GameController->CanMakeMove(); }

// ---- a move ----

const std::vector<Node*>& NodeController::RegionOf(Node& node)
{
	// The list is its own queue: discs found are added at the end and visited later by the same
	// loop. It goes by index because the vector grows meanwhile. The result is a shared buffer,
	// good until the next call.
	m_Region.assign(1, &node);
	for (size_t i = 0; i < m_Region.size(); ++i)
	{
		// Such a disc belongs to the region but leads no further, just as FinishChange doesn't
		// hand on its colour.
		if (!m_Region[i]->CanBucketFill()) continue;
		for (const auto& next : m_Region[i]->m_ConnectedNodes)
			if (next->CurrentState() == node.CurrentState() && std::find(m_Region.begin(), m_Region.end(), next) == m_Region.end()) m_Region.push_back(next);
	}
	return m_Region;
}

void NodeController::ShowDive(const Node& to)
{
	// The state serves as index, so the pots must be listed in the order of the states and a
	// colour must have been chosen; the tapped disc checks that before it calls.
	const SceneObject& pot = m_ColorButtons[size_t(m_CurrentlySelectedState)]->Owner();
	m_Diver->Dive(pot.Position(), to.Owner().Position(), GetColor(m_CurrentlySelectedState));
	m_HasKissed = false;
}

void NodeController::ShowKiss(glm::vec3 place)
{
	m_Hearts->At(place);
	// Hearts appear at each meeting, but the sound is played for the first one of a flood;
	// ShowDive sets the flag back.
	if (!std::exchange(m_HasKissed, true)) AudioManager::Instance().PlaySFX(m_MeetSFX);
}

void NodeController::FinishChanges()
{
	const auto changing = [this] { return std::find_if(m_Nodes.begin(), m_Nodes.end(), [](const auto& node) { return node->IsChanging(); }); };
	// The search begins anew after each disc, because finishing one sets its neighbours changing.
	// It comes to an end since finished discs no longer have the old colour. The last one also
	// triggers m_OnMoveDone, before this method returns.
	for (auto node = changing(); node != m_Nodes.end(); node = changing()) (*node)->FinishChange();
}

void NodeController::OnNodeStateChanged()
{
	eNodeStates first = eNodeStates::BLANK;
	bool isSolved = true;
	for (const auto& node : m_Nodes)
	{
		if (!Node::IsColour(node->CurrentState())) continue;
		// In a row of three discs the first two calls end here, as the next disc has just been
		// started; the third finds all at rest and reports the move.
		if (node->IsChanging()) return;
		if (first == eNodeStates::BLANK) first = node->CurrentState();
		isSolved &= node->CurrentState() == first;
	}
	m_OnMoveDone(isSolved);
}

// ---- the colours ----

void NodeController::SetButtonColors()
{
	m_CurrentlySelectedState = eNodeStates::NONE;
	for (const auto& button : m_ColorButtons)
	{
		button->Owner().SetActive(HasState(eNodeStates(button->ColorIndex())));
		button->Owner().SetLocalScale(1);
		button->Select(false, true, *this);
	}
	m_ButtonRepositioner->RepositionUI();
}

void NodeController::ChangeColor(int button)
{
	m_CurrentlySelectedState = NODE_STATES[size_t(button)];
	for (const auto& each : m_ColorButtons) each->Select(each->ColorIndex() == button, false, *this);
	for (const auto& node : m_Nodes) if (node->CurrentState() == m_CurrentlySelectedState) node->Wink();
}

void NodeController::AskForColour()
{
	AudioManager::Instance().PlaySFX(m_NoColourSFX);
	for (const auto& button : m_ColorButtons) button->Hop();
}

// ---- coming and going ----

void NodeController::LevelTransitionStart(const Callback<>& onDone)
{
	// Has to come before the two assignments below, because it clears both the flag and the
	// callback.
	StopTransition();
	m_IsInTransition = true;
	m_OnTransitionDone = onDone;
	EnabledTaps(false);
	for (const auto& node : m_Nodes) node->WarmUpStartTransition();
	PlayButtonTransition(false);
}

void NodeController::LevelTransitionEnd(const Callback<>& onDone)
{
	StopTransition();
	m_IsInTransition = true;
	m_OnTransitionDone = onDone;
	PlayButtonTransition(true);
}

void NodeController::StopTransition()
{
	m_ButtonTransition.Kill();
	m_BoardWave.Stop();
	m_IsInTransition = false;
	m_NodeCallbackCount = 0;
	// The callback is dropped and not called: a transition that is cut short doesn't report that
	// it is done.
	m_OnTransitionDone = {};
	for (const auto& node : m_Nodes) node->SetHasTransitionStarted(false);
}

void NodeController::PlayButtonTransition(bool isLevelComplete)
{
	// Done before the places are read, since it also lays the pots out again and those places are
	// where they must arrive.
	if (!isLevelComplete) SetButtonColors();
	std::vector<glm::vec3> places;
	for (const auto& button : m_ColorButtons) places.push_back(button->Owner().Position());
	const float from = isLevelComplete ? 1 : 0;
	const auto move = [this, places, from](float time)
	{
		for (size_t i = 0; i < places.size(); ++i)
		{
			const glm::vec3 middle(0, places[i].y, places[i].z);
			m_ColorButtons[i]->LerpButton(from > 0 ? places[i] : middle, from > 0 ? middle : places[i], from, 1 - from, time);
		}
	};
	// Puts the pots at their starting point at once, so they don't show at their places before the
	// tween's first step.
	move(0);
	AudioManager::Instance().PlaySFX(isLevelComplete ? m_HideButtonsSFX : m_ShowButtonsSFX);
	m_ButtonTransition = Tween::Run(this, 0.f, 1.f, m_ButtonTransitionTime, move).Ease(isLevelComplete ? Ease::InQuad : Ease::OutBack)
		.OnComplete(this, [this, isLevelComplete] { MoveBoard(isLevelComplete); });
}

void NodeController::MoveBoard(bool isHiding)
{
	AudioManager::Instance().PlaySFX(isHiding ? m_BoardHideSFX : m_BoardRevealSFX);
	m_BoardWave = StartRoutine(BoardWave(isHiding));
	StartRoutine(HapticPulses());
}

// Two columns at a time, in any order; from above, or from below when they go.
Routine NodeController::BoardWave(bool isHiding)
{
	std::vector<int> pairs;
	// Holds the left column of each pair: six columns give 0, 2 and 4. The number of columns must
	// be even, as the loop below also takes the column after it.
	for (int column = 0; column < m_BoardDimensions.x; column += 2) pairs.push_back(column);
	while (!pairs.empty())
	{
		co_await Seconds(GlobalRandom::Range(m_TransitionDelayRange.x, m_TransitionDelayRange.y));
		const auto pair = pairs.begin() + GlobalRandom::Range(0, int(pairs.size()));
		for (const int column : {*pair, *pair + 1})
		{
			const int row = isHiding ? m_BoardDimensions.y - 1 : 0;
			// One disc at the end of the column is enough; StepTransition passes the wave on to
			// the rest.
			m_Nodes[size_t(column * m_BoardDimensions.y + row)]->StartTransition(isHiding, {this, &NodeController::OnTransitionDone});
		}
		pairs.erase(pair);
	}
}

void NodeController::OnTransitionDone()
{
	// Holes count too, since BoardWave and the neighbours start them like other discs.
	if (++m_NodeCallbackCount < int(m_Nodes.size())) return;
	// Copied because StopTransition clears the member. The call comes last, so that it can start
	// another transition without having it stopped here.
	const Callback<> onDone = m_OnTransitionDone;
	StopTransition();
	onDone();
}

Routine NodeController::HapticPulses()
{
	// Runs beside the wave and is not tied to it: with the defaults, four pulses 0.12 s apart,
	// which StopTransition doesn't cut short.
	for (int i = 0; i < m_HapticPulseCount; ++i)
	{
		Vibrate(Impact::MEDIUM);
		co_await Seconds(m_HapticPulseTime);
	}
}

}
