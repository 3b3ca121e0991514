#pragma once
#include <engine/canvas/Dropdown.h>

namespace Radaz::UI
{

// How a dropdown of the interface kit opens: its list unrolls, and the arrow turns over.
class DropdownLook : public Component
{
protected:
	void OnWake() override { m_Dropdown->Opened.Add(this, &DropdownLook::OnOpened); }

private:
	void OnOpened(bool isOpen);

	Ref<Engine::Dropdown> m_Dropdown;
	Ref<SceneObject> m_Arrow, m_List;

	FIELDS(m_Dropdown, m_Arrow, m_List)
};

}
