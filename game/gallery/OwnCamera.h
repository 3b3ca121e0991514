#pragma once
#include <engine/drawing/Camera.h>

namespace RadazTrovapark::Gallery
{

// On the camera of a page that is looked at in its own way: fingers touch what it sees, and the app's main camera shows
// nothing meanwhile.
class OwnCamera : public Component
{
protected:
	void OnWake() override;
	void OnDestroy() override;

	FIELDS()
};

}
