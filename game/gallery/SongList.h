#pragma once
#include <Radaz.UI.Scrollers/ItemManager.h>

namespace RadazTrovapark::Gallery
{

// A list of as many songs as wanted. The tapped one lights up.
class SongList : public Radaz::UI::Scrollers::ItemManager
{
protected:
	void OnWake() override;
	void OnItemTouchTap(Radaz::UI::Scrollers::ItemContainer& container) override;

private:
	int m_Count = 1000;
	Ref<SceneObject> m_Row; // a template

	FIELDS(m_Count, m_Row)
};

}
