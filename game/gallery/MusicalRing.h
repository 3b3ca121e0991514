#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/audio/AudioSource.h>
#include <engine/physics2d/Body2D.h>

namespace RadazTrovapark::Gallery
{

class RingPile;

// A soft ring of the pile. It rings its own note when something hits it, gives way under what lands on it and springs
// back. Its lamps burn once the host has touched it.
class MusicalRing : public Component
{
public:
	void Ring(float strength);    // 0 to 1
	void Shine(float strength) { m_Shine = std::max(m_Shine, strength); }
	void Squash(float by);        // 0.3: down to about 70 % of its height
	void FlyOut(glm::vec2 speed); // of the pile, in front of the others
	void SetLit(bool isLit);
	bool IsLit() const { return m_IsLit; }

	Body2D& Body() const { return *m_Body; }
	glm::vec2 Place() const { return Owner().Position(); }
	glm::vec2 Top(float side) const; // where one stands on it, so far from its middle
	float Tilt() const;              // 0 lies flat, 90 stands on its edge
	static constexpr float Steep = 35;
	static float Height();           // of one in the pile

protected:
	void OnWake() override;
	void OnFrame() override;
	void OnContactBegin(const Contact& contact) override;

private:
	Ref<SceneObject> m_Picture;
	Ref<Radaz::Sprites::RadazSprite> m_Lamps, m_Glow;
	Ref<AudioClip> m_Note;

	Ref<RingPile> m_Pile;
	Ref<Body2D> m_Body;
	Ref<Collider> m_Collider;
	Ref<AudioSource> m_Sound;
	float m_Squash = 0, m_SquashSpeed = 0;
	float m_Shine = 0;
	float m_FliesFor = 0;
	bool m_IsLit = false;

	FIELDS(m_Picture, m_Lamps, m_Glow, m_Note)
};

}
