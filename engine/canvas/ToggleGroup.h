#pragma once
#include "Toggle.h"

namespace Engine
{

// Of its toggles one is on. They name it: <Toggle group="#languages"/>
class ToggleGroup : public Component
{
public:
	void SetAllowsAllOff(bool value) { allowsAllOff = value; } // else the one that is on can't be turned off

	Toggle* Active() const; // none when all are off

private:
	friend class Toggle;

	void Add(Toggle& toggle);
	void Remove(Toggle& toggle) { std::erase(m_Toggles, &toggle); }
	bool MayTurnOff(const Toggle& toggle) const;
	void TurnOthersOff(const Toggle& toggle);

	bool allowsAllOff = false;

	std::vector<Toggle*> m_Toggles; // that are shown

	FIELDS(allowsAllOff)
};

}
