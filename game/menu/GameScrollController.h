#pragma once
#include "GameItemManager.h"
#include <Radaz.TouchInput/TouchEvent.h>
#include <engine/core/Claims.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark::MainMenu
{

class MenuHost;

// The game wheel: it follows the finger, flies on when it is flung, slows down game by game and rests on one of them, which
// the player can start.
//
// Places on it count in tiles: at 2.0 the third tile stands in the middle. With few games each of them has several tiles.
class GameScrollController : public Component
{
public:
	static constexpr float TRANSITION_TO_GAME_TIME = 0.2f;
	static constexpr int MaxItemsDisplayed = 12;

	void Initialize(); // makes the tiles

	void SnapToItem(const std::string& game); // at once; empty: the first
	void SetScrollLimit(int numberOfGames);   // from now on there are only the first of them, and the wheel stops at either end
	void SpinIn();                            // half a turn, to where it stands now
	void ScrollTo(int index, const Callback<>& onDone = {}); // the short way; until it rests there, no finger stops it
	void Spin(float distanceToStop, int direction, const Callback<>& onDone = {}, bool blockTouch = false); // so many whole turns; below 0 tiles go up

	void EnableTileTouch(bool isEnabled); // whether games can be started
	void PlayButtonHint() { m_ItemManager->PlayHint(); }
	void Wake() { Rest(); }               // it has come into its place
	void WakeOpen(const eGames& game);    // with this one in the middle, which the player sees there already
	void Sleep();                         // it leaves: whatever it does ends, and nothing is open
	bool IsResting() const { return m_Motion == Motion::Resting; }
	void Play();                          // starts the game in the middle

	bool HasGame(const eGames& game) const { return std::ranges::any_of(m_Items, [&](const auto& item) { return &item->Game() == &game; }); }
	void ShowStatus(const eGames& game, std::optional<TileTag::eGameStatus> status = {}); // on its tile; today's, unless one is given
	int GameCount() const { return int(m_Items.size()); }
	int SelectedIndex() const;
	GameScrollItem& SelectedItem() const { return *m_Items[SelectedIndex()]; }
	const eGames* LastPlayedGame() const { return m_GameToPlay; }
	float Turn() const;  // of the wheel, in degrees
	float Speed() const; // part of the wheel that passes in a second; positive: tiles move down

	// From the touch controller.
	void OnTouchBegan(const Radaz::TouchInput::TouchEvent& touch);
	void OnTouchMoved(const Radaz::TouchInput::TouchEvent& touch);
	void OnTouchEnd(const Radaz::TouchInput::TouchEvent& touch);

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	enum class Motion { Resting, Touched, Coasting };

	static std::vector<const eGames*> ActiveGames();
	static void ShuffleGames(std::vector<const eGames*>& games); // the same way until the app is started again
	int Wrapped(int index) const { return (index % GameCount() + GameCount()) % GameCount(); }
	float HeightOf(const Radaz::TouchInput::TouchEvent& touch) const { return m_Camera->PlaceAt(touch.Position).y; }
	void BeginMoving();
	void Grab();
	float PlaceToFlyTo(float speed) const;
	float PlaceToFallTo() const;
	float WithinLimit(float place) const { return m_ScrollLimit > 0 ? std::clamp(place, 0.f, float(m_ScrollLimit - 1)) : place; }
	void CoastTo(float place, float speed); // in tiles, and tiles a second
	void Coast();
	void StandStill();
	void Rest(bool isOpenAlready = false);
	void ShowPlaces();
	void ShowSpeed();
	void ZoomIntoGame();
	void LaunchGame();

	Ref<Camera> m_Camera;
	Ref<GameItemManager> m_ItemManager;
	Ref<GameScrollItem> m_GameScrollItemTemplate;
	Ref<SceneObject> m_ItemParent;
	Ref<MenuHost> m_Host;

	std::vector<Ref<GameScrollItem>> m_Items;
	int m_ScrollLimit = 0; // games; 0: it turns round and round
	Motion m_Motion = Motion::Resting;
	float m_Place = 0, m_ShownPlace = 0;
	float m_Target = 0, m_Deceleration = 0, m_CoastSpeed = 0;
	float m_Speed = 0;           // tiles a second
	float m_Flight = 0;          // how much the tiles are blurred, 0 to 1
	bool m_IsSpinning = false;   // so fast that the audience waits for the end
	float m_Catch = 0;           // how much it sticks at each tile, 0 to 1
	float m_FingerHeight = 0, m_FingerSpeed = 0;
	float m_FingerWay = 0;       // its last movement on the wheel, in tiles
	double m_FingerMovedAt = 0;
	bool m_IsHeld = false;       // by a finger that may turn it
	bool m_IsScrolling = false;  // to a game that it was asked for
	bool m_IsTouchEnabled = true;
	bool m_IsLaunching = false;
	Claim m_TouchesOff;          // while everybody cheers before the very first game
	const eGames* m_GameToPlay = nullptr;
	Callback<> m_OnSpinDone;

	FIELDS(m_Camera, m_ItemManager, m_GameScrollItemTemplate, m_ItemParent, m_Host)
};

}
