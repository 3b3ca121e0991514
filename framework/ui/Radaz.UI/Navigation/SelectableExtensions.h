/*
 * Searches a list of controls for the nearest one to a given control. Everything that names a side
 * ends in Find, which asks the control for its cone and lets it choose; the search on any side
 * compares distances instead. Nothing is stored, and the span only borrows the list for the call.
 */
#pragma once
#include <engine/canvas/Selectable.h>

namespace Radaz::UI::Extensions
{

// The values are indices into a table of moves in the source file, so both must keep the same
// order: Left is 2 and takes the third entry.
enum class SelectableDirection { Up, Down, Left, Right };

// The nearest control that keys reach, of some, on one side of another: see Selectable::Cone.
class SelectableExtensions
{
public:
	using Selectables = std::span<Selectable* const>;

	static Selectable* FindSelectableOnUp(const Selectable& selectable, Selectables others) { return Find(selectable, others, MoveDirection::Up); }
	static Selectable* FindSelectableOnDown(const Selectable& selectable, Selectables others) { return Find(selectable, others, MoveDirection::Down); }
	static Selectable* FindSelectableOnLeft(const Selectable& selectable, Selectables others) { return Find(selectable, others, MoveDirection::Left); }
	static Selectable* FindSelectableOnRight(const Selectable& selectable, Selectables others) { return Find(selectable, others, MoveDirection::Right); }

	static Selectable* FindNearestSelectable(const Selectable& selectable, Selectables others); // on any side
	static Selectable* FindNearestSelectable(const Selectable& selectable, Selectables others, SelectableDirection direction);

private:
	static Selectable* Find(const Selectable& selectable, Selectables others, MoveDirection direction) { return selectable.Nearest(others, selectable.ConeTo(direction)); }
};

}
