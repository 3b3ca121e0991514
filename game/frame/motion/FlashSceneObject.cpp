/*
 * Toggles an object's active state at an interval, counts the changes, then sets the stored state
 * and calls the done callback.
 */
#include "FlashSceneObject.h"
#include <engine/core/Time.h>

void FlashSceneObject::Flash(int nbFlashes, float frequency, Callback<> doneAction)
{
	if (!m_BlinkTarget) return;
	StopFlash();
	m_Done = std::move(doneAction);
	// Three flashes make 6 changes: five toggles, and StopFlash as the sixth.
	m_NbFlashes = 2 * nbFlashes;
	m_CurrentFlashes = 0;
	m_Frequency = frequency;
	m_TimeCount = 0;
	m_IsFlashing = true;
}

void FlashSceneObject::UpdateFlash()
{
	if (!m_BlinkTarget) m_IsFlashing = false;
	if (!m_IsFlashing) return;
	m_TimeCount += Time::Frame();
	if (m_TimeCount < m_Frequency) return;
	m_TimeCount = 0;
	if (++m_CurrentFlashes < m_NbFlashes)
	{
		m_BlinkTarget->SetActive(!m_BlinkTarget->IsActive());
		return;
	}
	StopFlash();
	std::exchange(m_Done, {})();
}

void FlashSceneObject::StopFlash()
{
	m_IsFlashing = false;
	if (m_BlinkTarget) m_BlinkTarget->SetActive(m_OriginalState);
}
