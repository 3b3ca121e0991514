#pragma once
#include "MainMenuContext.h"

namespace RadazTrovapark::MainMenu
{

// Until the first round has been played the stage is dark when the player comes in, and its lights go on one by one.
class StageIntroState : public MainMenuState
{
public:
	void Initialize(const SharedParameters&) override;
	void OnBegin() override;

private:
	Routine Play();
	Routine RevealLights();
	void OnStageIntroDone(); // each of lights, grid and stage

	std::vector<Ref<SceneObject>> m_Lamps; // that the lights come from
	Ref<MeshRenderer> m_Glow;              // grows brighter with each light
	Ref<SceneObject> m_CameraFlashes;      // in the audience
	int m_OnDoneCount = 3;

	FIELDS(m_Lamps, m_Glow, m_CameraFlashes)
};

}
