#pragma once
#include "LaunchFilm.h"

// The show's own beginning. It ends in the dark, out of which the next screen comes.
class IntroView : public RadazTrovapark::Launch::LaunchFilm
{
public:
	void OnViewOpened() override;
	void StartClosingSequence() override;
	void OnViewClosed() override;

private:
	void TakeLoadingScreenAway();

	Color m_Background; // of the main camera, before

	FIELDS()
};
