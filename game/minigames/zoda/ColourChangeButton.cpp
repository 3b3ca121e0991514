/*
 * Shows a pot as chosen or not and reports the tap on it. A press hands the colour index to
 * m_OnColorSelect, and the look changes when Select is called with the board's colours. Choosing,
 * letting go and tipping over all animate m_Look and m_Swimmer, so choosing and letting go first
 * stop what still runs there.
 */
#include "ColourChangeButton.h"
#include "NodeController.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Sprites/Sway.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Zoda
{

REGISTER(ColourChangeButton)

namespace
{

constexpr float SelectedScale = 1.14f;
constexpr float SelectedDepth = -5; // before all other pots, behind the puddle
constexpr glm::vec3 DivesBy{0, -52, 0};
constexpr float DivedScale = 0.6f; // fits behind the pot
constexpr float LiesHigher = 70; // behind the puddle
constexpr float DiveTime = 0.16f, RiseTime = 0.3f;

}

void ColourChangeButton::OnWake()
{
	UIButton::OnWake();
	// The dive and the return are measured from this place, so repeated dives don't add up.
	m_SwimmersPlace = m_Swimmer->LocalPosition();
}

bool ColourChangeButton::OnButtonDown()
{
	if (!IsEnabled || !IsActive()) return false;
	m_OnColorSelect(m_ColorIndex);
	ColorSelected();
	return UIButton::OnButtonDown();
}

void ColourChangeButton::Select(bool isSelected, bool isInitializing, const NodeController& nodeController)
{
	// The paint is set even if the choice stays the same, for the board's colours may have
	// changed.
	for (const auto& sprite : m_Sprites) sprite->SetColor(nodeController.GetColor(eNodeStates(m_ColorIndex)));
	if (std::exchange(m_IsSelected, isSelected) == isSelected) return;
	m_Look->SetLocalPosition({glm::vec2(m_Look->LocalPosition()), isSelected ? SelectedDepth : 0});
	if (!isSelected) return PlayOffAnimation(isInitializing ? 0.f : RiseTime);
	PlayOnAnimation();
	if (!isInitializing) Radaz::Audio::AudioManager::Instance().PlaySFX(m_TapSFX);
}

void ColourChangeButton::PlayOnAnimation()
{
	m_Selector->SetActive(true);
	Tweens::Kill(m_Look);
	Tweens::Kill(m_Swimmer);
	// Has to follow the Kill, which would stop its tweens too. It brings back a pot that was
	// stopped while tipping, and the swimmer that was hidden with it.
	StandUp();
	Tween::Scale(m_Look, SelectedScale, RiseTime).Ease(Ease::OutBack);
	Tween::MoveLocal(m_Swimmer, m_SwimmersPlace + DivesBy, DiveTime).Ease(Ease::InBack);
	Tween::Scale(m_Swimmer, DivedScale, DiveTime);
}

void ColourChangeButton::PlayOffAnimation(float seconds)
{
	m_Selector->SetActive(false);
	Tweens::Kill(m_Look);
	Tweens::Kill(m_Swimmer);
	StandUp();
	Tween::Scale(m_Look, 1, seconds).Ease(Ease::OutBack);
	Tween::MoveLocal(m_Swimmer, m_SwimmersPlace, seconds).Ease(Ease::OutBack);
	Tween::Scale(m_Swimmer, 1, seconds);
}

void ColourChangeButton::Hop() { Tween::PunchMove(m_Look, {0, 22, 0}, 0.35f, 1, 0.2f); }

void ColourChangeButton::TipOver(float angle, float delay)
{
	Tween::Turn(m_Look, angle, 0.3f).After(delay).Ease(Ease::OutBounce);
	// The swimmer is hidden when the tipping begins, not during the delay before it.
	Tween::MoveLocal(m_Look, Axis::Y, LiesHigher, 0.3f).After(delay).Ease(Ease::OutBack).OnBegin(this, [this] { m_Swimmer->SetActive(false); });
}

void ColourChangeButton::StandUp()
{
	m_Swimmer->SetActive(true);
	Tween::Turn(m_Look, 0, 0.3f).Ease(Ease::OutBack);
	Tween::MoveLocal(m_Look, Axis::Y, 0, 0.3f);
}

void ColourChangeButton::LerpButton(glm::vec3 from, glm::vec3 to, float sizeFrom, float sizeTo, float time)
{
	Owner().SetPosition(glm::mix(from, to, time));
	if (m_IsSelected) return; // it is left over when the others have gone
	Owner().SetLocalScale({glm::vec2(std::max(glm::mix(sizeFrom, sizeTo, time), 0.01f)), 1});
}

}
