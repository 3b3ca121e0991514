#pragma once
#include <engine/core/Event.h>

namespace Radaz::UI::Interfaces
{

// What buttons and toggles on canvases tell, whatever they look like; each event passes the control itself. A control that
// sleeps tells nothing.
//
//     m_Close->Released.Add(this, &ShopView::OnClose);      void OnClose(IVUIButton&)
class IVUIButton
{
public:
	virtual ~IVUIButton() = default;

	Event<IVUIButton&> Pressed, Released; // released: once a tap, and at Enter
	Event<IVUIButton&> Selected, Deselected; // a finger or a key came to it, and left
};

}
