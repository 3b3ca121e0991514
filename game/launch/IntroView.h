#pragma once
#include "LaunchFilm.h"

// The show's own beginning, which ends on the stage of the main menu.
class IntroView : public RadazTrovapark::Launch::LaunchFilm
{
public:
	void OnViewOpened() override;
	void OnViewClosed() override;

private:
	void TakeLoadingScreenAway();

	Color m_Background; // of the main camera, before

	FIELDS()
};
