#pragma once
#include "ComingSoonTimer.h"
#include "GameScrollItem.h"
#include "TileTag.h"
#include <Radaz.Localization/Locales/Locale.h>
#include <Radaz.UI.Components/UIButton.h>
#include <Radaz.UI.Components.Text/BoundedText.h>
#include <game/frame/effects/Glitches.h>
#include <game/frame/stage/SwappingBulbs.h>

namespace RadazTrovapark::MainMenu
{

// The game that can be started now: its tile has jumped out of the wheel, larger than life, and its hero stands before the
// frame. Tapping it starts the game.
class OpenTile : public Component
{
public:
	Radaz::UI::Components::UIButton& Button() const { return *m_Button; }
	bool IsOpen() const { return m_IsOpen; }
	bool IsComingSoon() const { return m_Status == TileTag::eGameStatus::COMING_SOON; }

	void Prepare(const eGames& game); // its drawings come into memory while the wheel turns
	void Open(const eGames& game, TileTag::eGameStatus status, bool isAlone = false);
	void Stand(const eGames& game, TileTag::eGameStatus status, bool isAlone = false); // there already, without jumping out
	void SetStatus(TileTag::eGameStatus status); // another one than it came with; its tag pops up
	void StartCountdown() { m_Countdown->InitializeTimer(); }
	void Close();
	void CloseImmediate();
	void PlayHint();           // the hero hops
	void Bounce();
	void Launch(float seconds); // flies at the viewer

protected:
	void OnWake() override;

private:
	struct Part // that pops up on it
	{
		SceneObject* object;
		float from, to, after; // sizes; seconds
	};

	std::array<Part, 6> Parts() const;
	void ShowGame(const eGames& game);
	void ShowStatus();
	void ShowTexts();
	void PlaceTitle();
	void ShowScore(const eGames& game);
	void OnLocaleUpdated(const Radaz::Localization::Locales::Locale&) { ShowTexts(); }

	Ref<Radaz::Sprites::RadazSprite> m_Place, m_Hero, m_Title;
	Ref<Material> m_HeroMaterial;
	Ref<Flicker> m_Flicker;        // of both, when the game comes or leaves soon
	Ref<Radaz::Sprites::RadazSprite> m_Frame;
	Ref<SwappingBulbs> m_Bulbs;
	Ref<TileTag> m_Tag;
	Ref<SceneObject> m_HeroPlace, m_Score;
	Ref<SceneObject> m_VoteIcon;   // it is up for the vote
	Ref<SceneObject> m_ComingSoon, m_Question; // the words
	Ref<ComingSoonTimer> m_Countdown;
	Ref<Radaz::UI::Components::Text::BoundedText> m_ScoreText;
	Ref<Radaz::UI::Components::UIButton> m_Button;
	bool m_IsOpen = false;
	bool m_IsAlone = false; // before the wheel, while the show tells about it: then its name is in the player's language
	const eGames* m_Game = nullptr;
	TileTag::eGameStatus m_Status = TileTag::eGameStatus::DEFAULT;
	glm::vec3 m_Middle{0};
	float m_HeroSize = 1, m_TitleSize = 1;
	int m_HintsHeard = 0;

	FIELDS(m_Flicker, m_Place, m_Hero, m_HeroMaterial, m_Title, m_Frame, m_Bulbs, m_HeroPlace, m_Tag, m_Score, m_ScoreText, m_VoteIcon, m_ComingSoon, m_Countdown, m_Question, m_Button)
};

}
