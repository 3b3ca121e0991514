#pragma once
#include "CometLook.h"

namespace RadazTrovapark::VozezAzuZiza
{

// How a round ends: the thorn slurps the comet in like a noodle, hiccups, and its shine pops out at the top. For the first
// time it smiles, with a warm belly.
class BlackHole : public Component
{
public:
	void PlayBlackHoleEffect(CometLook& comet, VozezAzuZizaObstacle& eater);
	void Reset();

private:
	void Slurp();
	void Swallow();
	void ShowStarShine();

	Ref<SceneObject> m_Hole, m_Noodle, m_Belly, m_StarShine;

	Ref<CometLook> m_Comet;
	Ref<VozezAzuZizaObstacle> m_Eater;

	FIELDS(m_Hole, m_Noodle, m_Belly, m_StarShine)
};

}
