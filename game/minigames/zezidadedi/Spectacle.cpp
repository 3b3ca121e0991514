/*
 * Plays the show round a duel on calls from outside and decides nothing itself. Reset puts the
 * stand on the left, the first colour on space and the host and guests at rest; the other methods
 * set off tweens, bursts and faces that run on by themselves.
 */
#include "Spectacle.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(Spectacle)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float StandAside = 1.3f;       // from the middle of the picture
constexpr float SkyDrift = 20;
constexpr int PointsInAColour = 4;
constexpr float ColourTime = 1;
const Color SpaceColours[] = {Color::White, Color::FromHex(0x60FFFF), Color::FromHex(0xFFA0B0), Color::FromHex(0x58FFA8)}; // over its violet

}

void Spectacle::Reset()
{
	// A tween still under way would move the stand off again.
	Tweens::Kill(m_Stand);
	m_Stand->SetLocalPosition({-StandAside, m_Stand->LocalPosition().y, m_Stand->LocalPosition().z});
	Tweens::Kill(m_Space);
	m_Space->SetColor(SpaceColours[0]);
	m_Host->SetTrigger("Neutral");
	m_Guests->Rest();
}

void Spectacle::Celebrate(glm::vec3 place)
{
	m_Point->At(place, 1, false);
	AudioManager::Instance().PlaySFX("zezidadedi/marble_cheer");
	m_Host->SetTrigger("Excited");
	m_Fireworks->At(m_Stand->Position());
}

void Spectacle::FlyOn(float side, float seconds)
{
	Tween::MoveLocal(m_Stand, Axis::X, side * StandAside, seconds).Ease(Ease::InOutQuad);
	// The sky drifts against the stand, to the left when that goes right.
	Tween::MoveLocal(m_Sky, Axis::X, side * -SkyDrift, seconds).Ease(Ease::OutQuad);
}

void Spectacle::ColourSpace(int points)
{
	if (points % PointsInAColour != 0) return;
	// 4 points give colour 1, 12 give colour 3, and 16 come round to colour 0.
	const Color before = m_Space->Color(), next = SpaceColours[unsigned(points / PointsInAColour) % std::size(SpaceColours)];
	Tween::Run(m_Space.Get(), 0.f, 1.f, ColourTime, [this, before, next](float part) { m_Space->SetColor(Blend(before, next, part)); });
}

void Spectacle::Gasp(glm::vec3 disc)
{
	m_Host->SetTrigger("Surprised");
	m_Guests->Show("oh");
	m_Roses->At(disc);
}

}
