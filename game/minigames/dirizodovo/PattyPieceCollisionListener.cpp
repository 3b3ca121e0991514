/*
 * Sorts each new contact by the other object's tag, then by its layer, and raises OnValidCollision
 * with the matching kind; a contact with anything else raises nothing.
 */
#include "PattyPieceCollisionListener.h"
#include <engine/core/Layers.h>
#include <engine/physics/Contact.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(PattyPieceCollisionListener)

void PattyPieceCollisionListener::OnContactBegin(const Contact& contact)
{
	static const int pan = Layers::Number("BurgerPan");
	const SceneObject& other = contact.OtherObject();
	if (other.Tag() == "Bun") OnValidCollision(eCollisionType::BUN);
	else if (other.Tag() == "Patty") OnValidCollision(eCollisionType::PATTY);
	else if (other.Layer() == pan) OnValidCollision(eCollisionType::PAN);
}

}
