#pragma once
#include "Obstacle.h"
#include "PropLine.h"

namespace RadazTrovapark::RiroZArar
{

// A section of the tunnel. It begins at its object, where a trigger notices the drill.
class Pipe : public Component
{
public:
	enum PropType { Small, Medium, Big }; // how thick its wall is

	PropType Type() const { return m_Type; }
	bool StopsOpenSaw(int size) const { return m_Type > size && m_Lip->IsActive(); }
	void GenerateObstacle(const SceneObject& prefab);
	void Follow(const Pipe& before); // who comes out of a narrower one needs no warning
	void LetOpenSawIn();             // it shrinks in time

private:
	PropType m_Type = Small;
	Ref<SceneObject> m_SpawnPoint; // of an obstacle, which has its size
	Ref<SceneObject> m_Lip;        // where it begins, if it is narrow

	FIELDS(m_Type, m_SpawnPoint, m_Lip)
};

}
