#pragma once
#include "Hoop.h"

namespace RadazTrovapark::DizuZidid
{

// How a round ends. A hoop that has touched the thorns whizzes about like a balloon and becomes the skirt of a happy cactus;
// when time is up, fruits sit in it as in a boat.
class Finale : public Component
{
public:
	void Fall(Callback<> onDone);
	void TimeUp(Callback<> onDone);
	void Reset();

protected:
	void OnWake() override { m_Size = m_Look->LocalScale(); }

private:
	void Land();

	Ref<Hoop> m_Hoop;
	Ref<SceneObject> m_Look;           // of the hoop
	Ref<Burst> m_Bang;                 // where it touches the thorns
	Ref<SceneObject> m_Hiss;           // of the air that drives it
	Ref<ParticleSystem> m_Air, m_Track; // which it leaves behind
	Ref<SceneObject> m_Crew;
	Ref<AudioClip> m_LandSFX;
	Ref<SceneObject> m_Cactus, m_HulaCactus; // the second takes the place of the first
	glm::vec3 m_Size{1};

	FIELDS(m_Hoop, m_Look, m_Bang, m_Hiss, m_Air, m_Track, m_Crew, m_LandSFX, m_Cactus, m_HulaCactus)
};

}
