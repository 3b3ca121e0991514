#pragma once
#include "MainMenuContext.h"
#include "NewSeasonPopup.h"

namespace RadazTrovapark::MainMenu
{

// Celebrates a new season, before the wheel comes.
class NewSeasonIntroState : public MainMenuState
{
public:
	void OnBegin() override;

private:
	void OnStageFocused();
	void ShowPopup();
	void OnPopUpHidden();

	Ref<SceneObject> m_Place;
	Ref<Dialogue::DialogueSequence> m_NewSeasonFTUXDialogue; // in a player's first one
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_NewSeasonFTUXVO; // in the next one, if there was no vote before

	FIELDS(m_Place, m_NewSeasonFTUXDialogue, m_NewSeasonFTUXVO)
};

}
