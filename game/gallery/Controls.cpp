/*
 * Wires the page's controls to their targets once at the start; only the slider is read every
 * frame.
 */
#include "Controls.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Gallery
{

REGISTER(Controls)

void Controls::OnStart()
{
	m_Switch->Turned.Add(this, [this] { m_Sleeper->SetEnabled(m_Switch->ButtonOn); });
	m_Handle->ButtonFiredResponse.Add(this, [this]
	{
		// The handler asks IsHidden again for the arrow, after the toggle.
		m_Drawer->Toggle(m_Drawer->IsHidden());
		Tween::Turn(m_Handle->Owner().Find("Face/Print/Icon"), m_Drawer->IsHidden() ? 0 : 180, 0.3f); // its arrow
	});
}

void Controls::OnFrame() { m_Light->speed = m_Slider->CurrentValue(); }

}
