/*
 * Plays the clip of the flower's catch where the bee was last seen in the picture, and hides the
 * standing flower on that side until Reset.
 */
#include "BeeCatch.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/cameras/SeenPlace.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(BeeCatch)

namespace
{

constexpr float PictureEdge = 290; // from the middle: there she is seen whole
constexpr float AboveMouth = -230;

}

void BeeCatch::PlayFailSequence(glm::vec3 bee)
{
	glm::vec2 seenAt = SeenPlace(bee);
	// A bee seen at 400 is shown at 290, and the right flower, index 1, takes her.
	seenAt.x = std::clamp(seenAt.x, -PictureEdge, PictureEdge);
	const bool isRight = seenAt.x > 0;
	SceneObject& sequence = m_FailSequence->Owner();
	sequence.SetLocalScale({isRight ? -1 : 1, 1, 1});
	sequence.SetActive(true);
	// Keeps her no lower than 230 beneath the sequence's own place.
	seenAt.y = std::max(seenAt.y, sequence.Position().y + AboveMouth);
	m_Bee->SetPosition({seenAt, m_Bee->Position().z});
	m_Flowers[isRight]->SetActive(false);
	m_FailSequence->Play();
}

void BeeCatch::PlaySFX(const std::string& name) { Radaz::Audio::AudioManager::Instance().PlaySFX("dovozodevo/" + name); }

void BeeCatch::Reset()
{
	m_FailSequence->Owner().SetActive(false);
	for (const auto& flower : m_Flowers) flower->SetActive(true);
}

}
