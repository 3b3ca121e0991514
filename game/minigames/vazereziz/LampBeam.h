#pragma once
#include "LevelGeneration.h"
#include <game/frame/faces/Gaze.h>

namespace RadazTrovapark::VazeReziz
{

// The beam of the explorer's lamp. It lights the next target, he looks there too, and reaches for it when it is near. Gems in
// a row change its colour.
class LampBeam : public Component
{
protected:
	void OnLateFrame() override;

private:
	Ref<LevelGeneration> m_Level;
	Ref<ScoreController> m_ScoreController;
	Ref<Radaz::Sprites::RadazSprite> m_Beam;
	std::vector<Ref<Gaze>> m_Pupils;
	Ref<SceneObject> m_Arm; // the one that holds no rope

	Ref<Target> m_Target;
	int m_Combo = 0;

	FIELDS(m_Level, m_ScoreController, m_Beam, m_Pupils, m_Arm)
};

}
