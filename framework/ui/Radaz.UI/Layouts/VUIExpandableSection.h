#pragma once
#include "../Utilities/SpriteSwapper.h"
#include "../VUIToggleButton.h"
#include "VUIExpandableLayoutElement.h"

namespace Radaz::UI
{

// A heading that opens what lies below it, and closes it again.
//
//     <VUIExpandableSection _toggle="#heading" _expandable="#languages" m_Chevron="#chevron"/>
class VUIExpandableSection : public Component
{
protected:
	void OnEnable() override;
	void OnDisable() override;

	virtual void OnToggled(bool isOn);

	VUIToggleButton* Toggle() const { return _toggle; }
	VUIExpandableLayoutElement* Expandable() const { return _expandable; }

private:
	Ref<VUIExpandableLayoutElement> _expandable;
	Ref<VUIToggleButton> _toggle;
	Ref<Utilities::SpriteSwapper> _stateIndicator; // the next picture with each change
	Ref<SceneObject> m_Chevron;                    // points down, and up while it is open

	FIELDS(_expandable, _toggle, _stateIndicator, m_Chevron)
};

}
