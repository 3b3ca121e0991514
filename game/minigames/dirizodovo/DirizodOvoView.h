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
	float GetGameOverSequenceStartDelay() const override { return 0; } // the closing sequence has been seen
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

private:
	void OnGameLost();

	Ref<PattyManager> m_PattyManager;
	Ref<ClosingSequence> m_ClosingSequence;
	Ref<Diner> m_Diner;
	Ref<Hints::TapHint> m_Hint;

	Ref<ZazuRazarConfigurationValues> m_Config;
	Claim m_Units;

	FIELDS(m_PattyManager, m_ClosingSequence, m_Diner, m_Hint)
};

}
