/*
 * Pops a word up by its width and alpha, or keeps one standing until it is cleared. A pulse sets
 * the text, starts two tweens for the width and a timer, and the timer's updates fade text and
 * backgrounds along the curves until ResetColors hides them and tells the caller. A persistent
 * text uses the same fading without the timer and turns pulses away meanwhile. The score variant
 * hooks into the virtual steps to fade its points along and to decide about the voice.
 */
#include "LocalizedPulseText.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Whims.h>
#include <game/meta/dialogue/DialogueManager.h>

REGISTER(LocalizedPulseText)

using Radaz::Audio::AudioManager;
using Radaz::UI::Components::Text::LocalizedTextUtility;

namespace
{

constexpr std::array CONGRATS_LOCALIZATION_KEYS{"CONGRATULATION_STRING_1", "CONGRATULATION_STRING_2", "CONGRATULATION_STRING_3", "CONGRATULATION_STRING_4",
	"CONGRATULATION_STRING_5"};
constexpr float PersistentTime = 0.375f;

}

Color LocalizedPulseText::ColorOf(Renderer* renderer) { return renderer ? renderer->OwnMaterial()->Color() : Color::Clear; }
void LocalizedPulseText::SetColorOf(Renderer* renderer, const Color& color) { if (renderer) renderer->OwnMaterial()->SetColor(color); }

void LocalizedPulseText::OnStart()
{
	LocalizedText::OnStart();
	Prepare();
}

// Whoever comes first: the start, or a pulse.
void LocalizedPulseText::Prepare()
{
	// The renderer doubles as the mark that this has run, so the handlers are added only once.
	if (m_Renderer) return;
	Initialize();
	if (m_DisplayedText)
	{
		// With a separate mesh its own one only works out text and size, which Write copies at
		// each refresh.
		Mesh().Renderer()->SetEnabled(false);
		OnTextRefreshed.Add(this, &LocalizedPulseText::Write);
		Write();
	}
	m_Renderer = (m_DisplayedText ? *m_DisplayedText : Mesh()).Renderer();
	// Must be read before the first pulse squeezes the width, as every reset goes back to it.
	m_InitialXScale = Owner().LocalScale().x;
	m_PulseTimer.OnUpdate.Add(this, [this] { OnUpdatePulseText(); });
	m_PulseTimer.OnDone.Add(this, [this] { ResetColors(); });
	SetVisible(false);
}

void LocalizedPulseText::Write()
{
	m_DisplayedText->text = Mesh().text;
	m_DisplayedText->characterSize = Mesh().characterSize;
}

int LocalizedPulseText::GetRandomKeyIndex()
{
	// Remembered for PlayVO, which speaks the key drawn last: draw first, then speak.
	return m_PreviousKeyIndex = Whims().Other(m_PreviousKeyIndex, int(CONGRATS_LOCALIZATION_KEYS.size()));
}

void LocalizedPulseText::PulseText(float pulseTime, const std::string& soundEffect, float soundEffectDelay, Callback<> onPulseDone)
{
	PulseText(LocalizedTextUtility::GetLocalizedText(CONGRATS_LOCALIZATION_KEYS[GetRandomKeyIndex()], ""), pulseTime, soundEffect, soundEffectDelay, std::move(onPulseDone));
	PlayVO();
}

void LocalizedPulseText::PlayVO()
{
	using RadazTrovapark::Dialogue::DialogueManager;
	const std::string path = std::string("Voiceovers/") + CONGRATS_LOCALIZATION_KEYS[m_PreviousKeyIndex];
	if (!m_IsDisplayingPersistanceText) DialogueManager::Instance().PlayHostVO(Resources::Load<DialogueManager::VoiceoverResource>(path)); // one of them is only written
}

void LocalizedPulseText::PulseText(const std::string& text, float pulseTime, const std::string& soundEffect, float soundEffectDelay, Callback<> onPulseDone)
{
	// A pulse turned away here never calls its callback.
	if (m_IsDisplayingPersistanceText) return;
	m_OnPulseDone = std::move(onPulseDone);
	UpdateText(text);
	ShowText(pulseTime, soundEffect, soundEffectDelay);
}

void LocalizedPulseText::ShowText(float pulseTime, const std::string& soundEffect, float soundEffectDelay)
{
	if (m_IsDisplayingPersistanceText) return;
	Prepare();
	// Tweens left from an earlier pulse would pull at the same width.
	StopPulse();
	if (!soundEffect.empty()) AudioManager::Instance().PlaySFX(soundEffect, false, soundEffectDelay);
	SetVisible(true);
	const glm::vec3 scale = Owner().LocalScale();
	Owner().SetLocalScale({0.1f, scale.y, scale.z});
	// For a pulse of 1 second the word opens until 0.4, stands, and closes from 0.65 to the end.
	Tween::Scale(&Owner(), Axis::X, m_InitialXScale, 0.4f * pulseTime).Ease(Ease::OutBack);
	Tween::Scale(&Owner(), Axis::X, 0.01f, 0.35f * pulseTime).Ease(Ease::InBack).After(0.65f * pulseTime);
	m_PulseTimer.Start(pulseTime);
	// Sets the alphas for the beginning now instead of leaving the old ones for a frame.
	OnUpdatePulseText();
}

void LocalizedPulseText::StopPulse()
{
	m_PulseTimer.Stop();
	// The width's tweens run on the owner, the fades of a persistent text on this component, so
	// both have to be stopped.
	Tweens::Kill(&Owner());
	Tweens::Kill(this);
}

void LocalizedPulseText::SetVisible(bool isVisible)
{
	for (Renderer* renderer : {m_Background.Get(), m_BackgroundShadow.Get(), m_Renderer.Get()}) if (renderer) renderer->SetEnabled(isVisible);
}

void LocalizedPulseText::FadeTo(float ratio, float strength)
{
	SetAlphaOf(m_Renderer, m_PulseTextColorCurve(ratio) * strength);
	SetAlphaOf(m_Background, m_PulseTextColorCurve(ratio) * strength);
	SetAlphaOf(m_BackgroundShadow, m_PulseBackgroundShadowColorCurve(ratio) * strength);
}

void LocalizedPulseText::OnUpdatePulseText() { FadeTo(m_PulseTimer.Ratio(), 1); }

void LocalizedPulseText::ResetColors()
{
	SetVisible(false);
	FadeTo(0, 0);
	const glm::vec3 scale = Owner().LocalScale();
	Owner().SetLocalScale({m_InitialXScale, scale.y, scale.z});
	// Emptied before it is called: the callback may start another pulse with a callback of its
	// own, which must not be wiped.
	std::exchange(m_OnPulseDone, {})();
}

void LocalizedPulseText::DisplayPersistantText(const std::string& text)
{
	Prepare();
	StopPulse();
	m_IsDisplayingPersistanceText = true;
	// A pulse that was cut off may have left the word narrow.
	Owner().SetLocalScale({m_InitialXScale, Owner().LocalScale().y, Owner().LocalScale().z});
	UpdateText(text);
	SetVisible(true);
	// Ratio 0.5 is the middle of the curves, where a pulse stands still; only the strength
	// changes.
	Tween::Run(this, 0.f, 1.f, PersistentTime, [this](float strength) { FadeTo(0.5f, strength); });
}

void LocalizedPulseText::ClearPersistantText(Callback<> onDone)
{
	StopPulse();
	m_OnPulseDone = std::move(onDone);
	// Pulses are accepted again from here on, even during the fade, which the next one stops.
	m_IsDisplayingPersistanceText = false;
	Tween::Run(this, 1.f, 0.f, PersistentTime, [this](float strength) { FadeTo(0.5f, strength); }).OnComplete(this, [this] { ResetColors(); });
}

namespace RadazTrovapark
{

REGISTER(ScoreLocalizedPulseText)

void ScoreLocalizedPulseText::PulseText(int score, float pulseTime, const std::string& soundEffect, float soundEffectDelay, bool playVO)
{
	// Set first, since the base class calls PlayVO within its PulseText.
	m_PlayVO = playVO;
	SetScore(score);
	LocalizedPulseText::PulseText(pulseTime, soundEffect, soundEffectDelay);
}

void ScoreLocalizedPulseText::PulseText(int score, const std::string& text, float pulseTime, const std::string& soundEffect, float soundEffectDelay, bool playVO)
{
	m_PlayVO = playVO;
	SetScore(score);
	LocalizedPulseText::PulseText(text, pulseTime, soundEffect, soundEffectDelay);
	// A given text has no key, so one is drawn just for the voice.
	GetRandomKeyIndex();
	PlayVO();
}

void ScoreLocalizedPulseText::SetScore(int score) { if (m_ScoreText) m_ScoreText->text = fmt::format("+{}", score); }

void ScoreLocalizedPulseText::SetScoreAlpha(float alpha) { if (m_ScoreText) m_ScoreText->Renderer()->OwnMaterial()->SetAlpha(alpha); }

void ScoreLocalizedPulseText::OnUpdatePulseText()
{
	LocalizedPulseText::OnUpdatePulseText();
	SetScoreAlpha(Alpha());
}

void ScoreLocalizedPulseText::ResetColors()
{
	LocalizedPulseText::ResetColors();
	// The base class fades only its own renderers here, so the points need their own zero.
	SetScoreAlpha(0);
}

}
