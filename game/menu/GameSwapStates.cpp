#include "GameSwapStates.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/stage/PopIn.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(GameSwapState)
REGISTER(OldGameOutroState)
REGISTER(NewGameIntroState)

using GameSchedule::GameScheduleService;
using Radaz::Audio::AudioManager;
using Sessions::QZKSession;
using Status = TileTag::eGameStatus;

namespace
{

constexpr glm::vec3 TilePlace{0, 106, -30};
constexpr float SadAngle = -3;
constexpr float PauseAfterwards = 0.8f, TimeToSeeTheGame = 1.8f, TimeToLand = 0.5f; // seconds

}

void GameSwapState::ShowTile(const eGames& game, Status status)
{
	Menu().Stage().Wheel().Sleep();
	if (!m_Tile) m_Tile = Copy(*m_TileTemplate, TilePlace, &Menu().Owner());
	m_Tile->CloseImmediate();
	m_Tile->Open(game, status);
	Menu().Stage().Darken(status != Status::NEW_GAME);
}

void GameSwapState::RemoveTile()
{
	if (m_Tile) Destroy(&m_Tile->Owner());
	m_Tile = nullptr;
}

void GameSwapState::OnEnd()
{
	if (Menu().Stage().IsDark()) Menu().Stage().Darken(false);
	RemoveTile();
	MainMenuState::OnEnd();
}

// ---- goodbye ----

void OldGameOutroState::OnBegin()
{
	GameSwapState::OnBegin();
	const eGames* game = Menu().OldGame();
	IsDone = !game;
	if (IsDone) return;
	GameScheduleService::SetGameToRemove(nullptr);
	Menu().Stage().SlideInWheel({this, [this, game]
	{
		ShowTile(*game, Status::LEAVING_SOON);
		Tween::Turn(&m_Tile->Owner(), SadAngle, 0.5f).After(0.4f);
		m_Farewell->SetActive(true);
		AudioManager::Instance().PlaySFX("show/farewell");
		Menu().Host().Talk(*m_OnOldGameDialogueSequence, {this, &OldGameOutroState::HideTile});
	}}, false);
}

void OldGameOutroState::HideTile()
{
	if (!m_Tile) return;
	AudioManager::Instance().PlaySFX("show/glitch");
	m_Farewell->SetActive(false);
	SceneObject* tile = &m_Tile->Owner();
	Tweens::Kill(tile);
	Sequence(tile).Append(Tween::Scale(tile, Axis::Y, 0.02f, 0.12f)).Append(Tween::Scale(tile, Axis::X, 0.01f, 0.12f)).Call([this]
	{
		RemoveTile();
		Tween::Delay(this, PauseAfterwards, [this]
		{
			if (!Menu().NewGame()) Menu().Stage().Wheel().Wake();
			IsDone = true;
		});
	});
}

// ---- hello ----

void NewGameIntroState::OnBegin()
{
	GameSwapState::OnBegin();
	const eGames* game = Menu().NewGame();
	IsDone = !game;
	if (IsDone) return;
	m_FirstDay = Menu().FirstDay();
	GameScheduleService::SetAreNewGamesIncoming(false);
	const Callback<> showShape(this, [this, game]
	{
		ShowTile(*game, Status::COMING_SOON);
		StartShowSequenceDialogue();
	});
	if (Menu().Stage().IsWheelIn()) showShape();
	else Menu().Stage().SlideInWheel(showShape, false);
}

void NewGameIntroState::StartShowSequenceDialogue()
{
	const auto& sequence = m_FirstDay == 2 ? m_FTUXSession2Step1Start : m_FirstDay == 3 ? m_FTUXSession3Step1Start : m_OnNewGameSequenceBegin;
	AudioManager::Instance().PlaySFX("show/drum_roll");
	Menu().Host().Talk(*sequence, {this, [this] { Menu().Host().Talk(*m_OnNewGameShowing, {this, &NewGameIntroState::Reveal}); }});
}

void NewGameIntroState::Reveal()
{
	ShowTile(*Menu().NewGame(), Status::NEW_GAME);
	AudioManager::Instance().PlaySFX("show/tada");
	m_Burst->Need<PopIn>().Return();
	Tween::Delay(m_Tile, TimeToLand, [this] { m_Tile->PlayHint(); });
	Menu().Stage().ThrowConfetti();
	Menu().Host().Celebrate(4);
	Tween::Delay(this, TimeToSeeTheGame, [this] { OnTileShown(); });
}

void NewGameIntroState::OnTileShown()
{
	m_Burst->Need<PopIn>().Leave();
	Menu().Stage().Wheel().SnapToItem(Menu().NewGame()->Value());
	Menu().Stage().Wheel().Wake();
	if (m_FirstDay != 0) Dialogue::DialogueManager::Instance().PlayHostVO(m_FirstDay == 2 ? m_FTUXSession2Step1End : m_FTUXSession3Step1End);
	IsDone = true;
}

}
