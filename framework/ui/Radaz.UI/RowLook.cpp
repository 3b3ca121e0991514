/*
 * Dresses a row once, on waking. With a switch, a click on the row's own button turns it over.
 */
#include "RowLook.h"

namespace Radaz::UI
{

REGISTER(RowLook)

void RowLook::OnWake()
{
	m_Disc->SetColor(color);
	if (!icon.empty()) m_Icon->SetSprite(&Resources::Need<Sprite>("ui/icon-" + icon));
	if (!key.empty()) m_Label->SetLocalizationKey(key);
	if (m_End) m_End->SetSprite(&Resources::Need<Sprite>("ui/icon-" + end));
	if (!m_Switch) return;
	m_Switch->SetOn(isOn);
	Need<VUIButton>().Clicked.Add(this, &RowLook::OnClicked);
}

}
