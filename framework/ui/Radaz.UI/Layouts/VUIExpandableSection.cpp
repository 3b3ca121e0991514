/*
 * While enabled, listens to its toggle and passes each change on to the indicator, the chevron and
 * the expandable element. Any of these may be missing.
 */
#include "VUIExpandableSection.h"
#include <engine/animation/Tween.h>
#include <engine/device/Touches.h>

namespace Radaz::UI
{

REGISTER(VUIExpandableSection)

void VUIExpandableSection::OnEnable()
{
	if (_toggle) _toggle->ValueChanged.Add(this, &VUIExpandableSection::OnToggled);
}

void VUIExpandableSection::OnDisable()
{
	if (_toggle) _toggle->ValueChanged.Remove(this, &VUIExpandableSection::OnToggled);
}

void VUIExpandableSection::OnToggled(bool isOn)
{
	Touches::IgnoreSecondPress(); // it would undo the first
	if (_stateIndicator) _stateIndicator->Next();
	if (m_Chevron)
	{
		// A turn that is still under way would pull against the new one.
		Tweens::Kill(m_Chevron);
		Tween::Turn(m_Chevron, isOn ? 180 : 0, 0.25f);
	}
	if (!_expandable) return;
	if (isOn) _expandable->Open();
	else _expandable->Close();
}

}
