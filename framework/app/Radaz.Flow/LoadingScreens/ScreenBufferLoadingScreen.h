#pragma once
#include "LoadingScreen.h"

namespace Radaz::Flow::LoadingScreens
{

// The last picture stays until the next view is there.
class ScreenBufferLoadingScreen : public LoadingScreen
{
protected:
	void OnDestroy() override;
	void OnShown() override;
	void OnHidden() override;

private:
	void Thaw();

	int m_EveryBefore = 1;
	bool m_IsFrozen = false;

	FIELDS()
};

}
