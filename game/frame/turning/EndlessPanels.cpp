/*
 * Moves two panels by their parent, and puts the leading one behind the other before a gap opens.
 */
#include "EndlessPanels.h"

namespace RadazTrovapark
{

void MovePanels(SceneObject& parent, SceneObject& one, SceneObject& two, float way, float width)
{
	parent.SetPosition(parent.Position() + glm::vec3(way, 0, 0));
	const float side = way > 0 ? 1 : -1; // to which they go
	const bool isOneBehind = side * one.Position().x <= side * two.Position().x;
	SceneObject &behind = isOneBehind ? one : two, &ahead = isOneBehind ? two : one;
	// The middle is 0 in the world. Going right with a width of 1024, panels at 5 and 1029 become
	// 5 and -1019.
	if (side * behind.Position().x > 0) ahead.SetPosition(behind.Position() - glm::vec3(side * width, 0, 0));
}

}
