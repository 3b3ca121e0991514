#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::DiveruVivar
{

// The background of a game whose camera turns round something: two panels, side by side, that pass without an end.
class DiveruVivarBackgroundCameraController : public Component
{
public:
	void PanBackground(float movement); // degrees that the camera has turned

private:
	Ref<SceneObject> m_BackgroundParent;
	Ref<SceneObject> m_BackgroundOne, m_BackgroundTwo; // below it, each 1024 wide

	FIELDS(m_BackgroundParent, m_BackgroundOne, m_BackgroundTwo)
};

}
