#pragma once
#include <Radaz.Flow/ViewComponent.h>

namespace Radaz::UI::Views
{

// How a panel leaves with its view, while the next one is there already: nobody waits for it. The host ducks away behind it as long
// as another panel lies above. How it comes is a clip of its template.
class PanelMotion : public Flow::ViewComponent
{
public:
	void StartOpeningSequence() override;
	void StartFocusLosingSequence() override;
	void StartFocusGainingSequence() override;
	void StartClosingSequence() override;

private:
	Ref<SceneObject> m_Host; // its place is where he looks over the edge
	std::vector<Ref<SceneObject>> m_InFront; // what else is seen of him, as hands on the edge

	FIELDS(m_Host, m_InFront)
};

}
