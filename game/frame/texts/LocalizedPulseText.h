#pragma once
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Curve.h>

// A word that pops up, stays for a moment and goes: a congratulation, another one each time, which the host says too, or
// whatever a game says.
//
//     m_Congratulation->PulseText();
//     m_Congratulation->PulseText("PERFECT!", 1, "dovadivoz/perfect");
class LocalizedPulseText : public Radaz::UI::Components::Text::LocalizedText
{
public:
	static constexpr float PULSE_TEXT_TIME = 0.75f;

	// Seconds, the path of a sound or nothing, and whom to tell when it has gone.
	void PulseText(float pulseTime = PULSE_TEXT_TIME, const std::string& soundEffect = {}, float soundEffectDelay = 0, Callback<> onPulseDone = {});
	void PulseText(const std::string& text, float pulseTime = PULSE_TEXT_TIME, const std::string& soundEffect = {}, float soundEffectDelay = 0, Callback<> onPulseDone = {});
	void ShowText(float pulseTime, const std::string& soundEffect, float soundEffectDelay); // what it says already
	int GetRandomKeyIndex(); // never the same twice

	// Stays until it is cleared; nothing pops up meanwhile.
	void DisplayPersistantText(const std::string& text);
	void ClearPersistantText(Callback<> onDone = {});

	Color BackgroundColor() const { return ColorOf(m_Background); }
	void SetBackgroundColor(const Color& color) { SetColorOf(m_Background, color); }
	Color BackgroundShadowColor() const { return ColorOf(m_BackgroundShadow); }
	void SetBackgroundShadowColor(const Color& color) { SetColorOf(m_BackgroundShadow, color); }

protected:
	void OnStart() override;
	void OnFrame() override { m_PulseTimer.Update(); }
	virtual void OnUpdatePulseText();
	virtual void ResetColors();
	virtual void PlayVO(); // of the congratulation drawn last

	float Alpha() const { return ColorOf(m_Renderer).a; }

private:
	static Color ColorOf(Renderer* renderer);
	static void SetColorOf(Renderer* renderer, const Color& color);
	static void SetAlphaOf(Renderer* renderer, float alpha) { SetColorOf(renderer, ColorOf(renderer).WithAlpha(alpha)); }
	void Prepare();
	void Write();
	void StopPulse();
	void SetVisible(bool isVisible);
	void FadeTo(float ratio, float strength);

	Curve m_PulseTextColorCurve{Curve::Smooth({{0, 0}, {0.15f, 1}, {0.8f, 1}, {1, 0}})};       // alphas over the pulse's time
	Curve m_PulseBackgroundShadowColorCurve{Curve::Smooth({{0, 0}, {0.2f, 0.5f}, {0.8f, 0.5f}, {1, 0}})};
	Ref<TextMesh> m_DisplayedText; // writes the word in its place, to the same size; none: its own
	Ref<Renderer> m_Background, m_BackgroundShadow, m_Renderer; // the last one is the text's
	Radaz::Utilities::Timer m_PulseTimer{PULSE_TEXT_TIME};
	float m_InitialXScale = 0;
	bool m_IsDisplayingPersistanceText = false;
	Callback<> m_OnPulseDone;
	int m_PreviousKeyIndex = -1;

	FIELDS(m_PulseTextColorCurve, m_PulseBackgroundShadowColorCurve, m_DisplayedText, m_Background, m_BackgroundShadow)
};

namespace RadazTrovapark
{

// The same with the points that it was worth: "+50".
class ScoreLocalizedPulseText : public LocalizedPulseText
{
public:
	void PulseText(int score, float pulseTime, const std::string& soundEffect = {}, float soundEffectDelay = 0, bool playVO = true);
	void PulseText(int score, const std::string& text, float pulseTime, const std::string& soundEffect = {}, float soundEffectDelay = 0, bool playVO = true);
	void SetScore(int score);

protected:
	void OnUpdatePulseText() override;
	void ResetColors() override;
	void PlayVO() override { if (m_PlayVO) LocalizedPulseText::PlayVO(); }

private:
	void SetScoreAlpha(float alpha);

	Ref<TextMesh> m_ScoreText;
	bool m_PlayVO = true;

	FIELDS(m_ScoreText)
};

}
