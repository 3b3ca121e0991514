#pragma once
#include "FlipperController.h"
#include "PattyDropper.h"
#include <game/frame/gains/Gain.h>

namespace RadazTrovapark::DirizodOvo
{

// The round: one patty at a time is thrown, and lies on the stack or is lost. From then on the stack sinks when it gets too
// high. Who loses one before the first lies there gets another.
class PattyManager : public Component
{
public:
	Event<> OnPattyPlaced;           // and the next may come
	Event<Patty&> OnPattyFlipped;
	Event<bool> OnPattyLanded;       // straight on the last one?
	Event<glm::vec2> OnPattyLost;    // where
	Event<> OnGameLost;

	void StartGame() { m_IsPlaying = true; }
	void StopGame() { m_IsPlaying = false; }
	void Reset();

	bool ShouldSpawnPatty() const { return m_IsPlaying && !m_ActivePatty && !m_IsStackMoving; }
	Patty* ActivePatty() const { return m_ActivePatty; }
	const std::vector<Ref<Patty>>& PlacedPatties() const { return m_PlacedPatties; }
	Patty* HighestPatty() const { return m_HighestPatty; }
	float PanEndX() const { return m_ValidPattyPosition->Position().x; }
	float BunX() const { return m_BottomBun->Position().x; }
	float BunY() const { return m_BottomBun->Position().y; }

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	void OnPattyDropped(Patty& patty) { m_ActivePatty = &patty; }
	void OnFlipperStateChange();
	void PlacePatty();
	void LosePatty();
	void UpdateScore(Patty& patty);
	void SquashStack();
	void MoveStack();

	Ref<SceneObject> m_PlacedPattyParent, m_ValidPattyPosition, m_DespawnPattyHeight, m_RepositonToPositionAnchor, m_BottomBun;
	Ref<FlipperController> m_Flipper;
	Ref<PattyDropper> m_Dropper;
	Ref<Gain> m_Point, m_StackBonus;
	Ref<SceneObject> m_StraightGlow;

	std::vector<Ref<Patty>> m_PlacedPatties; // the lowest first
	Ref<Patty> m_ActivePatty, m_LastPlacedPatty, m_HighestPatty;
	glm::vec3 m_BunStart{0};
	float m_DropDelay = 0;
	bool m_IsPlaying = false, m_IsStackMoving = false;

	FIELDS(m_PlacedPattyParent, m_ValidPattyPosition, m_DespawnPattyHeight, m_RepositonToPositionAnchor, m_BottomBun, m_Flipper, m_Dropper, m_Point, m_StackBonus,
		m_StraightGlow)
};

}
