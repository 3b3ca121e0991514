/*
 * Lists the nine grid positions and a custom choice for a sprite's anchor.
 */
#pragma once

namespace Radaz::Sprites
{

enum class RadazSpriteAnchor
{
	TopLeft,
	TopCenter,
	TopRight,
	MiddleLeft,
	MiddleCenter,
	MiddleRight,
	BottomLeft,
	BottomCenter,
	BottomRight,
	Custom,
};

}
