#pragma once
#include <Radaz.Flow/ViewComponent.h>
#include <engine/audio/AudioClip.h>

// The music of a mini-game, as its screens come and go. It stands on the game's view; every clip may be left out.
//
//     <AudioViewComponent m_StartScreenMusic="Audio/Music/dozevorez/swimmer_calm" m_InGameMusic="Audio/Music/dozevorez/swimmer"
//         m_RestartMusicOnPlay="true"/>
//
// While the player is away from the game its music remembers where it was. The audience cheers behind the game-over screen.
class AudioViewComponent : public Radaz::Flow::ViewComponent
{
public:
	void OnViewOpened() override;
	void CloseView(const SharedParameters& parameters) override;
	void OnViewClosed() override;
	void GainFocus(const SharedParameters& parameters) override;
	void LoseFocus(const SharedParameters& parameters) override;

private:
	void OnPlayBegins();
	void OnStartScreen();
	void OnGameOver();
	void PlayTwoMusic();
	void StartAmbience(bool fadeIn);
	void SetMusicStartTimes(bool isGameStart);

	Ref<AudioClip> m_OverallMusic;         // on all screens alike
	Ref<AudioClip> m_StartScreenMusic;
	bool m_ReplayMusicOnRestart = true;    // the start screen has its music each time, not only before the first round
	bool m_RestartMusicOnPlay = false;     // each round has its music from the beginning
	Ref<AudioClip> m_InGameMusicStart;     // leads into the next one
	Ref<AudioClip> m_InGameMusic;
	bool m_OnlyUseAmbianceInStartScreen = false;
	Ref<AudioClip> m_AmbLoopStartSfx, m_AmbLoopSfx, m_AmbLoopEndSfx;

	bool m_IsFirstStart = true;
	float m_InGameStartMusicStartTime = 0, m_InGameMusicStartTime = 0, m_OverallMusicStartTime = 0, m_StartScreenMusicStartTime = 0;

	FIELDS(m_OverallMusic, m_StartScreenMusic, m_ReplayMusicOnRestart, m_RestartMusicOnPlay, m_InGameMusicStart, m_InGameMusic,
		m_OnlyUseAmbianceInStartScreen, m_AmbLoopStartSfx, m_AmbLoopSfx, m_AmbLoopEndSfx)
};
