/*
 * An engine dropdown that also gives its chosen text as CurrentSelection().
 */
#pragma once
#include <engine/canvas/Dropdown.h>

namespace Radaz::UI
{

class VUIDropdown : public Engine::Dropdown
{
public:
	std::string CurrentSelection() const { return ChosenText(); }

	FIELDS()
};

}
