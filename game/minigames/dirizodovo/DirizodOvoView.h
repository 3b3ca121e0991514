#pragma once
#include "ClosingSequence.h"
#include "Diner.h"
#include <engine/core/Claims.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::DirizodOvo
{

// Burger Flip: a cow drops what a burger is made of onto a pan, and one throws it onto the bun.
class DirizodOvoView : public CustomCameraView
{
public:
	static constexpr const char* CAMERA_TAG = "DirizodOvoCamera";

	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewClosed() override;
	std::string CameraTag() const override { return CAMERA_TAG; }
	const eGames* GameKey() const override { return &eGames::ZAZU_RAZAR; }
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState::BUTTON_DOWN_TO_START; }
	float GetGameOverSequenceStartDelay() const override { return 0; } // the closing sequence has been seen
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

protected:
	void OnFrame() override; // whoever doesn't know it sees a hand: at the cow, then at the pan

private:
	void OnGameLost();
	void HideHints();

	Ref<PattyManager> m_PattyManager;
	Ref<FlipperController> m_Flipper;
	Ref<ClosingSequence> m_ClosingSequence;
	Ref<Diner> m_Diner;
	Ref<Hints::TapHint> m_CallHint, m_LetGoHint, m_ThrowHint;

	Claim m_Units;
	bool m_IsLearning = false;
	float m_WaitsFor = 0;           // seconds in which nobody has called the next patty

	FIELDS(m_PattyManager, m_Flipper, m_ClosingSequence, m_Diner, m_CallHint, m_LetGoHint, m_ThrowHint)
};

}
