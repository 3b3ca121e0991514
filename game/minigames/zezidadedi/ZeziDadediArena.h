#pragma once
#include "ZeziDadediBaseAI.h"
#include "ZeziDadediMarbleVisual.h"
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::ZeziDadedi
{

// A disc in space, with the challenger who waits on it.
class ZeziDadediArena : public Component
{
public:
	enum class Skins { Sumo, Robot, Hockey, GameTime };

	void SetupVisuals(Skins skin);
	Skins Skin() const { return m_Skin; }
	void Place(glm::vec3 position, bool rises); // and somebody new waits there
	void Hide();                                // until it is placed again
	void LeanTo(glm::vec3 weight) const;           // in the picture only; from the middle
	std::vector<glm::vec3> GetSpawnPositions(int nbPositions) const; // different ones, by chance

	glm::vec3 PlayerSpawnLocation() const { return m_PlayerSpawnPoint->Position(); }
	SceneObject& CameraCenterPoint() const { return *m_CameraCenterPoint; }
	SceneObject& GameCameraAnchor() const { return *m_GameStartCameraAnchor; }
	SceneObject& StartScreenCameraAnchor() const { return *m_StartScreenCameraAnchor; }
	ZeziDadediMarbleVisual& Challenger() const { return *m_Challenger; }

protected:
	void OnWake() override { SetupVisuals(m_Skin); }

private:
	Ref<SceneObject> m_PlayerSpawnPoint, m_CameraCenterPoint, m_GameStartCameraAnchor, m_StartScreenCameraAnchor;
	std::vector<Ref<SceneObject>> m_SpawnPoints;
	Ref<SceneObject> m_Look;
	Ref<MeshFilter> m_Disc;
	Skins m_Skin = Skins::GameTime;
	Ref<ZeziDadediMarbleVisual> m_Challenger;

	FIELDS(m_PlayerSpawnPoint, m_CameraCenterPoint, m_GameStartCameraAnchor, m_StartScreenCameraAnchor, m_SpawnPoints, m_Look, m_Disc, m_Skin, m_Challenger)
};

}
