#pragma once
#include <Radaz.Flow/ViewComponent.h>

namespace Radaz::UI::Views
{

// How a panel comes and goes with its view: it pops up, and whoever looks over its edge rises behind it. Nobody waits for it: it
// still leaves while the next view is there already.
//
//     <copy of="Prefabs/canvas/Paper"><PanelMotion m_Host="#host"/> ...
class PanelMotion : public Flow::ViewComponent
{
public:
	void StartOpeningSequence() override;
	void StartFocusLosingSequence() override { MoveHost(-HostWay, false); }
	void StartFocusGainingSequence() override { MoveHost(HostWay, true); }
	void StartClosingSequence() override;

private:
	static constexpr float HostWay = 170; // units, until he is hidden

	void MoveHost(float by, bool isComing) const;

	Ref<SceneObject> m_Host; // stands behind the panel, where he is seen

	FIELDS(m_Host)
};

}
