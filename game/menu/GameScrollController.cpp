/*
 * Fills a wheel with today's games, turns it by finger or by itself, and launches the game it
 * rests on. The place is counted in tiles and may run below zero or past the list; it is wrapped
 * when an item is looked up. Each frame moves the place, derives from it the shown place, which
 * sticks at the tiles, and reports ticks to the item manager. Every coast aims at a whole tile and
 * ends in Rest, which opens that tile and runs the waiting callback. Launching then goes through
 * the zoom and the screen fade to the flow.
 */
#include "GameScrollController.h"
#include "DebugMenu.h"
#include "MainMenuView.h"
#include "MenuHost.h"
#include "WheelShape.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/App.h>
#include <engine/core/Numbers.h>
#include <engine/core/Preferences.h>
#include <engine/core/Time.h>
#include <game/frame/audio/TrovaparkAudioManager.h>
#include <game/frame/flow/FlowConstants.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/random/Random.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>
#include <game/meta/transitions/SceneTransitionManager.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(GameScrollController)

using GameSchedule::GameScheduleService;
using Radaz::Audio::AudioManager;
using Radaz::Flow::FlowManager;
using Radaz::Networking::RadazInternetReachability;
using Radaz::TouchInput::TouchEvent;
using Sessions::QZKSession;
using Step = Sessions::eSessionSteps;
using Transitions::SceneTransitionManager;

namespace
{

constexpr float TilesOnWheel = GameScrollController::MaxItemsDisplayed;
constexpr float Friction = 0.5f * TilesOnWheel;    // tiles a second, each second
constexpr float LeastFling = 0.3f, MostSpeed = 24; // tiles a second; a finger that is slower has stopped, and the wheel falls back
constexpr float AtGame = 0.12f;                  // tiles: so near to a game it stands on it
constexpr float PickUp = 14;                     // tiles a second, each second: after a slow push it gets going softly
constexpr float TapWay = 12;                     // units that a finger may move in a tap
constexpr double FingerRests = 0.06;             // seconds without a movement, and it flings nothing any more
constexpr float BlurFrom = 0.25f, BlurWholeAt = 0.9f; // parts of the wheel in a second
constexpr float LoudSpin = 12;                   // tiles a second
constexpr float GoToGameDelayTime = 0.8f;        // seconds of cheering before the very first game

// The slower it gets, the more it sticks at each tile and slips over to the next.
constexpr float CatchBelow = 9, StrongestCatch = 0.78f, CatchChange = 4;

float TilesOf(float way) { return WheelShape::RatioOfWay(way) * TilesOnWheel; }

}

void GameScrollController::OnWake() { Initialize(); }

void GameScrollController::ShuffleGames(std::vector<const eGames*>& games)
{
	// The same seed and the same list give the same order, so rebuilding the wheel doesn't mix it
	// anew.
	Radaz::SeededRandom::Random random(GameScheduleService::ListRandomSeed());
	for (int n = int(games.size()); n >= 2; --n) std::swap(games[size_t(random.Range(0, n))], games[size_t(n - 1)]);
}

// Today's, if they can be played: first what is new, last what leaves.
std::vector<const eGames*> GameScrollController::ActiveGames()
{
	std::vector<const eGames*> all;
	for (const std::string& name : eGames::ALL_GAMES) all.push_back(eGames::Find(name));
	const bool showsAll = App::IsDebugBuild() && Preferences::GetInt(DebugMenu::SHOWS_ALL_GAMES, 0) == 1;
	auto games = showsAll ? all : GameScheduleService::GetActiveGames(false);
	ShuffleGames(games);

	// Moves a game to one end, or adds it if it wasn't in the list; erasing first keeps it from
	// standing there twice.
	const auto put = [&games](const eGames* game, bool isFirst)
	{
		if (!game) return;
		std::erase(games, game);
		games.insert(isFirst ? games.begin() : games.end(), game);
	};
	const auto has = [&games](const eGames* game) { return std::ranges::find(games, game) != games.end(); };
	if (QZKSession::HasGoneLive())
	{
		// Locked games go to the front, and both groups keep their shuffled order.
		std::ranges::stable_partition(games, [](const eGames* game) { return GameScheduleService::IsGameLocked(*game); });
		if (RadazInternetReachability::Instance().IsInternetReachable()) put(GameScheduleService::GetComingSoonGame(), true);
		// Each one goes before the last, so the wheel begins with the new game, then the previous
		// new one, then the one that comes soon.
		for (const eGames* game : {GameScheduleService::GetPreviousNewGame(), GameScheduleService::GetNewGame()}) if (has(game)) put(game, true);
		if (const eGames* losing = GameScheduleService::GetLosingGame(); has(losing)) put(losing, false);
	}
	else if (QZKSession::KnowsRivals()) // first days: they come one by one
	{
		if (!QZKSession::IsCurrentStepBefore(Step::SESSION_3_STEP_1)) put(GameScheduleService::GetPreviousNewGame(), false);
		if (!QZKSession::IsCurrentStepBefore(Step::SESSION_2_STEP_1)) put(GameScheduleService::GetNewGame(), false);
		const eGames* coming = GameScheduleService::GetComingSoonGame();
		if (coming && GameScheduleService::GetGameStatus(*coming) == TileTag::eGameStatus::COMING_SOON) put(coming, false); // until its day has come
	}

	// A developer who wants all games also gets those whose scene isn't in the build.
	if (showsAll) return games;
	const auto isMissing = [&views = FlowManager::Instance().Views](const eGames* game)
	{
		const auto view = views.find(game->ViewKey);
		return view == views.end() || !Scenes::Exists(view->second->Name);
	};
	std::erase_if(games, isMissing);
	std::erase_if(all, isMissing);
	// If none of today's games can be played, all that have a view and a scene take their place,
	// in the order of the registry.
	return games.empty() ? all : games;
}

void GameScrollController::Initialize()
{
	for (const auto& item : m_Items) Destroy(&item->Owner());
	m_Items.clear();
	const auto games = ActiveGames();
	// Games are added in whole rounds, so that their order goes on unbroken where the wheel
	// closes: if 10 had to be displayed, 4 games would make 12 items.
	while (!games.empty() && GameCount() < MaxItemsDisplayed)
	{
		for (const eGames* game : games)
		{
			m_Items.emplace_back(Copy(*m_GameScrollItemTemplate, m_ItemParent));
			m_Items.back()->Initialize(GameCount() - 1, *game);
		}
	}
	SnapToItem({});
}

void GameScrollController::SnapToItem(const std::string& game)
{
	const auto found = std::find_if(m_Items.begin(), m_Items.end(), [&](auto& item) { return item->GameID() == game; });
	// A game that isn't on the wheel leads to the first place; one that stands there several times
	// is found at its first copy.
	m_Place = found == m_Items.end() ? 0 : float(found - m_Items.begin());
	m_ItemManager->CloseImmediate();
	StandStill();
}

void GameScrollController::SetScrollLimit(int numberOfGames)
{
	// With a limit the wheel has two ends and shows the first games alone; 0 lets it go round.
	m_ScrollLimit = std::min(numberOfGames, GameCount());
	SnapToItem({});
}

void GameScrollController::WakeOpen(const eGames& game)
{
	// Snapping also clears the item manager's resting flag, without which Rest couldn't open the
	// tile.
	SnapToItem(game.Value());
	Rest(true);
}

void GameScrollController::ShowStatus(const eGames& game, std::optional<TileTag::eGameStatus> status)
{
	for (const auto& item : m_Items) if (&item->Game() == &game) item->ShowStatus(status);
}

void GameScrollController::SpinIn()
{
	if (m_Items.empty()) return;
	const int index = SelectedIndex();
	m_Place -= TilesOnWheel / 2;
	// ScrollTo reckons from the shown place, so that has to follow the jump back first.
	ShowPlaces();
	ScrollTo(index);
}

int GameScrollController::SelectedIndex() const { return GameCount() == 0 ? 0 : Wrapped(int(std::lround(m_ShownPlace))); }
float GameScrollController::Turn() const { return m_ShownPlace / TilesOnWheel * WheelShape::Arc; }
float GameScrollController::Speed() const { return m_Speed / TilesOnWheel; }

void GameScrollController::EnableTileTouch(bool isEnabled)
{
	m_IsTouchEnabled = isEnabled;
	m_ItemManager->EnableTouch(isEnabled);
}

// ---- movement ----

void GameScrollController::ScrollTo(int index, const Callback<>& onDone)
{
	// There must be a game on the wheel, as CoastTo looks up the one it will stop at. The callback
	// runs when the wheel rests and replaces one that still waits.
	m_OnSpinDone = onDone;
	BeginMoving();
	m_IsScrolling = true;
	int way = Wrapped(index - SelectedIndex());
	// Takes the shorter way round: with 12 games, from 1 to 11 is 10 forwards, which becomes 2
	// backwards.
	if (way > GameCount() / 2) way -= GameCount();
	if (m_ScrollLimit > 0) way = index - int(std::lround(m_Place)); // it can't go round
	// From this speed, Friction brings the wheel to rest after just that way.
	CoastTo(std::round(m_Place) + float(way), std::sqrt(2 * Friction * std::abs(float(way))));
}

void GameScrollController::Spin(float distanceToStop, int direction, const Callback<>& onDone, bool blockTouch)
{
	if (m_Items.empty()) return onDone();
	m_OnSpinDone = onDone;
	BeginMoving();
	// If touch isn't blocked, a finger may catch the wheel on its way; the callback then waits
	// until it rests after all.
	m_IsScrolling = blockTouch;
	const float way = distanceToStop * TilesOnWheel;
	CoastTo(std::round(m_Place + (direction < 0 ? -way : way)), std::sqrt(2 * Friction * way));
}

void GameScrollController::BeginMoving()
{
	m_ItemManager->OnWheelMoveBegin();
	m_Motion = Motion::Coasting;
	m_IsHeld = false;
}

// Arrives there with the speed 0, wherever it begins.
void GameScrollController::CoastTo(float place, float speed)
{
	m_Motion = Motion::Coasting;
	m_CoastSpeed = speed;
	m_Target = place = WithinLimit(place);
	// Speed squared over twice the way: 6 tiles a second over 4.5 tiles need 4. The 0.01 prevents
	// a division by zero, and the lower bound gets a wheel moving that begins with no speed.
	m_Deceleration = std::max(speed * speed / std::max(2 * std::abs(place - m_Place), 0.01f), Friction / 2);
	// The tile learns early which game it will show, so it can prepare while the wheel still
	// turns.
	m_ItemManager->OnWheelWillStopAt(*m_Items[Wrapped(int(std::lround(place)))]);
	if (speed < LoudSpin) return;
	m_IsSpinning = true;
	AudioManager::Instance().PlaySFX("show/wheel_spin");
	m_Host->OnSpin();
}

void GameScrollController::Coast()
{
	const float seconds = Time::Frame(), left = std::abs(m_Target - m_Place);
	// Under a steady deceleration the root of the way left shrinks evenly with time, so the frame
	// rate doesn't change the course. With a deceleration of 8 and 4 tiles left, 0.1 seconds take
	// the root from 2 to 1.8, and the wheel moves 0.76 tiles.
	const float root = std::max(std::sqrt(left) - std::sqrt(m_Deceleration / 2) * seconds, 0.f);
	const float way = std::min(left - root * root, (m_CoastSpeed + PickUp * seconds) * seconds);
	// The last step sets the target itself, because OnFrame compares the two for equality.
	m_Place = way < left ? m_Place + std::copysign(way, m_Target - m_Place) : m_Target;
	if (seconds > 0) m_CoastSpeed = way / seconds;
}

// A wheel that rests goes on resting until the finger has turned it: it may only want to tap, or to hold the device.
void GameScrollController::OnTouchBegan(const TouchEvent& touch)
{
	m_ItemManager->OnTouchBegan();
	if (m_IsLaunching || m_IsScrolling || m_Items.empty()) return;
	m_IsHeld = true;
	m_FingerHeight = HeightOf(touch);
	m_FingerSpeed = m_FingerWay = 0;
	// A turning wheel is caught at once, while a resting one waits in OnTouchMoved for a real
	// movement.
	if (m_Motion != Motion::Resting) Grab();
}

void GameScrollController::Grab()
{
	m_Motion = Motion::Touched;
	AudioManager::Instance().PlaySFX("show/wheel_grab");
}

void GameScrollController::OnTouchMoved(const TouchEvent& touch)
{
	if (!m_IsHeld) return;
	const float height = HeightOf(touch);
	if (m_Motion == Motion::Resting)
	{
		if (std::abs(height - m_FingerHeight) < TapWay) return;
		// Begins to count here, or the wheel would jump by the way that told the movement from a
		// tap.
		m_FingerHeight = height;
		m_ItemManager->OnWheelGrabbed();
		Grab();
	}
	const float way = -TilesOf(height - m_FingerHeight);
	// Two movements close together would give a huge speed; below, a long pause counts as 0.05
	// seconds at most, so the first movement after it isn't taken for a slow one.
	const float seconds = std::max(float(Time::SinceStart() - m_FingerMovedAt), 0.004f);
	m_FingerSpeed = glm::mix(m_FingerSpeed, way / std::min(seconds, 0.05f), 0.6f);
	m_FingerMovedAt = Time::SinceStart();
	m_FingerHeight = height;
	if (way != 0) m_FingerWay = way;
	m_Place = WithinLimit(m_Place + way);
}

void GameScrollController::OnTouchEnd(const TouchEvent&)
{
	// A tap never got the wheel out of its rest, so there is nothing to fling.
	if (!std::exchange(m_IsHeld, false) || m_Motion != Motion::Touched) return;
	const bool hasStopped = Time::SinceStart() - m_FingerMovedAt > FingerRests || std::abs(m_FingerSpeed) < LeastFling;
	if (hasStopped) return CoastTo(PlaceToFallTo(), 0);
	const float speed = std::clamp(m_FingerSpeed, -MostSpeed, MostSpeed);
	CoastTo(PlaceToFlyTo(speed), std::abs(speed));
}

// At least to the next game, however slow the push was.
float GameScrollController::PlaceToFlyTo(float speed) const
{
	// Mirroring the place lets one rounding serve both directions. With a friction of 5, from 3.2
	// at speed 4 the way is 1.6 and the wheel goes to 5; at speed -4 it goes to 1.
	const float place = std::copysign(1.f, speed) * m_Place, way = speed * speed / (2 * Friction);
	return std::copysign(1.f, speed) * std::max(std::ceil(place), std::ceil(place + way - AtGame));
}

// Back to where the finger's last movement came from, if it hasn't reached a game.
float GameScrollController::PlaceToFallTo() const
{
	const float nearest = std::round(m_Place);
	// Pushed forwards to 3.4 it falls back to 3, pulled backwards to 3.4 it returns to 4, and at
	// 3.95 it stays with 4.
	if (m_FingerWay == 0 || std::abs(m_Place - nearest) < AtGame) return nearest;
	return m_FingerWay > 0 ? std::floor(m_Place) : std::ceil(m_Place);
}

void GameScrollController::OnFrame()
{
	if (m_Items.empty() || m_Motion == Motion::Resting) return;
	const float before = m_ShownPlace;
	const int tileBefore = SelectedIndex();
	if (m_Motion == Motion::Coasting) Coast();

	// Nothing sticks under the finger. Otherwise the catch grows as the wheel slows: none from 9
	// tiles a second on, 0.39 at 4.5. It changes gradually, so the tiles don't jump.
	const float catches = m_Motion == Motion::Touched ? 0 : StrongestCatch * std::clamp(1 - std::abs(m_Speed) / CatchBelow, 0.f, 1.f);
	m_Catch = MoveTowards(m_Catch, catches, CatchChange * Time::Frame());
	ShowPlaces();
	if (Time::Frame() > 0) m_Speed = glm::mix(m_Speed, (m_ShownPlace - before) / Time::Frame(), 0.5f);
	ShowSpeed();
	if (SelectedIndex() != tileBefore) m_ItemManager->OnWheelReachedCenter(m_ShownPlace > before);
	// Comes last, since the callback in Rest may already set the wheel going again.
	if (m_Motion == Motion::Coasting && m_Place == m_Target) Rest();
}

void GameScrollController::StandStill()
{
	m_Place = m_Target = std::round(m_Place);
	m_Speed = m_Catch = 0;
	m_Motion = Motion::Resting;
	m_IsScrolling = false;
	ShowPlaces();
}

void GameScrollController::Rest(bool isOpenAlready)
{
	StandStill();
	m_ItemManager->OnWheelStopped(isOpenAlready);
	// Ends the loud spin once, before the callback, which may begin another.
	if (std::exchange(m_IsSpinning, false)) m_Host->OnSpinEnded();
	std::exchange(m_OnSpinDone, {})();
}

void GameScrollController::Sleep()
{
	StandStill();
	m_IsHeld = false;
	if (std::exchange(m_IsSpinning, false)) m_Host->CalmDown(); // there is nothing to wait for any more
	// Closes the tile instead of opening it, yet whoever waits for the spin is still told.
	m_ItemManager->OnWheelMoveBegin();
	ShowSpeed();
	std::exchange(m_OnSpinDone, {})();
}

void GameScrollController::ShowPlaces()
{
	// The sine is zero at whole tiles, so stopping shows no jump. At full catch, place 0.25 is
	// shown as about 0.13: the wheel lingers at a tile and then hurries over. A catch below 1
	// keeps it from slipping backwards.
	m_ShownPlace = m_Place - m_Catch * std::sin(m_Place * glm::two_pi<float>()) / glm::two_pi<float>();
	const float count = float(GameCount());
	for (int i = 0; i < GameCount(); ++i)
	{
		float away = float(i) - m_ShownPlace;
		// Each item takes the nearer side: with 12 games and the wheel at 0.5, item 11 stands 1.5
		// tiles before the middle, not 10.5 behind it.
		if (m_ScrollLimit == 0) away -= count * std::round(away / count);
		else if (i >= m_ScrollLimit) away = count; // out of sight
		m_Items[i]->SetPlace(0.5f + away / TilesOnWheel);
	}
}

void GameScrollController::ShowSpeed()
{
	const float flight = std::clamp((std::abs(Speed()) - BlurFrom) / (BlurWholeAt - BlurFrom), 0.f, 1.f);
	// A flight of zero is still passed on once after a blur, to clear it; then the items are left
	// alone.
	if (flight == 0 && m_Flight == 0) return;
	m_Flight = flight;
	for (const auto& item : m_Items) item->SetFlight(flight, m_Speed > 0);
}

// ---- into a game ----

void GameScrollController::Play()
{
	if (!m_IsTouchEnabled || m_IsLaunching || m_Items.empty() || m_Motion != Motion::Resting) return;
	m_IsLaunching = true;
	m_IsHeld = false;
	// Remembered now, because the launch comes after the cheering and the fade.
	m_GameToPlay = &SelectedItem().Game();
	Vibrate(Impact::HEAVY);
	if (QZKSession::CurrentStep() != Step::SESSION_1_STEP_3) return ZoomIntoGame();
	m_TouchesOff = Radaz::TouchInput::TouchManager::ClaimTouchesOff();
	m_Host->Celebrate(2 * GoToGameDelayTime);
	Tween::Delay(this, GoToGameDelayTime, [this]
	{
		// The claim on touches covers the cheering alone; during the zoom, m_IsLaunching keeps the
		// wheel from being grabbed.
		m_TouchesOff.End();
		ZoomIntoGame();
	});
}

void GameScrollController::ZoomIntoGame()
{
	AudioManager::Instance().PlaySFX("show/launch");
	TrovaparkAudioManager::Instance().FadeOutMusic(TRANSITION_TO_GAME_TIME); // then the game's tune begins
	m_ItemManager->OnLaunch(TRANSITION_TO_GAME_TIME);
	SceneTransitionManager::Instance().HideScreenFade({this, &GameScrollController::LaunchGame}, TRANSITION_TO_GAME_TIME);
}

void GameScrollController::LaunchGame()
{
	// On success m_IsLaunching stays set, so nothing moves the wheel or launches again while the
	// menu is left.
	if (FlowConstants::GoToGame(*m_GameToPlay)) return;
	m_IsLaunching = false; // the flow had something else to do
	AudioManager::Instance().PlayMusic(MainMenuView::Music);
	// The tile has to be closed first, so that Rest opens it anew behind the fade.
	m_ItemManager->CloseImmediate();
	Rest();
	SceneTransitionManager::Instance().ShowScreenFade();
}

}
