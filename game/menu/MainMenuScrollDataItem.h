#pragma once
#include <Radaz.UI.Scrollers/ScrollData.h>

namespace RadazTrovapark::MainMenu
{

// An entry of a list in which those that are ready come first, and are green.
class MainMenuScrollDataItem : public Radaz::UI::Scrollers::ScrollDataItem
{
public:
	int CompareTo(const ScrollDataItem& other) const override;

protected:
	void OnWake() override;

private:
	bool m_IsReady = false;

	FIELDS(m_IsReady)
};

}
