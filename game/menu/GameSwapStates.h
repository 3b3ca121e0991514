#pragma once
#include "FakeGameTile.h"
#include "MainMenuContext.h"
#include <Radaz.Patterns/GameEvents/GameEvents.h>
#include <engine/animation/Tween.h>

namespace Radaz::Audio::Voiceovers::Assets { class VoiceoverResource; }

namespace RadazTrovapark::MainMenu
{

// A state in which one game's tile stands alone before the wheel. It comes or goes as the host says so.
class GameSwapState : public MainMenuState
{
public:
	void OnEnd() override;

	void OnHostDialogueShown(Object* sender, const Radaz::Patterns::GameEvents::EventArguments& args);

protected:
	using Lines = std::vector<std::string>; // by their keys or those of their groups

	void BringWheel(const Callback<>& onDone);                                // on which a new game isn't known yet
	FakeGameTile& ShowTile(const eGames& game, TileTag::eGameStatus status, bool isWaiting = false); // once the wheel is there
	void Announce(const Dialogue::DialogueSequence& sequence, const Lines& triggerKeys, const Callback<>& moveTile); // with the last word of such a line, at the latest when he has finished

	Ref<FakeGameTile> m_Tile;

private:
	void OnTileEventTriggered(eTileEvent event);
	void MoveTile();

	Ref<FakeGameTile> m_TileTemplate;
	Ref<SceneObject> m_Burst; // behind the tile

	Lines m_TriggerKeys;
	Callback<> m_MoveTile;
	Tween m_LastWord;

	FIELDS(m_TileTemplate, m_Burst)
	METHODS(OnHostDialogueShown)
};

// A game leaves the wheel: everybody says goodbye, and its tile goes out like an old television.
class OldGameOutroState : public GameSwapState
{
public:
	void OnBegin() override;

private:
	void HideTile();
	Routine GoOn();

	Ref<Dialogue::DialogueSequence> m_OnOldGameDialogueSequence;
	Lines m_HideTileTriggerKeys;
	Ref<SceneObject> m_Farewell; // round its tile

	FIELDS(m_OnOldGameDialogueSequence, m_HideTileTriggerKeys, m_Farewell)
};

// A new game comes: first only its shape can be seen.
class NewGameIntroState : public GameSwapState
{
public:
	void OnBegin() override;

private:
	void ShowShape();
	void TellOfNewGame();
	void Reveal();
	void OnTileShown();

	Ref<Dialogue::DialogueSequence> m_FTUXSession2Step1Start, m_FTUXSession3Step1Start, m_OnNewGameSequenceBegin; // on the second day, the third, and later
	Ref<Dialogue::DialogueSequence> m_OnNewGameShowing;
	Lines m_ShowTileTriggerKeys;
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_FTUXSession2Step1End, m_FTUXSession3Step1End;

	FIELDS(m_FTUXSession2Step1Start, m_FTUXSession3Step1Start, m_OnNewGameSequenceBegin, m_OnNewGameShowing, m_ShowTileTriggerKeys, m_FTUXSession2Step1End, m_FTUXSession3Step1End)
};

}
