#pragma once
#include "PropPool.h"

namespace RadazTrovapark::RiroZArar
{

// A ring of wall pieces, in two colours by turns. They are one body until the saw comes.
class PropLine : public Component
{
public:
	void Cut(PropPool& pieces); // they fly apart

private:
	Ref<SceneObject> m_Wall; // what is seen of it
	int m_PieceCount = 12;
	float m_Radius = 2.96f;  // of their middles

	FIELDS(m_Wall, m_PieceCount, m_Radius)
};

}
