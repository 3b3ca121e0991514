#pragma once
#include "DialogueSequence.h"
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.UI.Components.Text/BoundedText.h>
#include <Radaz.UI.Components/UIButton.h>
#include <game/frame/effects/ScrollingTextEffect.h>

namespace RadazTrovapark::Dialogue
{

// The speech bubbles. DialogueManager runs them.
class DialoguePanel : public Component
{
public:
	enum class eState { SHOWING, SHOWN, HIDING, HIDDEN };

	void Show(const DialogueSequence& sequence, bool showHost, Callback<> onAllKeysShown, Callback<> onShown);
	void Hide(Callback<> onHidden, bool immediate);
	void EndHiding(); // now, if he is at it
	void ShowNextText(); // the rest of this line, or the next one
	void PlayVO(Radaz::Audio::Voiceovers::VoiceoverResource& vo, Callback<Radaz::Audio::Voiceovers::VoiceoverResource*> onEnd = {});
	void ToggleFullscreenButton(bool toggle) { m_FullscreenButton->Owner().SetActive(toggle); }
	eState State() const { return m_State; }
	bool IsSaying(const DialogueSequence& sequence) const { return m_State == eState::SHOWN && m_DialogueSequence == &sequence; }

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	struct TextBox
	{
		eTextBoxType m_Type = eTextBoxType::BIG;
		eHostPosition m_HostPosition = eHostPosition::CENTER_LEFT;
		Ref<SceneObject> m_Bubble;
		Ref<Radaz::UI::Components::Text::BoundedText> m_Text;
		Ref<SceneObject> m_NextArrow; // that a tap is awaited; may be missing
		Ref<MeshRenderer> m_BGOverlay; // darkens what lies behind; may be missing
		float m_FinalAlpha = 1;        // of it
		Ref<SceneObject> m_HostAnchor;
		float m_HostScale = 1;

		FIELDS(m_Type, m_HostPosition, m_Bubble, m_Text, m_NextArrow, m_BGOverlay, m_FinalAlpha, m_HostAnchor, m_HostScale)
	};

	void OnTap();
	void SetTextBox(const DialogueSequence& sequence);
	void Darken(float alpha, float seconds);
	void OnShown();
	void StartLine(size_t line);
	float Speak(const DialogueSequence::Keys& keys); // for so many seconds
	void MoveMouth(Host::eHostEmotion emotion, Radaz::Audio::Voiceovers::VoiceoverResource& voice);
	void Write(const std::string& localizedKey);
	void OnScrollingTextDone();
	void GoToNextText();
	void OnHidden(bool immediate);

	std::vector<TextBox> m_TextBoxes;
	Ref<Radaz::UI::Components::UIButton> m_FullscreenButton;
	Ref<AudioSource> m_HostAudioSource;
	Ref<AudioClip> m_HostShowSFX, m_HostHideSFX;
	Ref<DialogueSequence> m_DefaultDialogueSequence; // has the face of its first line when he stays after a talk

	Ref<const DialogueSequence> m_DialogueSequence;
	const TextBox* m_CurrentTextBox = nullptr;
	std::optional<ScrollingTextEffect> m_ScrollingTextEffect;
	Radaz::Utilities::Timer m_PostVODelayTimer, m_NextArrowTimer;
	float m_SpeaksFor = 0; // seconds that are left of the line
	size_t m_CurrentKeyIndex = 0;
	DialogueSequence::Keys m_CurrentKeys;
	eState m_State = eState::HIDDEN;
	Callback<> m_OnShown, m_OnHidden, m_OnAllKeysShown;

	FIELDS(m_TextBoxes, m_FullscreenButton, m_HostAudioSource, m_HostShowSFX, m_HostHideSFX, m_DefaultDialogueSequence)
};

}
