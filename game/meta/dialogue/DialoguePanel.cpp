#include "DialoguePanel.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Configurations/ConfigurationManager.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <game/frame/events/GameEvent.h>
#include <game/host/HostManager.h>

namespace RadazTrovapark::Dialogue
{

REGISTER(DialoguePanel)

using Host::HostManager;
using Radaz::Audio::AudioManager;
using Radaz::Audio::Voiceovers::VoiceoverManager;
using Radaz::Audio::Voiceovers::VoiceoverResource;
using Radaz::Configurations::ConfigurationManager;
using Radaz::Patterns::GameEvents::GameEvents;
using Radaz::UI::Components::UIButton;

namespace
{

constexpr const char* ENABLE_DIALOGUE_VOS = "EnableDialogueVOs";
constexpr float ArrowDelayTime = 0.5f;
constexpr float AlphaFadeTime = 0.5f;
constexpr float UnrecordedLineTime = 3; // for which he moves his mouth all the same

}

void DialoguePanel::OnWake()
{
	for (const TextBox& box : m_TextBoxes)
	{
		box.m_Bubble->SetActive(false);
		if (box.m_NextArrow) box.m_NextArrow->Need<UIButton>().ButtonFiredResponse.Add(this, &DialoguePanel::ShowNextText); // however long it is pressed
	}
	ToggleFullscreenButton(false);
	m_FullscreenButton->ButtonFiredResponse.Add(this, &DialoguePanel::OnTap);
	m_PostVODelayTimer.OnDone.Add(this, &DialoguePanel::GoToNextText);
	// No check for a missing arrow is needed here, because OnScrollingTextDone starts this timer
	// only for a box that has one.
	m_NextArrowTimer.OnDone.Add([this] { m_CurrentTextBox->m_NextArrow->SetActive(true); });
}

void DialoguePanel::OnFrame()
{
	// Counts down while the line is being written, so that ShowNextText can add just the rest of
	// the voice to its delay.
	m_SpeaksFor = std::max(m_SpeaksFor - Time::Frame(), 0.f);
	if (m_ScrollingTextEffect) m_ScrollingTextEffect->UpdateText();
	m_PostVODelayTimer.Update();
	m_NextArrowTimer.Update();
}

// ---- the bubble ----

void DialoguePanel::Show(const DialogueSequence& sequence, bool showHost, Callback<> onAllKeysShown, Callback<> onShown)
{
	if (m_State != eState::HIDDEN) return;
	m_OnAllKeysShown = std::move(onAllKeysShown);
	// Kept by address, not copied: IsSaying compares it, and OnHidden still reads it, so the
	// sequence has to live until the bubble is gone.
	m_DialogueSequence = &sequence;
	// Before all that follows, since the anchor, the bubble, the text and the overlay are those of
	// the chosen box.
	SetTextBox(sequence);
	if (showHost) HostManager::Show(m_CurrentTextBox->m_HostAnchor->Position(), m_CurrentTextBox->m_HostScale);
	// The state is still HIDDEN here, so the Hide that this brings about reports back at once and
	// leaves the host standing.
	if (sequence.Length() == 0) return std::exchange(m_OnAllKeysShown, {})(); // he only comes on stage
	m_OnShown = std::move(onShown);
	m_State = eState::SHOWING;
	AudioManager::Instance().PlaySFX(m_HostShowSFX);
	SceneObject& bubble = *m_CurrentTextBox->m_Bubble;
	bubble.SetActive(true);
	if (m_CurrentTextBox->m_NextArrow) m_CurrentTextBox->m_NextArrow->SetActive(false);
	m_CurrentTextBox->m_Text->Need<TextMesh>().text.clear();
	Darken(m_CurrentTextBox->m_FinalAlpha, AlphaFadeTime);
	const bool isBig = m_CurrentTextBox->m_Type == eTextBoxType::BIG;
	// A big bubble grows from nothing in half a second, a little too large at first. A small one
	// is there at once, and its scale has to be set because the last hiding shrank it to 0.
	bubble.SetLocalScale(isBig ? 0 : 1);
	if (!isBig) return OnShown();
	Sequence(&bubble).Append(Tween::Scale(&bubble, 1.1f, 0.3f).Ease(Ease::InOutQuad)).Append(Tween::Scale(&bubble, 0.95f, 0.1f).Ease(Ease::InOutQuad))
		.Append(Tween::Scale(&bubble, 1, 0.1f).Ease(Ease::InOutQuad)).Call([this] { OnShown(); });
}

void DialoguePanel::OnShown()
{
	// Before StartLine: a small bubble whose line has no text comes to ShowNextText within that
	// call, and there any state but SHOWN is turned away.
	m_State = eState::SHOWN;
	ToggleFullscreenButton(m_CurrentTextBox->m_Type == eTextBoxType::BIG);
	StartLine(0);
	std::exchange(m_OnShown, {})();
}

void DialoguePanel::SetTextBox(const DialogueSequence& sequence)
{
	const auto fits = [&](const TextBox& box) { return box.m_Type == sequence.TextBoxType() && box.m_HostPosition == sequence.HostPosition(); };
	const auto found = std::ranges::find_if(m_TextBoxes, fits);
	// Without a box for this type and position the first one serves, so m_TextBoxes must not be
	// empty.
	m_CurrentTextBox = found == m_TextBoxes.end() ? &m_TextBoxes.front() : &*found;
}

void DialoguePanel::Darken(float alpha, float seconds)
{
	const auto& overlay = m_CurrentTextBox->m_BGOverlay;
	if (!overlay) return;
	// An unfinished fade to 0 would otherwise end later and switch the overlay off behind a new
	// bubble.
	Tweens::Kill(overlay->OwnMaterial());
	overlay->Owner().SetActive(true);
	Tween::Alpha(overlay->OwnMaterial(), alpha, seconds).OnComplete(this, [overlay, alpha] { overlay->Owner().SetActive(alpha > 0); });
}

void DialoguePanel::Hide(Callback<> onHidden, bool immediate)
{
	m_PostVODelayTimer.Stop();
	m_NextArrowTimer.Stop();
	ToggleFullscreenButton(false);
	// Nothing is there to fade, but the caller is told all the same.
	if (m_State == eState::HIDDEN) return onHidden();
	// Called again during the fade, it first tells the one who has been waiting, since m_OnHidden
	// has room for one callback only. The voice is stopped just by the first call, so one that
	// PlayVO has started since then goes on.
	if (m_State == eState::HIDING) std::exchange(m_OnHidden, {})();
	else VoiceoverManager::Instance().Stop();
	m_OnHidden = std::move(onHidden);
	m_State = eState::HIDING;
	m_ScrollingTextEffect.reset();
	SceneObject& bubble = *m_CurrentTextBox->m_Bubble;
	// The opening sequence may still be running, and its last step would set the state back to
	// SHOWN.
	Tweens::Kill(&bubble);
	Darken(0, immediate ? 0 : AlphaFadeTime);
	if (immediate) return OnHidden(true);
	AudioManager::Instance().PlaySFX(m_HostHideSFX);
	Sequence(&bubble).Append(Tween::Scale(&bubble, 0.95f, 0.1f).Ease(Ease::InOutQuad)).Append(Tween::Scale(&bubble, 1.1f, 0.1f).Ease(Ease::InOutQuad))
		.Append(Tween::Scale(&bubble, 0, 0.3f).Ease(Ease::InOutQuad)).Call([this] { OnHidden(false); });
}

void DialoguePanel::EndHiding()
{
	if (m_State != eState::HIDING) return;
	// Otherwise the sequence would reach its own end later and call OnHidden a second time,
	// perhaps for the next bubble.
	Tweens::Kill(m_CurrentTextBox->m_Bubble);
	OnHidden(false);
}

void DialoguePanel::OnHidden(bool immediate)
{
	// Set before m_OnHidden is called at the very end, because that callback may ask for the next
	// talk, and Show refuses unless the state is HIDDEN.
	m_State = eState::HIDDEN;
	m_CurrentTextBox->m_Bubble->SetActive(false);
	// Immediate hiding takes the host away even if the sequence would let him stay.
	if (immediate || m_DialogueSequence->HideHostOnDone()) HostManager::Hide(immediate);
	else if (m_DefaultDialogueSequence) HostManager::PlayHostAnimation(m_DefaultDialogueSequence->Draw(0).m_FaceAnimation);
	std::exchange(m_OnHidden, {})();
}

// ---- the lines ----

void DialoguePanel::StartLine(size_t line)
{
	m_CurrentKeyIndex = line;
	// Drawn once and kept, because another Draw could bring another alternative; the event at the
	// end of the line has to name the same key as the one at its start.
	m_CurrentKeys = m_DialogueSequence->Draw(line);
	m_SpeaksFor = Speak(m_CurrentKeys);
	GameEvents::Fire(GameEvent::OnHostDialogueShown, this, {m_CurrentKeys.m_LocalizedKey, m_SpeaksFor});
	Write(m_CurrentKeys.m_LocalizedKey);
}

float DialoguePanel::Speak(const DialogueSequence::Keys& keys)
{
	const bool hasVoice = !keys.m_VOKey.empty() && ConfigurationManager::Instance().GetBoolValue(ENABLE_DIALOGUE_VOS, true);
	VoiceoverManager::Instance().Stop(); // whoever can't read yet shall hear what belongs to the bubble
	auto* voice = hasVoice ? Resources::Load<VoiceoverResource>("Voiceovers/" + keys.m_VOKey) : nullptr;
	// A recording gives its own length. A voice key without one, or with voices switched off by
	// the configuration, gives 3 seconds, and no key at all gives 0.
	const float seconds = voice ? voice->PlaybackDuration() : keys.m_VOKey.empty() ? 0 : UnrecordedLineTime;
	if (voice) VoiceoverManager::Instance().Play(voice, {}, m_HostAudioSource);
	if (!voice) HostManager::PlayHostAnimation(keys.m_FaceAnimation, nullptr, seconds);
	else MoveMouth(keys.m_FaceAnimation, *voice);
	return seconds;
}

// With voices switched off he mimes the line.
void DialoguePanel::MoveMouth(Host::eHostEmotion emotion, VoiceoverResource& voice)
{
	if (VoiceoverManager::Instance().IsEnabled) HostManager::PlayHostAnimation(emotion, m_HostAudioSource);
	else HostManager::PlayHostAnimation(emotion, nullptr, voice.PlaybackDuration());
}

void DialoguePanel::Write(const std::string& localizedKey)
{
	auto& text = *m_CurrentTextBox->m_Text;
	text.SetEnabled(true);
	text.UpdateText(Radaz::UI::Components::Text::LocalizedTextUtility::GetLocalizedText(localizedKey, ""));
	text.SetEnabled(false); // it fits the whole text; what has been written so far would have room for larger letters
	text.Need<TextMesh>().text = text.CurrentText(); // which has been taken out of the bubble, should he say the same again
	const float height = text.Need<TextMesh>().MeshBounds().Size().y;
	text.Owner().SetLocalPosition({text.Owner().LocalPosition().x, height / 2, 0}); // in the middle once all of it stands there
	m_ScrollingTextEffect.emplace(ScrollingTextEffect::Parameters{.m_Text = text.CurrentText(), .m_TextMesh = &text.Need<TextMesh>(),
		.m_OnDone = {this, &DialoguePanel::OnScrollingTextDone}});
	m_ScrollingTextEffect->ShowText();
	if (!m_ScrollingTextEffect->IsScrolling()) OnScrollingTextDone(); // there is nothing to write
}

void DialoguePanel::OnScrollingTextDone()
{
	// A small bubble has nothing to wait for and goes on by itself; a big one shows its arrow half
	// a second later.
	if (m_CurrentTextBox->m_Type == eTextBoxType::SMALL) ShowNextText();
	else if (m_CurrentTextBox->m_NextArrow) m_NextArrowTimer.Start(ArrowDelayTime);
}

void DialoguePanel::OnTap()
{
	const Touch* finger = Touches::Pointer();
	// Without a finger, as the pointer may be missing, it counts as a tap.
	if (!finger || !finger->isThumb) ShowNextText(); // one that holds the device has read nothing
}

void DialoguePanel::ShowNextText()
{
	// During the delay the line is already over: another tap would report its end again and start
	// the timer afresh.
	if (m_State != eState::SHOWN || m_PostVODelayTimer.IsStarted()) return;
	// The first tap completes the text, and only the next one leads on.
	if (m_ScrollingTextEffect->IsScrolling()) return m_ScrollingTextEffect->Skip(true);
	GameEvents::Fire(GameEvent::OnHostDialogueHidden, this, {m_CurrentKeys.m_LocalizedKey});
	const float delay = m_DialogueSequence->GetPostVODelay(m_CurrentKeyIndex);
	// With a delay of 3 and 2.5 seconds of voice left, the next line comes after 5.5 seconds. A
	// delay of 0 doesn't wait for the voice, which Speak then cuts off.
	if (delay > 0) m_PostVODelayTimer.Start(delay + m_SpeaksFor); // also without a sound: whoever has switched voices off reads it
	else GoToNextText();
}

void DialoguePanel::GoToNextText()
{
	// ShowNextText turns everything away while this timer counts as started, so it is cleared
	// before the next line.
	m_PostVODelayTimer.Reset();
	m_NextArrowTimer.Stop();
	if (m_CurrentTextBox->m_NextArrow) m_CurrentTextBox->m_NextArrow->SetActive(false);
	if (m_CurrentKeyIndex + 1 < m_DialogueSequence->Length()) return StartLine(m_CurrentKeyIndex + 1);
	std::exchange(m_OnAllKeysShown, {})();
}

void DialoguePanel::PlayVO(VoiceoverResource& vo, Callback<VoiceoverResource*> onEnd)
{
	// The mouth starts to move when the voice does, not when it is asked for. Neither the bubble
	// nor the state is touched.
	VoiceoverManager::Instance().Play(&vo, {.OnStart = {this, [this](VoiceoverResource* voice) { MoveMouth(Host::eHostEmotion::MISCHIEVOUS, *voice); }},
		.OnEnd = std::move(onEnd)}, m_HostAudioSource);
}

}
