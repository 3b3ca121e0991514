#pragma once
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
	void ShowTile(const eGames& game, TileTag::eGameStatus status); // once the wheel is there
	void RemoveTile();

	Ref<OpenTile> m_TileTemplate, m_Tile;

	FIELDS(m_TileTemplate)
};

// A game leaves the wheel: everybody says goodbye, and its tile goes out like an old television.
class OldGameOutroState : public GameSwapState
{
public:
	void OnBegin() override;

private:
	void HideTile();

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
	void StartShowSequenceDialogue();
	void Reveal();
	void OnTileShown();

	Ref<Dialogue::DialogueSequence> m_FTUXSession2Step1Start, m_FTUXSession3Step1Start, m_OnNewGameSequenceBegin; // on the second day, the third, and later
	Ref<Dialogue::DialogueSequence> m_OnNewGameShowing;
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_FTUXSession2Step1End, m_FTUXSession3Step1End;
	Ref<SceneObject> m_Burst; // behind the game's tile
	int m_FirstDay = 0; // 2 or 3

	FIELDS(m_Burst, m_FTUXSession2Step1Start, m_FTUXSession3Step1Start, m_OnNewGameSequenceBegin, m_OnNewGameShowing, m_FTUXSession2Step1End, m_FTUXSession3Step1End)
};

}
