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
	void LeaveMenuMusic();
	void ReturnToMenuMusic();

	Ref<SceneObject> m_Place; // that the podium stands at
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_VotingVOs;
	std::string m_MusicLoop = "tunes/vote"; // loaded by whoever votes: the menu needn't wait for it
	float m_MusicTime = 0, m_MenuMusicTime = 0; // seconds, where each goes on
	Ref<VotingVisuals> m_VotingVisuals;

	FIELDS(m_Place, m_MusicLoop, m_VotingVOs)
};

}
