#pragma once
#include "Pipe.h"

namespace RadazTrovapark::RiroZArar
{

// Lays the tunnel out ahead of the drill, section by section.
class PipeGenerator : public Component
{
public:
	void ResetPipeGenerator();                 // to the tunnel's beginning; nothing is in the way there
	void StartPlaying() { m_IsPlaying = true; } // from now on there are obstacles
	void OnPipeEntered();
	SceneObject* Drill() const { return m_Drill; }
	void SpawnFinish() { m_SpawnFinish = true; } // the next section is one

private:
	void GenerateBlock();

	std::vector<Ref<Pipe>> m_PipePrefabs;
	std::vector<Ref<SceneObject>> m_Obstacles; // before a round the first one: nothing is in the way
	Ref<Pipe> m_FinishPipe;
	Ref<SceneObject> m_Drill;

	std::vector<Ref<Pipe>> m_ListOfGeneratedPipes; // the oldest first
	float m_LastSpawnPoint = 0;
	int m_IgnorePipes = 0; // entries after which there is tunnel enough
	bool m_SpawnFinish = false;
	bool m_IsPlaying = false;

	FIELDS(m_PipePrefabs, m_Obstacles, m_FinishPipe, m_Drill)
};

}
