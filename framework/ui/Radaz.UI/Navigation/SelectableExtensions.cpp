/*
 * Picks the nearest control from a list, either by plain distance on all sides or through the cone
 * of one direction.
 */
#include "SelectableExtensions.h"

namespace Radaz::UI::Extensions
{

Selectable* SelectableExtensions::FindNearestSelectable(const Selectable& selectable, Selectables others)
{
	const auto distance = [&](const Selectable* other) { return glm::distance(glm::vec2(other->Owner().Position()), glm::vec2(selectable.Owner().Position())); };
	Selectable* nearest = nullptr;
	// Empty entries are passed over, and of two at the same distance the earlier one stays. Null
	// if none can be led to.
	for (Selectable* each : others) if (each && selectable.CanLeadTo(*each) && (!nearest || distance(each) < distance(nearest))) nearest = each;
	return nearest;
}

Selectable* SelectableExtensions::FindNearestSelectable(const Selectable& selectable, Selectables others, SelectableDirection direction)
{
	constexpr MoveDirection Moves[] = {MoveDirection::Up, MoveDirection::Down, MoveDirection::Left, MoveDirection::Right};
	return Find(selectable, others, Moves[int(direction)]);
}

}
