#pragma once
#include <Radaz.UI/Navigation/NavigationLayout.h>

namespace Radaz::UI::Views::Dialogs
{

// The arrow keys lead from all buttons up to the cross, which lies beside them, and back down to the nearest one.
class DialogNavigationLayout : public Navigation::NavigationLayout
{
public:
	void UpdateNavigationLinks() override;

protected:
	void AddNeeded() override;
	void OnStart() override { Initialize(Get<Utilities::CanvasElementEvents>()); }

private:
	Ref<Navigation::NavigationGroup> _buttonNavigationGroup;
	Ref<Selectable> _closeButton;

	FIELDS(_buttonNavigationGroup, _closeButton)
};

}
