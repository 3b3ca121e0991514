#pragma once
#include "VUIButton.h"
#include "VUIToggle.h"
#include <engine/canvas/Image.h>

namespace Radaz::UI
{

// What a screen says about a row of a list; the templates in assets/templates/canvas/ know the rest.
//
//     <copy of="Prefabs/canvas/Row"><RowLook color="#00FFAE" icon="language" key="SETTINGS_LANGUAGE_LABEL"/></copy>
//     <copy of="Prefabs/canvas/Row"><RowLook color="#3FD0BC" icon="shield" key="SETTINGS_PRIVACY_POLICY_BUTTON" end="lock"/></copy>
//     <copy of="Prefabs/canvas/SwitchRow"><RowLook color="#F9B700" icon="music" key="SETTINGS_MUSIC_LABEL"/></copy>     the whole row turns its switch over
//     <copy of="Prefabs/canvas/OpeningRow"><in path="Row"><RowLook icon="language" .../></in><in path="Content/Inside"> ...       a tap opens what is in it
class RowLook : public Component
{
public:
	VUIText& Label() const { return *m_Label; }
	VUIToggle* Switch() const { return m_Switch; }

protected:
	void OnWake() override;

private:
	void OnClicked() { m_Switch->SetOn(!m_Switch->IsOn()); }

	Color color;      // of the disc behind the icon
	std::string icon; // ui/icon-NAME
	std::string key;  // of the string tables
	std::string end = "chevron-right"; // another icon, which says what a tap does
	bool isOn = false;                 // its switch, at first

	Ref<Image> m_Disc, m_Icon, m_End;
	Ref<VUIText> m_Label;
	Ref<VUIToggle> m_Switch;

	FIELDS(color, icon, key, end, isOn, m_Disc, m_Icon, m_End, m_Label, m_Switch)
};

}
