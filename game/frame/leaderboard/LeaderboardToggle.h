#pragma once
#include "GameOverLeaderboard.h"
#include <Radaz.UI.Components/ButtonLook.h>
#include <Radaz.UI.Components/UIButton.h>

namespace RadazTrovapark::GameOver
{

// The button that shows the leaderboard in the place of what else is on the screen, and takes it away again. A red dot says
// that the player hasn't seen it yet.
class LeaderboardToggle : public Component
{
public:
	static bool CanBeOffered(); // boards sleep without the internet, and new players meet them later
	void Offer(const eGames& game, int score);
	void WaitForOthers() { m_AreOthersComing = true; } // they aren't in their places yet: who presses the button now sees the board a moment later
	void OnOthersThere();
	void Withdraw(); // the button, and the board if it is shown
	SceneObject& Button() const { return m_Button->Owner(); }

protected:
	void OnWake() override;

private:
	void OnPressed();
	void ToggleLeaderboardVisuals();
	void ShowOthers(bool areShown);
	void Darken(bool isDark);

	Ref<GameOverLeaderboard> m_Leaderboard;
	Ref<Radaz::UI::Components::UIButton> m_Button;
	Ref<SceneObject> m_LeaderboardNotification;
	std::vector<Ref<SceneObject>> m_Others; // make room for it
	Ref<SceneObject> m_Hero;                // looks over its edge
	float m_HeroRise = 112, m_HeroScale = 1;
	Ref<MeshRenderer> m_Overlay;            // darkens what lies behind; may be missing
	Ref<AudioClip> m_ShowSFX, m_HideSFX;
	std::vector<glm::vec3> m_OtherScales;
	const eGames* m_GameId = nullptr;
	bool m_IsShowingLeaderboard = false, m_AreOthersComing = false, m_IsAwaited = false;

	FIELDS(m_Leaderboard, m_Button, m_LeaderboardNotification, m_Others, m_Hero, m_HeroRise, m_HeroScale, m_Overlay, m_ShowSFX, m_HideSFX)
};

}
