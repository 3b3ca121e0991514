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

private:
	Ref<Hoop> m_Hoop;
	Ref<SceneObject> m_Look;   // of the hoop
	Ref<ParticleSystem> m_Air; // behind it
	Ref<SceneObject> m_Crew;
	Ref<SceneObject> m_Cactus, m_HulaCactus; // the second takes the place of the first

	FIELDS(m_Hoop, m_Look, m_Air, m_Crew, m_Cactus, m_HulaCactus)
};

}
