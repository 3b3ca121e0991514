#pragma once
#include "GermLook.h"

namespace RadazTrovapark::Rudaz
{

// How it ends: the last germ is washed and stamped by a sponge, sniffs its arm, and winks. A clip moves them all.
class Washing : public Component
{
public:
	void Play(eVirus skin, glm::vec2 from); // where it was caught, in the world
	void Stop();

private:
	void Feel(const std::string& mood) { m_Germ->Feel(mood); }

	Ref<SceneObject> m_GermPlace;

	Ref<GermLook> m_Germ;

	FIELDS(m_GermPlace)
	METHODS(Feel)
};

}
