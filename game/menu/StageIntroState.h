#pragma once
#include "MainMenuContext.h"

namespace RadazTrovapark::MainMenu
{

// Until the first round has been played, the stage is dark when the player comes in: the lights go on one after the other.
class StageIntroState : public MainMenuState
{
public:
	void Initialize(const SharedParameters&) override;
	void OnBegin() override;

private:
	Routine LightUp();

	Ref<SceneObject> m_Lights; // one each below it

	FIELDS(m_Lights)
};

}
