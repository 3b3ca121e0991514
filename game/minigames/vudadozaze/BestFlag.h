#pragma once
#include "VudadozazePathSpawner.h"
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::Vudadozaze
{

// Stands where the path is as high as the highest fall so far. When the knight comes by, it flies along with him.
class BestFlag : public Component
{
public:
	void Init();
	void OnTileSpawned(const PathTile& tile);
	void Pass(SceneObject& knight); // wherever he is
	void OnPlayerFell(glm::vec3 lastValidPathLocation, bool isRight);

protected:
	void OnFrame() override;

private:
	Ref<SceneObject> m_Visuals;
	Ref<Mood> m_Face;

	float m_HighestDeathPosition = 0;
	Ref<SceneObject> m_Knight; // it flies beside him

	FIELDS(m_Visuals, m_Face)
};

}
