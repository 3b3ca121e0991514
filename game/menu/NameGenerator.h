#pragma once
#include "SlotMachineWord.h"
#include "UserNameUI.h"
#include <Radaz.Animations/RadazAnimator.h>
#include <engine/core/Claims.h>
#include <game/frame/effects/ButtonGlitch.h>

namespace Radaz::Audio::Voiceovers::Assets { class VoiceoverResource; }

namespace RadazTrovapark::MainMenu
{

// The machine that makes the player's name of three words: a frog that chews them and sticks out its tongue with the name on it.
class NameGenerator : public Component
{
public:
	static constexpr float IDLE_TIME = 5; // seconds until the lever nods and the button glitches

	void Initialize(const Callback<>& confirmButtonResponse); // called once the name has been saved
	void GenerateNewName();
	void Hide(const Callback<>& onHidden);

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void Arrange(); // for the shape of the window
	void OnConfirmButtonFired();
	void OnInteracted();
	void OnWordShifted() { PlaySelectionFrame(m_WordChangeAnimation); }
	void PlaySelectionFrame(const std::string& animation);
	void SetSelectionFrameToIdle(const std::string& lastAnimation);
	void ShowTongue(bool isOut);
	void LookAt(float height);

	std::vector<Ref<SlotMachineWord>> m_Words;
	Ref<SceneObject> m_Machine, m_Tongue, m_Lever;
	std::vector<Ref<SceneObject>> m_Pupils;
	Ref<UserNameUI> m_NameDisplay;
	Ref<Radaz::UI::Components::UIButton> m_RandomizeButton;
	Ref<ButtonGlitch> m_ConfirmButton;
	Ref<Radaz::Audio::Voiceovers::Assets::VoiceoverResource> m_NameChosenVO;
	Ref<Radaz::Animations::RadazAnimator> m_SelectionFrameAnimation; // round the words; may be missing
	std::string m_IdleAnimation, m_WordChangeAnimation, m_ConfirmAnimation; // of it

	Callback<> m_OnConfirmed;
	bool m_IsSpinning = false, m_RandomizerUsed = false, m_IsConfirmed = false;
	float m_Stillness = 0;
	Claim m_TouchesOff; // while the lever's spin goes on, and once the name has been chosen

	FIELDS(m_Words, m_Machine, m_Tongue, m_Lever, m_Pupils, m_NameDisplay, m_RandomizeButton, m_ConfirmButton, m_NameChosenVO, m_SelectionFrameAnimation, m_IdleAnimation,
		m_WordChangeAnimation, m_ConfirmAnimation)
};

}
