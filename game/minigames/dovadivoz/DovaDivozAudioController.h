#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::DovaDivoz
{

class DovaDivozAudioController : public Component
{
public:
	void PlayJump();
	void PlayLand();
	void PlayLandCombo(int combo); // one step higher for each, up to the fifth
	void PlayHighScore();
	void PlayFail();
	void PlayStartGame();

private:
	FIELDS()
};

}
