#pragma once
#include "MainMenuContext.h"
#include "VotingVisuals.h"

namespace RadazTrovapark::MainMenu
{

// The player is at the vote, and comes back to where the dome was pressed.
class VotingState : public MainMenuState
{
public:
	static constexpr const char* VOTING_PREFAB_PATH = "Prefabs/Voting/VotingVisuals";

	void OnBegin() override;
	void OnEnd() override;
	std::string GetNextStateId() override { return Menu().PreviousStateId(); }

private:
	void ShowVotes();
	void OnPlayerVoted();
	void BackButtonPressed() { IsDone = true; }

	Ref<SceneObject> m_Place; // that the podium stands at
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_VotingVOs;
	Ref<VotingVisuals> m_VotingVisuals;

	FIELDS(m_Place, m_VotingVOs)
};

}
