#pragma once
#include "ViralLevelController.h"
#include "Washing.h"
#include <Radaz.UI.Components.Text/BoundedText.h>
#include <game/frame/cameras/FollowCamera.h>
#include <game/frame/gains/Gain.h>
#include <game/frame/hints/TapHint.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::Rudaz
{

// Germ Swarm: one germ swims through a drop of water, gathers others, and leads them past all who are after them.
class ViralView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::VIRAL; }
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState::BUTTON_DOWN_TO_START; }
	float GetGameOverSequenceStartDelay() const override { return 0; } // it has shown how the last germ fares
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

private:
	void EndHint();
	void OnVirusJoined(ViralAlliedUnit& virus);
	void OnVirusLost(ViralAlliedUnit& virus);
	void OnLastVirusLost(ViralAlliedUnit& virus);

	Ref<ViralFlockController> m_FlockController;
	Ref<ViralLevelController> m_LevelController;
	Ref<Washing> m_Washing;
	Ref<Gain> m_Gain;
	Ref<ViralInput> m_Inputs;
	Ref<FollowCamera> m_Camera;
	Ref<Radaz::UI::Components::Text::BoundedText> m_UnlockVirusCounter; // of the skins
	Ref<Hints::TapHint> m_Hint; // for who hasn't steered yet

	ViralProgression m_Progression;
	Tween m_HintDelay;

	FIELDS(m_FlockController, m_LevelController, m_Washing, m_Gain, m_Inputs, m_Camera, m_UnlockVirusCounter, m_Hint)
};

}
