/*
 * Dresses a rock and lets its face react to what passes. SetLook puts it back to sleep, and
 * SetHeight moves the tip and decides whether it is grumpy. Feel then wakes a grumpy rock and
 * startles either kind, each once until the next SetLook clears the flags.
 */
#include "Pillar.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(Pillar)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float WakingDistance = 3;
constexpr float StartlingDistance = 0.3f;

struct PillarLook
{
	uint32_t rock, moss;
	uint32_t hanging[2], standing[2]; // its depth: far away it has the colour of the cave
};

constexpr PillarLook PillarLooks[Pillar::Looks] = {
	{0x7C3448, 0x108C98, {0xAA5A21, 0x703047}, {0xE87A16, 0xA54F35}},
	{0x4A2470, 0x108C98, {0x911C76, 0x44216A}, {0xC4218F, 0x78237C}},
	{0x32307A, 0xFD6741, {0x25579A, 0x2F2C73}, {0x2A76C2, 0x2F4B95}},
	{0x1F4468, 0xFD6741, {0x176974, 0x1E3E63}, {0x168F8C, 0x1C6076}}};

}

void Pillar::SetLook(int look, int number)
{
	const PillarLook& colors = PillarLooks[look];
	// Every third standing rock and every second hanging one is different, so the pairs repeat
	// only after six pieces.
	const bool isOther = number % (m_IsStanding ? 3 : 2) == 0;
	const auto& depth = m_IsStanding ? colors.standing : colors.hanging;
	for (size_t i = 0; i < m_Depth.size(); ++i) m_Depth[i]->SetColor(Blend(Color::FromHex(depth[0]), Color::FromHex(depth[1]), float(i) / float(m_Depth.size() - 1)));
	m_Rock->SwitchSprite(isOther ? "rock-2" : "rock");
	m_Moss->SwitchSprite(isOther ? "moss-2" : "moss");
	m_Rock->SetColor(Color::FromHex(colors.rock));
	m_Moss->SetColor(Color::FromHex(colors.moss));
	m_Face->Rest();
	m_Face->Owner().SetLocalAngles(glm::vec3(0));
	m_IsAwake = m_IsStartled = false;
	if (!m_Snore) return;
	m_Snore->Owner().SetActive(true);
	// Numbers 0 to 4 give rates of 0.2, 0.3, 0.4, 0.25 and 0.35, then it starts over.
	m_Snore->emissionRate = 0.2f + 0.05f * float(number * 2 % 5); // each in a rhythm of his own
}

void Pillar::SetHeight(float height, bool isGrumpy)
{
	Owner().SetLocalPosition({0, height, 0});
	m_IsGrumpy = isGrumpy;
}

void Pillar::Wake()
{
	m_Face->Show("awake");
	if (m_Snore) m_Snore->Owner().SetActive(false);
}

void Pillar::Feel(float distance)
{
	if (distance > WakingDistance) return;
	if (m_IsGrumpy && !std::exchange(m_IsAwake, true))
	{
		Wake();
		Tween::PunchScale(&m_Face->Owner(), glm::vec3(0.2f), 0.4f, 2);
		AudioManager::Instance().PlaySFX("vazereziz/cave_awake");
	}
	// The distance is tested first, so the flag isn't used up by something that passes farther
	// away.
	if (distance > StartlingDistance || std::exchange(m_IsStartled, true)) return;
	Tween::PunchScale(&m_Moss->Owner(), {0.1f, 0.3f, 0}, 0.5f, 4);
	Tween::Turn(&m_Face->Owner(), 14, 0.4f).Ease(Ease::OutBack);
	// A grumpy one has already made this sound when it woke.
	if (!m_IsGrumpy) AudioManager::Instance().PlaySFX("vazereziz/cave_awake");
}

glm::vec2 Pillar::FromAxis(glm::vec2 point) const
{
	const float inwards = m_IsStanding ? -1 : 1; // into the rock
	// Measured from the centre of the round end, 0.74 inside the tip. For a standing tip at (0,
	// -2) that is (0, -2.74); a point at (1, -5) is beside the column, so the way becomes (1, 0)
	// and Distance gives 0.26.
	glm::vec2 way = point - glm::vec2(Owner().Position()) - glm::vec2(0, inwards * HalfWidth);
	if (way.y * inwards > 0) way.y = 0; // beside the column, not at its round end
	return way;
}

}
