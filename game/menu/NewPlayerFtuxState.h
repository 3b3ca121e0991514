#pragma once
#include "MainMenuContext.h"
#include "NameGenerator.h"
#include "NameReveal.h"
#include <Radaz.Patterns/GameEvents/GameEvents.h>

namespace RadazTrovapark::MainMenu
{

// What a new player meets first: the host, who brings the wheel; after the first round the machine that makes names; and once the
// show is live the vote, before she may go on.
class NewPlayerFtuxState : public MainMenuState
{
public:
	static constexpr const char* CHEER = "GT_FTUX_01_B"; // lines of the host that set something off
	static constexpr const char* CHEER_2 = "GT_FTUX_42";
	static constexpr const char* WHEEL_INTRO = "GT_FTUX_37";
	static constexpr const char* GLITCH_HINT = "FTUX_HOST_INTRO_18";

	void OnBegin() override;
	void OnEnd() override;

	void OnHostDialogueShown(Object* sender, const Radaz::Patterns::GameEvents::EventArguments& args);

protected:
	void OnWake() override;

private:
	void OnIntroDialogueDone();
	void GoToNameGeneration();
	void ShowNameGenerator();
	void HideNameGenerator();
	void OnNameGeneratorHidden();
	void IntroduceVote();
	void OnVotingDialogHidden();

	Ref<Dialogue::DialogueSequence> m_IntroDialogueSequence, m_PostIntroDialogueSequence, m_NameIntroDialogueSequence;
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_GoToNameGeneratorVO;
	Ref<NameReveal> m_NameReveal;    // a template
	Ref<SceneObject> m_MachinePlace; // that the machine will stand at
	Ref<NameGenerator> m_NameGenerator;
	Ref<Dialogue::DialogueSequence> m_PreVotingFtuxDialogueSequence;
	Ref<SceneObject> m_VoteHint;     // a hand on the dome

	FIELDS(m_IntroDialogueSequence, m_PostIntroDialogueSequence, m_NameIntroDialogueSequence, m_GoToNameGeneratorVO, m_NameReveal, m_MachinePlace, m_PreVotingFtuxDialogueSequence, m_VoteHint)
	METHODS(OnHostDialogueShown)
};

}
