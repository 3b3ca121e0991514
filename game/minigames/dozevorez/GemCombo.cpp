/*
 * Counts the gems collected in a row, and turns the count into points and a text near the fish.
 * Each Collect starts the timer again, and when it runs out, Reset sets the count to zero, shrinks
 * the text and ends the celebration.
 */
#include "GemCombo.h"
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DozevOrez
{

REGISTER(GemCombo)

namespace
{

constexpr int GEM_BASE_POINTS = 25;
constexpr float COMBO_TEXT_PULSE_TIME = 0.25f;
constexpr float COMBO_TEXT_RESET_TIME = 1;
constexpr int LongCombo = 3;

constexpr float BehindTail = 150, AboveTail = 110; // it hides nothing that comes
constexpr float HighestText = 370;  // the score stands over it
constexpr float FollowsFish = 8;     // how fast
constexpr float TextLeaves = 0.15f; // seconds

}

void GemCombo::OnWake()
{
	m_ComboText = &Need<LocalizedTextShadow>();
	m_ComboTimer.OnDone.Add(this, &GemCombo::Reset);
}

int GemCombo::Collect(SceneObject& fish)
{
	m_Fish = &fish;
	// Counted up before it multiplies: the first gem gives 25, the second 50, the third 75.
	const int points = GEM_BASE_POINTS * ++m_CurrentGemBonus;
	m_ComboText->UpdateText(fmt::format("+{}", points));
	PulseComboText();
	m_ComboTimer.Start(COMBO_TEXT_RESET_TIME);
	// Equal and not greater, so that a longer combo does not start the celebration again with
	// every gem.
	if (m_CurrentGemBonus == LongCombo)
	{
		m_Host->SetTrigger("Excited");
		m_Sparkles->Play();
		m_Spotlight->Return();
	}
	return points;
}

void GemCombo::PulseComboText()
{
	SceneObject& text = m_ComboText->Owner();
	// Reset may still be shrinking the text, and would empty it at the end although it now shows
	// new points.
	Tweens::Kill(&text);
	const glm::vec3 fish = m_Fish->Position();
	text.SetPosition({fish.x - BehindTail, TextHeight(), fish.z - 1});
	text.SetLocalScale(1);
	Tween::PunchScale(&text, glm::vec3(0.5f), COMBO_TEXT_PULSE_TIME, 1);
}

// With the fish at 300 the text stands at 370, not at 410.
float GemCombo::TextHeight() const { return std::min(m_Fish->Position().y + AboveTail, HighestText); }

void GemCombo::OnFrame()
{
	// Before the first gem there is no fish to follow, and TextHeight would reach through an empty
	// reference.
	if (m_CurrentGemBonus == 0) return;
	const glm::vec3 place = Owner().Position();
	Owner().SetPosition({place.x, Blend(place.y, TextHeight(), FollowsFish * Time::Frame()), place.z});
}

void GemCombo::Reset()
{
	m_CurrentGemBonus = 0;
	Tween::Scale(&m_ComboText->Owner(), 0.01f, TextLeaves).Ease(Ease::InBack).OnComplete(this, [this] { m_ComboText->UpdateText(""); });
	m_Host->SetTrigger("Neutral");
	m_Sparkles->Stop();
	m_Spotlight->Leave();
}

}
