#pragma once
#include "VodevIdavGameController.h"
#include <engine/animation/ClipPlayer.h>
#include <game/frame/faces/Onlookers.h>

namespace RadazTrovapark::VodevIdav
{

// Who is round the table: guests that follow the game, the chalk that sneezes at each shot, and the mouse that puts out the lamp.
class Company : public Component
{
public:
	void PutOutLamp();
	void Reset();

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void OnBallFired(VodevIdavBall& ball);
	void HandleEvent(const MergeBallEvent& event);
	void React(std::string_view mood, float seconds);
	void Duck();

	Ref<VodevIdavGameController> m_Game;
	Ref<Onlookers> m_Guests;
	Ref<SceneObject> m_Row;           // of guests, who duck behind the table
	Ref<SceneObject> m_Watched;       // follows the fastest ball, and all look there
	Ref<ClipPlayer> m_Chalk, m_Night;
	Ref<Radaz::Sprites::RadazSprite> m_ChalkPuff;

	bool m_IsNight = false;

	FIELDS(m_Game, m_Guests, m_Row, m_Watched, m_Chalk, m_Night, m_ChalkPuff)
};

}
