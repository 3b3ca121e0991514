#include "GemCombo.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DozevOrez
{

REGISTER(GemCombo)

namespace
{

constexpr int GEM_BASE_POINTS = 25;
constexpr float COMBO_TEXT_PULSE_TIME = 0.25f;
constexpr float COMBO_TEXT_RESET_TIME = 1;
constexpr int LongCombo = 3;

constexpr glm::vec3 AboveFish{70, 230, -1}, BelowFish{70, -190, -1};
constexpr float HighUp = 260;
constexpr float TextGrowth = 0.08f; // with each gem
constexpr float TextLeaves = 0.15f; // seconds

}

void GemCombo::OnWake()
{
	m_ComboText = &Need<LocalizedTextShadow>();
	m_ComboTimer.OnDone.Add(this, &GemCombo::Reset);
}

int GemCombo::Collect(glm::vec3 fish)
{
	const int points = GEM_BASE_POINTS * ++m_CurrentGemBonus;
	m_ComboText->UpdateText(fmt::format("+{}", points));
	PulseComboText(fish);
	m_ComboTimer.Start(COMBO_TEXT_RESET_TIME);
	if (m_CurrentGemBonus == LongCombo)
	{
		m_Host->SetTrigger("Excited");
		m_Sparkles->Play();
	}
	return points;
}

void GemCombo::PulseComboText(glm::vec3 fish)
{
	SceneObject& text = m_ComboText->Owner();
	Tweens::Kill(&text);
	text.SetPosition(fish + (fish.y < HighUp ? AboveFish : BelowFish));
	text.SetLocalScale(1 + TextGrowth * float(m_CurrentGemBonus - 1));
	Tween::PunchScale(&text, glm::vec3(0.5f), COMBO_TEXT_PULSE_TIME, 1);
}

void GemCombo::Reset()
{
	m_CurrentGemBonus = 0;
	Tween::Scale(&m_ComboText->Owner(), 0.01f, TextLeaves).Ease(Ease::InBack);
	m_Host->SetTrigger("Neutral");
	m_Sparkles->Stop();
}

}
