#pragma once
#include <engine/canvas/Selectable.h>

namespace Radaz::UI
{

// Shows round a control that the arrow keys have come to it. Fingers select, too, but need no ring.
//
//     <FocusRing m_Ring="#ring"/> ... <object id="ring" name="Ring"><Image sprite="ui/pill-l-focus" isTouchable="false"/> ...
class FocusRing : public Component
{
protected:
	void OnWake() override;
	void OnEnable() override { Show(); }

private:
	void OnStateChanged(Selectable::State) { Show(); }
	void Show();

	Ref<SceneObject> m_Ring;

	FIELDS(m_Ring)
};

}
