/*
 * Holds the parts of the hoop game together and gives the frame what it needs to load, start, stop
 * and reset a round. Physics steps drive the fruits and the clock, while frames only move the
 * hint. The private handlers answer events from the buttons' hoop, the fruits and the clock. All
 * references are named in FIELDS, and a new one belongs there too.
 */
#pragma once
#include "CatchEffects.h"
#include "Finale.h"
#include "GameOverController.h"
#include "HypeCalloutController.h"
#include "NoTouchMoveUIButton.h"
#include <Radaz.Audio.Voiceovers/Assets/VoiceoverResource.h>
#include <engine/animation/ClipPlayer.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gains/Gain.h>
#include <game/frame/hints/TapHint.h>
#include <game/frame/stage/Audience.h>
#include <game/frame/stage/Daylight.h>

namespace RadazTrovapark::DizuZidid
{

// Fruit Hoops: two thumbs keep a flying hoop in the air, to catch fruits with it, against the clock.
class DizuZididView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::DARURUDUZ_UZUVOZ; }
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState::BUTTON_FIRE_TO_START_NO_BLOCKER; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

protected:
	void OnPhysicsStep() override;
	void OnFrame() override;

private:
	// The argument goes unused: the values are read from the configuration class, so the same
	// method serves the first load and each update.
	void ApplyValues(Radaz::Configurations::DynamicConfiguration&);
	void OnFruitCaught(eFruitType type, glm::vec3 place);
	// Comes on top of OnFruitCaught, at its end, not in its place.
	void OnGoldenFruitCaught();
	void OnLastTick();
	void OnEnd(bool hasFallen);
	// Hands the callback on to the finale, so it isn't called before the last flight is over.
	void FlyOn(Callback<> end);

	Ref<NoTouchMoveUIButton> m_LeftButton, m_RightButton;
	Ref<Hoop> m_Hoop;
	Ref<FruitPositionController> m_FruitPositionController;
	Ref<GameOverController> m_GameOverController;
	Ref<HypeCalloutController> m_HypeCalloutController;
	Ref<CatchEffects> m_CatchEffects;
	// Also carries the watch over the last flight, so killing its tweens ends that too.
	Ref<Finale> m_Finale;
	Ref<Daylight> m_Daylight;
	Ref<Gain> m_AddedPointsText, m_GoldenAddedPointsText;
	Ref<Audience> m_Fans;
	Ref<Arms> m_FanArms;
	Ref<Onlookers> m_Onlookers;
	Ref<Animator> m_Host; // in his balloon
	Ref<Hints::TapHint> m_TapHint;
	Ref<ClipPlayer> m_HintHand;
	Ref<AudioClip> m_GameOverJingle;
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_BonusTimeVO;

	FIELDS(m_LeftButton, m_RightButton, m_Hoop, m_FruitPositionController, m_GameOverController, m_HypeCalloutController, m_CatchEffects, m_Finale, m_Daylight, m_AddedPointsText,
		m_GoldenAddedPointsText, m_Fans, m_FanArms, m_Onlookers, m_Host, m_TapHint, m_HintHand, m_GameOverJingle, m_BonusTimeVO)
};

}
