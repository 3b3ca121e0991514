#pragma once
#include "DebuggerConfig.h"
#include "VedirOvaLayer.h"
#include "VedirOvaObstacle.h"
#include <engine/core/Event.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::VedirOva
{

// A sleeping flower: the beam fills its rings from the inside out, and with the last one its twelve petals open.
class VedirOvaTarget : public Component
{
public:
	Event<int> PointsWon;
	Event<> LayerFinished;
	Event<> TargetFinished; // and its last ring

	void InitializeTarget(int layers, const std::string& obstacleSequence, const LevelData& level, bool isOnAmberSky);
	void ActivateTarget();  // it is there: beetles come
	void AddFill();         // one physics step of light
	void Arrive();
	void FadeOut();         // it has had its turn
	void Hide();

	const VedirOvaLayer& CurrentLayer() const { return *m_Layers[size_t(m_CurrentLayer)]; }
	float GetAimingHeight() const;                   // where the beam meets the ring; the torch stands beside the flower, below the same object
	float BeamEnd() const;                           // the lower edge of its face
	SceneObject* WhoCutsBeamIn(float seconds) const; // a beetle, or none

	void SetBeamIsOn(bool isOn);

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void MoveToNextLayer();
	void SpawnObstacles();
	void ChangeLayerColors();
	void LayBolts();
	void EnableBolts();
	void PopBolts();
	void PopBolt();
	void ClosePetals(bool isOnAmberSky);
	SceneObject& Petal(int number) const;

	std::vector<Ref<VedirOvaLayer>> m_Layers;
	std::vector<Ref<VedirOvaObstacle>> m_Obstacles; // one for each ring
	std::vector<Ref<SceneObject>> m_Bolts;
	Ref<SceneObject> m_Rings, m_ObstacleAnchor, m_Petals, m_Spark;
	Ref<Mood> m_Face;
	Ref<Burst> m_PetalBurst;

	int m_TargetLayers = 0, m_CurrentLayer = 0;
	std::string m_ObstacleSequence;
	std::vector<int> m_AllowedObstacles, m_AllowedObstacleMovement;
	int m_CurrentBolt = 0;
	int m_Ticks = 0; // heard of this ring
	bool m_IsBeamOn = false;
	std::vector<std::pair<Ref<Radaz::Sprites::RadazSprite>, float>> m_Fading; // and how opaque they are otherwise
	glm::vec3 m_Home{0};

	FIELDS(m_Layers, m_Obstacles, m_Bolts, m_Rings, m_ObstacleAnchor, m_Petals, m_Spark, m_Face, m_PetalBurst)
};

}
