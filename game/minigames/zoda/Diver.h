#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>
#include <engine/audio/AudioClip.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::Zoda
{

// The drop of paint that jumps out of the chosen pot onto the disc that was tapped, and melts into it. When a level is done
// it surfs on the sea that the board has become; when it is lost it slips.
class Diver : public Component
{
public:
	void Dive(glm::vec3 from, glm::vec3 to, const Color& colour);
	void Surf(const Color& colour, int bubbles); // one for each move to spare
	void Slip();
	void Leave(); // and the sea with it

protected:
	void OnWake() override { m_GogglesPlace = m_Goggles->LocalPosition(); }

private:
	float PoolScale() const { return m_Sea->Parent()->LocalScale().x; } // it is smaller in low windows
	void Appear(const Color& colour);
	void ShowFace(const char* eyes, const char* mouth);
	void Land();
	void Splash();
	void FallOver();
	void LoseGoggles(float side);
	void PutGogglesOn();

	Ref<SceneObject> m_Drop, m_Goggles, m_Board, m_Stars;
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Paint; // what has the colour
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Eyes;
	Ref<Radaz::Sprites::RadazSprite> m_Mouth;
	Ref<SceneObject> m_Splash;
	Ref<Burst> m_Drops;
	Ref<ParticleSystem> m_Bubbles;
	Ref<SceneObject> m_Sea; // grows from its bottom
	Ref<SceneObject> m_Skid; // marks on the board, drawn as for a slide to the right
	Ref<AudioClip> m_DiveSFX, m_BubblesSFX;

	glm::vec3 m_GogglesPlace{0};
	glm::vec3 m_LandsAt{0};

	FIELDS(m_Drop, m_Goggles, m_Board, m_Stars, m_Paint, m_Eyes, m_Mouth, m_Splash, m_Drops, m_Bubbles, m_Sea, m_Skid, m_DiveSFX, m_BubblesSFX)
};

}
