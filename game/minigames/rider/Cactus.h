#pragma once
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::Rider
{

// How a cactus feels about those who pass it, or don't.
class Cactus : public Component
{
protected:
	void OnTriggerEnter(Collider& other) override;

private:
	Ref<Mood> m_Face;

	FIELDS(m_Face)
};

}
