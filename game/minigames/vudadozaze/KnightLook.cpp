/*
 * Dresses the knight for his level, either at once or in the middle of a timed sequence while the
 * shut visor hides the change. Both ways end in Wear, and both first kill what still runs, so that
 * a late step can't dress him for an older level.
 */
#include "KnightLook.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Vudadozaze
{

REGISTER(KnightLook)

namespace
{

constexpr int GoldenHelmet = 1, Wings = 2, Crown = 3; // levels
constexpr int RoyalCape = 18;                         // links
constexpr float BEAM_APPEAR_DURATION = 0.25f, FLASH_LENGTH = 0.1f;
constexpr float VisorOpensAfter = 0.2f, BeamFades = 0.4f;

}

// Has to be read before Wear first writes the count, or the usual length is lost.
void KnightLook::OnWake() { m_UsualCape = m_Cape->count; }

void KnightLook::SetLevel(int level)
{
	Tweens::Kill(this);
	Wear(level);
	m_Visor->SetActive(false);
	m_LevelUp->Owner().SetActive(false);
}

void KnightLook::Wear(int level)
{
	// Levels add up: at 2 he has the golden helmet and the wings, but no crown yet.
	m_Helmet->SwitchSprite(level >= GoldenHelmet ? "knight-helmet-gold" : "knight-helmet");
	for (const auto& wing : m_Wings) wing->SetActive(level >= Wings);
	m_Crown->SetActive(level >= Crown);
	m_Cape->count = level >= Crown ? RoyalCape : m_UsualCape;
	m_CapeEnd->SwitchSprite(level >= Crown ? "knight-cape-end-gold" : "knight-cape-end");
}

void KnightLook::PlayLevelUpSequence(int level)
{
	Tweens::Kill(this);
	m_LevelUp->Owner().SetActive(true);
	m_LevelUp->Play();
	// The visor shuts at 0.25 s, the clothes change at 0.35, it opens at 0.55 and the beam goes at
	// 0.95.
	Sequence(this)
		.Interval(BEAM_APPEAR_DURATION).Call(this, [this] { m_Visor->SetActive(true); })
		.Interval(FLASH_LENGTH).Call(this, [this, level] { Wear(level); })
		.Interval(VisorOpensAfter).Call(this, [this] { m_Visor->SetActive(false); })
		.Interval(BeamFades).Call(this, [this] { m_LevelUp->Owner().SetActive(false); });
}

}
