#pragma once
#include "FakeGameTile.h"
#include "MainMenuContext.h"

namespace Radaz::Audio::Voiceovers::Assets { class VoiceoverResource; }

namespace RadazTrovapark::MainMenu
{

// A state in which one game's tile stands alone before the wheel.
class GameSwapState : public MainMenuState
{
public:
	void OnEnd() override;

protected:
	void BringWheel(const Callback<>& onDone);                                // on which a new game isn't known yet
	FakeGameTile& ShowTile(const eGames& game, TileTag::eGameStatus status); // once the wheel is there

	Ref<FakeGameTile> m_Tile;

private:
	void OnTileEventTriggered(eTileEvent event);

	Ref<FakeGameTile> m_TileTemplate;
	Ref<SceneObject> m_Burst; // behind the tile

	FIELDS(m_TileTemplate, m_Burst)
};

// A game leaves the wheel: everybody says goodbye, and its tile goes out like an old television.
class OldGameOutroState : public GameSwapState
{
public:
	void OnBegin() override;

private:
	void HideTile();
	void OnTileHidden();

	Ref<Dialogue::DialogueSequence> m_OnOldGameDialogueSequence;
	Ref<SceneObject> m_Farewell; // round its tile

	FIELDS(m_OnOldGameDialogueSequence, m_Farewell)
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
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_FTUXSession2Step1End, m_FTUXSession3Step1End;

	FIELDS(m_FTUXSession2Step1Start, m_FTUXSession3Step1Start, m_OnNewGameSequenceBegin, m_OnNewGameShowing, m_FTUXSession2Step1End, m_FTUXSession3Step1End)
};

}
