#pragma once
#include "MainMenuContext.h"
#include <Radaz.Audio.Voiceovers/Assets/VoiceoverResource.h>
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::MainMenu
{

// When the app has just been started, the show's name hangs over the stage. The host sings it, and up it goes.
class LogoTransitionState : public MainMenuState
{
public:
	void Initialize(const SharedParameters&) override;
	void OnBegin() override;

protected:
	void OnWake() override;

private:
	Routine ShowLogo();
	Routine PlayLogo();

	Ref<SceneObject> m_Place;        // of the sign
	Ref<ClipPlayer> m_LogoAnimation; // the sign itself, as long as it is there
	Ref<ClipPlayer> m_Desk;          // comes when it goes, and the host with it
	bool m_HungBeforeCurtain = false;
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_IntroVO;

	FIELDS(m_Place, m_Desk, m_IntroVO)
};

}
