#pragma once
#include "ScoopMover.h"

namespace RadazTrovapark::RidazEdizo
{

// No cube gets lost: who leaves the stage comes back to it.
class RidazEdizoCubeOutOfBounds : public Component
{
public:
	Event<> OnCubesLost;

protected:
	void OnStart() override;
	void OnPhysicsStep() override;

private:
	void LayEdges();
	bool IsOut(glm::vec3 place) const;
	bool IsBehindHost(glm::vec3 place) const;

	Ref<RidazEdizoCubeSpawner> m_CubeSpawner;
	Ref<ScoopMover> m_Scoop;
	Ref<Camera> m_GameCamera;
	Ref<SceneObject> m_LeftEdge, m_RightEdge; // walls, not so high that nothing could fly over them
	Ref<SceneObject> m_Host;              // a round patch of his size, between camera and stage
	glm::vec3 m_RespawnPosition{0};
	float m_FarEnd = 4;                        // of the stage

	FIELDS(m_CubeSpawner, m_Scoop, m_GameCamera, m_LeftEdge, m_RightEdge, m_Host, m_RespawnPosition, m_FarEnd)
};

}
