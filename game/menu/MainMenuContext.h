#pragma once
#include "MenuButtons.h"
#include "MenuHost.h"
#include <game/frame/flow/FlowConstants.h>
#include <game/frame/flow/FlowContext.h>

namespace Radaz::Audio::Voiceovers::Assets { class VoiceoverResource; }

namespace RadazTrovapark::MainMenu
{

// The names of the menu's states. The menu goes through them one after the other each time it opens, and rests in IDLE_STATE;
// each is a component in its scene, which also says what follows it. Most have nothing to do on most days.
class eMainMenuStateId : public Radaz::Types::TypeSafeEnum
{
public:
	static const eMainMenuStateId START_STATE, LOGO_TRANSITION_STATE, SHOW_WHEEL_STATE, FTUX_STAGE_INTRO, FTUX_NEW_PLAYER, FTUX_RETURN_FROM_FIRST_GAME,
		FTUX_FIRST_TIX_STATE, FTUX_LEADERBOARD_INTRO_STATE, NEW_SEASON_INTRO_STATE, OLD_GAME_OUTRO_STATE, NEW_GAME_INTRO_STATE, RATE_THIS_APP_STATE,
		MARKETING_STATE, INTERNET_REACHABILITY_STATE, IDLE_STATE, VOTING_STATE;

private:
	using TypeSafeEnum::TypeSafeEnum;
};

// The state machine of the main menu, and what is new in this visit.
class MainMenuContext : public Flow::FlowContext
{
public:
	std::string StartStateId() const override { return eMainMenuStateId::START_STATE; }
	void Initialize(const SharedParameters& parameters) override;
	void StartFlow() override;

	MenuStage& Stage() const { return *m_Stage; }
	MenuHost& Host() const { return *m_Host; }
	MenuButtons& Buttons() const { return *m_Buttons; }

	bool IsNewSeason() const { return m_IsNewSeason; } // to be introduced
	const eGames* OldGame() const { return m_OldGame; } // that leaves; none on most days
	const eGames* NewGame() const { return m_NewGame; } // that comes
	int FirstDay() const { return m_FirstDay; }         // on which it comes, 2 or 3; later 0
	bool IsTellingNews() const;                         // or is about to, and won't do so again
	bool IsFirstVote() const;                           // which is explained before anything else, if nothing else is new
	bool HasSomethingToShow() const;                    // before it is the player's turn

	void SetIsTouchable(bool isTouchable) { m_Host->SetIsTouchable(isTouchable); }
	void ShowStageOnly(bool isOnly); // without the host and all that stands round the wheel
	void Greet();                    // as the player has come: from the launch, a round or nowhere

protected:
	void OnWake() override;

private:
	eWelcomeBack Welcome(const Parameters& parameters) const;
	void LookForNews();

	Ref<MenuStage> m_Stage;
	Ref<MenuHost> m_Host;
	Ref<MenuButtons> m_Buttons;
	Ref<Dialogue::DialogueSequence> m_LaunchDialogue, m_LateDialogue; // said when the app has been opened; the second to whom he has talked already
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_VotingHintsVO;

	bool m_IsNewSeason = false;
	const eGames *m_OldGame = nullptr, *m_NewGame = nullptr;
	int m_FirstDay = 0;
	eWelcomeBack m_WelcomeBackMessage = eWelcomeBack::NONE;

	FIELDS(m_Stage, m_Host, m_Buttons, m_LaunchDialogue, m_LateDialogue, m_VotingHintsVO)
};

// One state of the menu.
class MainMenuState : public Flow::FlowState
{
protected:
	MainMenuContext& Menu() const { return static_cast<MainMenuContext&>(*m_FlowContext); }

	FIELDS()
};

}
