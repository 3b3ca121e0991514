/*
 * Stages the farewell of an old game and the arrival of a new one, as two states on a common base.
 * Each asks for its game in OnBegin and is done at once if there is none. Otherwise the wheel is
 * brought in if need be, a single tile is put before it, and Announce lets the host talk until one
 * of the trigger lines comes. MoveTile then runs the stored callback, which hides or reveals the
 * tile, and the end of that chain sets IsDone. The steps are linked by callbacks and delays, so
 * their order lies in who starts whom.
 */
#include "GameSwapStates.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/particles/ParticleSystem.h>
#include <game/frame/events/GameEvent.h>
#include <game/frame/stage/PopIn.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/GameScheduleService.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(GameSwapState)
REGISTER(OldGameOutroState)
REGISTER(NewGameIntroState)

using GameSchedule::GameScheduleService;
using Radaz::Audio::AudioManager;
using Radaz::Patterns::GameEvents::EventArguments;
using Radaz::Patterns::GameEvents::GameEvents;
using Status = TileTag::eGameStatus;

namespace
{

constexpr glm::vec3 TilePlace{0, 106, -30};
constexpr float SadAngle = -3;
constexpr float TimeToLand = 0.3f;                                        // seconds
constexpr float LastWordTime = 0.35f;                                     // before he has finished: tile and word arrive together
constexpr float GRID_BLAST_TIME = 4, BURST_PARTICLES_TIME = 2;
constexpr float FarewellFadeTime = 2.5f, FadeOutTime = 1, FadeInTime = 0.75f, FadeInAloneTime = 0.5f; // of the lights
constexpr float FarewellTime = 3.4f;                                      // until the last note of its tune has been heard
constexpr float DrumRollTime = 2.4f;                                      // he waits for its end, and for that of the light after a farewell
constexpr float KnockedAway = -900, KnockedTime = 0.35f, KnockedAngle = 200; // units, seconds, degrees

}

void GameSwapState::BringWheel(const Callback<>& onDone)
{
	// The farewell comes through here too. If a new game follows the old one, the wheel already
	// stands at the new one, and the intro can skip this step when it finds the wheel in.
	if (const eGames* game = Menu().NewGame())
	{
		Menu().Stage().Wheel().SnapToItem(game->Value());
		Menu().Stage().Wheel().ShowStatus(*game, Status::COMING_SOON); // nobody knows it yet
	}
	else Menu().Stage().Wheel().SnapToItem({}); // it begins anew without the one that leaves
	Menu().Stage().SlideInWheel(onDone, false);
}

// One that is new waits beside the picture.
FakeGameTile& GameSwapState::ShowTile(const eGames& game, Status status, bool isWaiting)
{
	Menu().Stage().Wheel().Sleep();
	// The tile held until now is replaced but not destroyed. Reveal counts on that, because the
	// old shape still has to fly away while the new tile stands there.
	m_Tile = Copy(*m_TileTemplate, TilePlace, &Menu().Owner());
	m_Tile->SetupTile(game, status, isWaiting, {this, &GameSwapState::OnTileEventTriggered});
	return *m_Tile;
}

void GameSwapState::Announce(const Dialogue::DialogueSequence& sequence, const Lines& triggerKeys, const Callback<>& moveTile)
{
	// Keys and callback are stored before the talk begins, since both the handler and the end of
	// the talk make use of them.
	m_TriggerKeys = triggerKeys;
	m_MoveTile = moveTile;
	GameEvents::Register(GameEvent::OnHostDialogueShown, this);
	Menu().Host().Talk(sequence, {this, &GameSwapState::MoveTile});
}

void GameSwapState::OnHostDialogueShown(Object*, const EventArguments& args)
{
	m_LastWord.Kill(); // of the first time, if he was interrupted: he begins again before that line
	const auto& line = std::any_cast<const std::string&>(args.at(0));
	if (std::ranges::none_of(m_TriggerKeys, [&](const auto& key) { return Dialogue::DialogueSequence::IsFrom(line, key); })) return;
	m_Tile->Need<OpenTile>().PlayHint(); // it knows who is meant
	// A matching line of 2 seconds moves the tile after 1.65; one shorter than 0.35 does so
	// without delay, as the wait can't fall below 0.
	m_LastWord = Tween::Delay(this, std::max(std::any_cast<float>(args.at(1)) - LastWordTime, 0.f), [this]
	{
		if (!Menu().Host().IsInterrupted()) MoveTile(); // else he says it again
	});
}

void GameSwapState::MoveTile()
{
	// Two ways lead here: the delayed last word and the end of the talk. Whichever comes first
	// withdraws the handler and the delay, so that the tile isn't moved a second time.
	GameEvents::Unregister(GameEvent::OnHostDialogueShown, this);
	m_LastWord.Kill();
	Menu().Host().ForgetTalk();
	// The member is emptied before the callback runs, so whatever the callback stores there is
	// kept.
	std::exchange(m_MoveTile, {})();
}

void GameSwapState::OnTileEventTriggered(eTileEvent event)
{
	switch (event)
	{
	case eTileEvent::CHEER:
		Menu().Stage().Lights().PlayBurstParticles(BURST_PARTICLES_TIME);
		return Menu().Host().Celebrate(GRID_BLAST_TIME);
	case eTileEvent::LIGHTS_ON: return Menu().Stage().Darken(false, FadeInTime);
	case eTileEvent::BURST_ENDS: return m_Burst->Need<PopIn>().Leave();
	case eTileEvent::BURST:
		m_Burst->Need<PopIn>().Return();
		Menu().Stage().ThrowConfetti();
	}
}

void GameSwapState::OnEnd()
{
	// Needed again here for a state that ends before MoveTile has run.
	GameEvents::Unregister(GameEvent::OnHostDialogueShown, this);
	// If a new game is to come, the lights stay off: ShowShape carries on in the dark, and the
	// tile's LIGHTS_ON event brings them back.
	if (Menu().Stage().IsDark() && !Menu().NewGame()) Menu().Stage().Darken(false, FadeInAloneTime);
	if (m_Tile) Destroy(&m_Tile->Owner());
	MainMenuState::OnEnd();
}

// ---- goodbye ----

void OldGameOutroState::OnBegin()
{
	GameSwapState::OnBegin();
	const eGames* game = Menu().OldGame();
	IsDone = !game;
	if (IsDone) return;
	// The game was read above, before the schedule's note of it is cleared; from here on the
	// callback works with that pointer.
	GameScheduleService::SetGameToRemove(nullptr);
	BringWheel({this, [this, game]
	{
		Menu().Host().SlowDownCrowd();
		Menu().Stage().Darken(true, FarewellFadeTime);
		Menu().Stage().Lights().PlayBurstParticles(BURST_PARTICLES_TIME);
		Tween::Turn(&ShowTile(*game, Status::LEAVING_SOON).Owner(), SadAngle, 0.5f).After(0.4f);
		m_Farewell->SetActive(true);
		AudioManager::Instance().PlaySFXWithMusicDucking(AudioManager::FindSFX("show/farewell"), 0); // a tune of its own
		Tween::Delay(this, FarewellTime, [this] { Announce(*m_OnOldGameDialogueSequence, m_HideTileTriggerKeys, {this, &OldGameOutroState::HideTile}); });
	}});
}

void OldGameOutroState::HideTile()
{
	for (PopIn* part : m_Farewell->GetAllBelow<PopIn>()) part->Leave();
	for (ParticleSystem* hearts : m_Farewell->GetAllBelow<ParticleSystem>()) hearts->Stop();
	Menu().Host().PlayCrowdCheer(); // it doesn't leave in silence
	// The tile is only switched off once it has gone out. It has to exist until then, and OnEnd
	// destroys it.
	m_Tile->Hide({this, [this]
	{
		m_Tile->Owner().SetActive(false);
		StartRoutine(GoOn());
	}});
}

// Once he has finished, and nothing lies over the menu.
Routine OldGameOutroState::GoOn()
{
	while (Menu().Host().IsInterrupted() || Dialogue::DialogueManager::Instance().IsShown()) co_await NextFrame();
	// Only when no new game follows; otherwise the wheel stays asleep behind the intro's tile. The
	// selected game is the first one here, because BringWheel snapped to it.
	if (!Menu().NewGame()) Menu().Stage().Wheel().WakeOpen(Menu().Stage().Wheel().SelectedItem().Game());
	IsDone = true;
}

// ---- hello ----

void NewGameIntroState::OnBegin()
{
	GameSwapState::OnBegin();
	const eGames* game = Menu().NewGame();
	IsDone = !game;
	if (IsDone) return;
	GameScheduleService::SetAreNewGamesIncoming(false);
	if (Menu().Stage().IsWheelIn()) return ShowShape();
	BringWheel({this, &NewGameIntroState::ShowShape});
}

void NewGameIntroState::ShowShape()
{
	// After a farewell it is dark already, and the lights needn't be dimmed again.
	if (!Menu().Stage().IsDark()) Menu().Stage().Darken(true, FadeOutTime);
	ShowTile(*Menu().NewGame(), Status::COMING_SOON).StartShaking();
	AudioManager::Instance().PlaySFX("show/drum_roll");
	Tween::Delay(this, DrumRollTime, [this] { TellOfNewGame(); });
}

void NewGameIntroState::TellOfNewGame()
{
	const int day = Menu().FirstDay();
	const auto& sequence = day == 2 ? m_FTUXSession2Step1Start : day == 3 ? m_FTUXSession3Step1Start : m_OnNewGameSequenceBegin;
	// The trigger lines are listened for only from the second talk on, so nothing said in the
	// first one can reveal the tile.
	Menu().Host().Talk(*sequence, {this, [this] { Announce(*m_OnNewGameShowing, m_ShowTileTriggerKeys, {this, &NewGameIntroState::Reveal}); }});
}

// It knocks its own shape out of the picture.
void NewGameIntroState::Reveal()
{
	// Kept in a local pointer, because ShowTile below puts the new tile into m_Tile.
	SceneObject* shape = &m_Tile->Owner();
	// Tweens that still run on the shape are ended first, or they could work against the two that
	// throw it out.
	Tweens::Kill(shape);
	const float knock = 0.17f;
	// The shape has to destroy itself after its flight, since OnEnd only removes the tile that
	// m_Tile holds by then.
	Tween::MoveLocal(shape, Axis::X, KnockedAway, KnockedTime).After(knock).Ease(Ease::Linear).OnComplete(shape, [shape] { Destroy(shape); });
	Tween::Turn(shape, {0, 0, KnockedAngle}, KnockedTime).Relative().After(knock).Ease(Ease::Linear);

	FakeGameTile& tile = ShowTile(*Menu().NewGame(), Status::DEFAULT, true);
	tile.Show({this, &NewGameIntroState::OnTileShown});
	// The hint comes after 0.17 + 0.3 = 0.47 seconds: the shape starts to fly at 0.17, and the new
	// tile gets 0.3 to land.
	Tween::Delay(&tile, knock + TimeToLand, [&tile] { tile.Need<OpenTile>().PlayHint(); });
}

void NewGameIntroState::OnTileShown()
{
	// Without a status the schedule's own is used, which replaces the COMING_SOON that BringWheel
	// had put on the wheel's tile.
	Menu().Stage().Wheel().ShowStatus(*Menu().NewGame());
	Menu().Stage().Wheel().WakeOpen(*Menu().NewGame());
	const int day = Menu().FirstDay();
	// On day 0 there is no closing line; 2 takes that of the second day and any other value that
	// of the third.
	if (day != 0) Dialogue::DialogueManager::Instance().PlayHostVO(day == 2 ? m_FTUXSession2Step1End : m_FTUXSession3Step1End);
	IsDone = true;
}

}
