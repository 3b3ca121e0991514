#pragma once
#include "GameScrollController.h"
#include <Radaz.Flow/View.h>

namespace RadazTrovapark::MainMenu
{

// The main menu: the stage with the game wheel, from which all games start. MainMenuContext leads through what happens on it.
class MainMenuView : public Radaz::Flow::View
{
public:
	static constexpr const char* SAVE_MANAGER_LAST_PLAYED_INDEX_KEY = "MainMenuLastPlayedIndex"; // a game's name
	static constexpr const char* Music = "tunes/menu";
	static constexpr const char* AmbienceSfxTag = "HubCrowdAmbianceLoopingSFX";

	static bool IsOnTop();
	static bool IsNewLaunch(); // it opens for the first time since the app's start
	static bool IsNextGameAnnounced(); // in the first days, for the day after

	void OnViewLoaded(const SharedParameters& parameters) override;
	void GainFocus(const SharedParameters& parameters) override;
	void LoseFocus(const SharedParameters& parameters) override;
	void StartOpeningSequence() override;
	void StartClosingSequence() override;
	void OnViewOpened() override;
	void OnViewClosed() override;
	void CloseView(const SharedParameters& parameters) override;
	bool ReloadIfOutdated(); // when another day has another show

protected:
	void OnWake() override;
	void OnAppPause(bool isPaused) override;
	void OnAppFocus(bool hasFocus) override;

private:
	struct Show // that a day brings
	{
		std::set<const eGames*> games;
		std::optional<Date> season; // its start
		bool isLastVotingDay = false;

		bool operator==(const Show&) const = default;
	};

	static Show Today();
	static std::string GameToOpenOn();
	void PlayMusic();

	Ref<GameScrollController> m_GameScroller;
	Ref<Camera> m_Camera;
	std::string m_CameraTag = "MainMenuCamera";
	Show m_Show; // that the menu has loaded with
	bool m_IsOutdated = false;

	FIELDS(m_GameScroller, m_Camera, m_CameraTag)
};

}
