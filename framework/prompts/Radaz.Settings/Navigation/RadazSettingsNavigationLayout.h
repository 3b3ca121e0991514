#pragma once
#include <Radaz.UI/Layouts/VUIExpandableLayoutElement.h>
#include <Radaz.UI/Navigation/NavigationLayout.h>

namespace Radaz::Settings::Navigation
{

// The arrow keys lead through the list part by part, and aside to what stands round it.
class RadazSettingsNavigationLayout : public Radaz::UI::Navigation::NavigationLayout
{
public:
	void UpdateNavigationLinks() override;
	void Initialize(Radaz::UI::Utilities::CanvasElementEvents* canvasElementEvents) override;

protected:
	void AddNeeded() override;
	void OnStart() override { Initialize(Get<Radaz::UI::Utilities::CanvasElementEvents>()); }

private:
	std::vector<Ref<Radaz::UI::Navigation::NavigationGroup>> _navigationGroups; // from the top
	Ref<Selectable> _leftNavigationSelectable, _rightNavigationSelectable;

	FIELDS(_navigationGroups, _leftNavigationSelectable, _rightNavigationSelectable)
};

}
