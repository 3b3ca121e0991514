#pragma once
#include "../Utilities/CanvasElementEvents.h"
#include <engine/canvas/Selectable.h>

namespace Radaz::UI::Navigation
{

// Links all controls below it with each other, for the arrow keys.
class NavigationGroup : public Component
{
public:
	std::vector<Selectable*> Selectables() const { return Owner().GetAllBelow<Selectable>(true); }
	void UpdateNavigationLinks();

	FIELDS()
};

// The links of a screen with rules of its own. They are made anew after each layout that its events tell of.
class NavigationLayout : public Component
{
public:
	virtual void UpdateNavigationLinks() = 0;
	virtual void Initialize(Utilities::CanvasElementEvents* canvasElementEvents);

protected:
	void OnDestroy() override;

	Ref<Utilities::CanvasElementEvents> CanvasElementEvents;

private:
	FIELDS(CanvasElementEvents)
};

// Beside an event system: nothing is selected when the screen opens.
class InitializeFirstSelected : public Component
{
protected:
	void OnWake() override;

	FIELDS()
};

}
