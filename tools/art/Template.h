#pragma once
#include "Drawing.h"

// How the parts of a character stand together, as a template for scenes. A group becomes an object with its children, a
// <use> a sprite. What is written comes from the drawing's own transforms, with y turned up.
//
// Links of a hose (class="link") lie in the drawing only to be looked at. From them the tool reads a Hose component with
// its first angle and its bend; the group or part beside them that stands at their end is carried along.
std::string TemplateText(const Drawing& drawing, pugi::xml_node group, const std::string& atlas);
