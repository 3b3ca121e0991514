#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/particles/ParticleSystem.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::VazeReziz
{

// A rock that hangs from the ceiling or stands on the floor, with a round tip and a face. Its object is the tip.
class Pillar : public Component
{
public:
	static constexpr int Looks = 4; // one behind each gate, round and round

	void SetLook(int look, int number); // neighbours differ a little
	void SetHeight(float height, bool isGrumpy); // of its tip, from the middle of the cave; who reaches in far sleeps badly
	void Feel(float distance); // that something passes
	void Wake();
	void Hush() { m_Face->Show("shh"); }

	// From its surface to the point, with what is inside below 0.
	float Distance(glm::vec2 point) const { return glm::length(FromAxis(point)) - HalfWidth; }
	glm::vec2 FromAxis(glm::vec2 point) const;

private:
	static constexpr float HalfWidth = 0.74f;

	bool m_IsStanding = false;
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Depth; // what is seen behind its front, the farthest first
	Ref<Radaz::Sprites::RadazSprite> m_Rock, m_Moss;
	Ref<Mood> m_Face;
	Ref<ParticleSystem> m_Snore; // those on the floor do
	bool m_IsGrumpy = false, m_IsAwake = false, m_IsStartled = false;

	FIELDS(m_IsStanding, m_Depth, m_Rock, m_Moss, m_Face, m_Snore)
};

}
