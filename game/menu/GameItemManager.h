#pragma once
#include "OpenTile.h"
#include "WheelDrum.h"
#include <game/meta/dialogue/DialogueSequence.h>

namespace RadazTrovapark::MainMenu
{

class GameScrollController;

// What the wheel's movement does to everything round it: the tile in the middle opens when it rests, the clickers tick, PLAY
// comes up, and after a while the game shows that it wants to be played.
class GameItemManager : public Component
{
public:
	static constexpr float SELECTED_BOUNCE_CD = 5; // seconds

	void OnWheelMoveBegin();
	void OnWheelGrabbed(); // the player turns it
	void OnWheelReachedCenter(bool isForwards); // another tile is in the middle
	void OnWheelWillStopAt(const GameScrollItem& item) { m_OpenTile->Prepare(item.Game()); }
	void OnWheelStopped(bool isOpenAlready = false);
	void OnTouchBegan() { m_CurrentBounceTime = m_Stillness = 0; }
	void OnLaunch(float seconds);
	void CloseImmediate();
	void PlayHint();
	void EnableTouch(bool isEnabled);

protected:
	void OnStart() override;
	void OnFrame() override;

private:
	void ShowPlayButton(bool isShown);
	void OnTileTapped();
	void SayGoodbye();

	Ref<GameScrollController> m_Wheel;
	Ref<OpenTile> m_OpenTile;
	Ref<WheelDrum> m_Drum;
	Ref<Radaz::UI::Components::UIButton> m_PlayButton;
	Ref<SceneObject> m_SpinLights;
	Ref<Dialogue::DialogueSequence> m_LastChanceDialogue, m_ComingSoonSequence;
	float m_HintTime = 4;

	Ref<GameScrollItem> m_OpenItem; // whose place on the wheel is empty
	bool m_IsResting = false;
	bool m_IsPlayShown = false;
	bool m_GivesHints = false; // a new player turns the wheel first, or is told to play
	float m_Stillness = 0, m_CurrentBounceTime = 0;

	FIELDS(m_Wheel, m_OpenTile, m_Drum, m_PlayButton, m_SpinLights, m_LastChanceDialogue, m_ComingSoonSequence, m_HintTime)
};

}
