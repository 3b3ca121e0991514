/*
 * Updates the ring when its control is enabled or changes state.
 */
#include "FocusRing.h"
#include <engine/canvas/EventSystem.h>

namespace Radaz::UI
{

REGISTER(FocusRing)

void FocusRing::OnWake() { Need<Selectable>().StateChanged.Add(this, &FocusRing::OnStateChanged); }

void FocusRing::Show()
{
	const EventSystem* system = EventSystem::Current();
	// Needs this control selected and keys in use.
	if (m_Ring) m_Ring->SetActive(system && system->Selected() == &Owner() && EventSystem::AreKeysUsed());
}

}
