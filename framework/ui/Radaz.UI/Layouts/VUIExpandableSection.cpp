#include "VUIExpandableSection.h"
#include <engine/animation/Tween.h>
#include <engine/canvas/ScrollView.h>

namespace Radaz::UI
{

REGISTER(VUIExpandableSection)

void VUIExpandableSection::OnEnable()
{
	if (_toggle) _toggle->ValueChanged.Add(this, &VUIExpandableSection::OnToggled);
	if (_expandable) _expandable->Opened.Add(this, &VUIExpandableSection::OnOpened);
}

void VUIExpandableSection::OnDisable()
{
	if (_toggle) _toggle->ValueChanged.Remove(this, &VUIExpandableSection::OnToggled);
	if (_expandable) _expandable->Opened.Remove(this, &VUIExpandableSection::OnOpened);
}

void VUIExpandableSection::OnOpened()
{
	const auto* element = Get<RectTransform>();
	if (auto* list = element ? Owner().GetAbove<ScrollView>() : nullptr) list->Reveal(*element);
}

void VUIExpandableSection::OnToggled(bool isOn)
{
	if (_stateIndicator) _stateIndicator->Next();
	if (m_Chevron)
	{
		Tweens::Kill(m_Chevron);
		Tween::Turn(m_Chevron, isOn ? 180 : 0, 0.25f);
	}
	if (!_expandable) return;
	if (isOn) _expandable->Open();
	else _expandable->Close();
}

}
