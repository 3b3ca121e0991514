#pragma once
#include "BoardCreator.h"
#include "BoardResizer.h"
#include "BottomUIRepositioner.h"
#include "ColourChangeButton.h"
#include "Diver.h"
#include "LevelData.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Zoda
{

class GameController;

// The board: its discs, the colours below it, and how both come and go.
class NodeController : public Component
{
public:
	static const std::array<eNodeStates, 5> NODE_STATES;

	Event<bool> m_OnMoveDone; // the flood has come to rest; true: the board has one colour

	void Initialize(const std::string& levelName);
	void ResetLevel();
	void ResizeBoard() { m_BoardResizer->ResizeBoard(); }
	void SetTapCallback(const Callback<>& onNodeTapped);
	void EnabledTaps(bool isEnabled) { for (const auto& node : m_Nodes) node->Enable(isEnabled); }
	bool CanMakeMove() const;

	void SetButtonColors(); // none is chosen then
	void ChangeColor(int button);
	void AskForColour();    // the pots hop
	bool HasState(eNodeStates state) const { return m_UsedStates.contains(state); }
	Color GetColor(eNodeStates state) const;
	Color SolvedColor() const; // that the whole board has: another one may have been chosen while the last flood ran
	eNodeStates CurrentlySelectedState() const { return m_CurrentlySelectedState; }
	const LevelData& CurrentLevelData() const { return *m_CurrentLevelData; }
	float SecondsPerDisc() const { return ZodaConfigurationValues::Values().SecondsPerDisc; }
	bool IsFlooding() const { return std::any_of(m_Nodes.begin(), m_Nodes.end(), [](const auto& node) { return node->IsChanging(); }); }

	// The pots come, then the discs; or they go.
	void LevelTransitionStart(const Callback<>& onDone);
	void LevelTransitionEnd(const Callback<>& onDone);
	bool IsInTransition() const { return m_IsInTransition; }

	void FinishChanges();
	const std::vector<Node*>& RegionOf(Node& node); // all that would change with it
	void ShowDive(const Node& to);
	void ShowKiss(glm::vec3 place); // two floods meet there
	const std::vector<Ref<Node>>& Nodes() const { return m_Nodes; }
	std::vector<int> States() const; // of all discs, as a Flood takes them
	const std::vector<Ref<ColourChangeButton>>& ColorButtons() const { return m_ColorButtons; }

protected:
	void OnWake() override;

private:
	void OnNodeStateChanged();
	void StopTransition();
	void PlayButtonTransition(bool isLevelComplete);
	void MoveBoard(bool isHiding);
	Routine BoardWave(bool isHiding);
	void OnTransitionDone();
	Routine HapticPulses();

	glm::ivec2 m_BoardDimensions{Level::Columns, Level::Rows};
	std::vector<Ref<ColourChangeButton>> m_ColorButtons; // one for each state
	Ref<BottomUIRepositioner> m_ButtonRepositioner;
	Ref<BoardResizer> m_BoardResizer;
	Ref<GameController> m_GameController;
	Ref<Diver> m_Diver;
	Ref<Burst> m_Hearts;
	glm::vec2 m_TransitionDelayRange{0.03f, 0.08f}; // seconds from one pair of columns to the next
	float m_ButtonTransitionTime = 0.25f;
	float m_HapticPulseTime = 0.12f;
	int m_HapticPulseCount = 4;
	Ref<AudioClip> m_BoardRevealSFX, m_BoardHideSFX, m_ShowButtonsSFX, m_HideButtonsSFX, m_NoColourSFX, m_MeetSFX;

	std::vector<Ref<Node>> m_Nodes; // column by column
	std::vector<Node*> m_Region;
	Ref<LevelData> m_CurrentLevelData;
	std::set<eNodeStates> m_UsedStates;
	eNodeStates m_CurrentlySelectedState = eNodeStates::NONE;
	bool m_HasKissed = false; // in this flood
	bool m_IsInTransition = false;
	int m_NodeCallbackCount = 0;
	Callback<> m_OnTransitionDone;
	Tween m_ButtonTransition;
	RoutineHandle m_BoardWave;

	FIELDS(m_BoardDimensions, m_ColorButtons, m_ButtonRepositioner, m_BoardResizer, m_GameController, m_Diver, m_Hearts, m_TransitionDelayRange, m_ButtonTransitionTime,
		m_HapticPulseTime, m_HapticPulseCount, m_BoardRevealSFX, m_BoardHideSFX, m_ShowButtonsSFX, m_HideButtonsSFX, m_NoColourSFX, m_MeetSFX)
};

}
