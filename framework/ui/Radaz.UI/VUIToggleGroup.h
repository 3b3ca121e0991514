#pragma once
#include <engine/canvas/ToggleGroup.h>

namespace Radaz::UI
{

// Tells which of its toggles is on.
class VUIToggleGroup : public Engine::ToggleGroup
{
public:
	Event<Toggle*> ActiveToggleChanged; // none: all are off

	void AddToggle(Toggle* toggle);
	void RemoveToggle(Toggle* toggle);
	Toggle* GetActiveToggle() const { return Active(); }

private:
	void OnToggleChanged(bool);

	std::vector<Ref<Toggle>> _toggles;
	Ref<Toggle> _selectedToggle;

	FIELDS()
};

}
