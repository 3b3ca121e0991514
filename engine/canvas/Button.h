#pragma once
#include "Selectable.h"

namespace Engine
{

// Does something when it is tapped, or when Enter is pressed while it is selected.
//
//     m_Again->Clicked.Add(this, &Menu::OnAgain);        for Ref<Button> m_Again and m_Again="#again"
class Button : public Selectable
{
public:
	Event<> Clicked;

	void OnPointerClick(const PointerEvent& event) override;
	void OnSubmit() override;

private:
	void Click();

	FIELDS()
};

}
