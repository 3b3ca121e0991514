/*
 * Two mask components that behave as their engine bases do.
 */
#pragma once
#include <engine/canvas/Mask.h>

namespace Radaz::UI
{

class VUIMask : public Mask
{
	FIELDS()
};

class VUIRectMask2D : public RectMask
{
	FIELDS()
};

}
