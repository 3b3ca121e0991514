#pragma once
#include "Drawing.h"
#include <functional>

// Finds a part of any drawing in the same folder, or none.
using FindPart = std::function<const Part*(const std::string& name)>;

// How the parts of a character stand together, as a template for scenes. A group becomes an object with its children, a
// <use> a sprite. What is written comes from the drawing's own transforms, with y turned up.
//
// Links of a hose (class="link") lie in the drawing only to be looked at. From them the tool reads a Hose component with
// its first angle and its bend; the group or part beside them that stands at their end is carried along.
//
// A helper "_hat" that lies in the drawing only to be looked at stands for the part "hat" of its neighbour.
std::string TemplateText(const Drawing& drawing, pugi::xml_node group, const std::string& atlas, const FindPart& findPart);
