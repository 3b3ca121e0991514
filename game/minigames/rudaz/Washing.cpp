/*
 * Plays the end of the round: Play makes a new germ look and slides its stage from where it was
 * caught to the middle while the clip runs, and Stop hides everything and removes that germ.
 */
#include "Washing.h"
#include <engine/animation/ClipPlayer.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Rudaz
{

REGISTER(Washing)

namespace
{

constexpr float WashedHeading = 90;
constexpr float FloatTime = 0.4f; // to the middle of the picture

}

void Washing::Play(eVirus skin, glm::vec2 from)
{
	Owner().SetActive(true);
	m_Germ = GermLook::New(skin, m_GermPlace);
	m_Germ->SwimTo(WashedHeading);
	SceneObject& stage = *m_GermPlace->Parent();
	// Set in the world, keeping its own depth; the tween then runs in local space, where the
	// middle is zero.
	stage.SetPosition({from, stage.Position().z});
	Tween::MoveLocal(&stage, glm::vec3(0), FloatTime).Ease(Ease::OutQuad);
	Need<ClipPlayer>().Play();
}

void Washing::Stop()
{
	Owner().SetActive(false);
	if (m_Germ) Destroy(&m_Germ->Owner());
}

}
