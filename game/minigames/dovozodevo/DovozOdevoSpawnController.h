#pragma once
#include "DovozOdevoEvents.h"
#include "DovozOdevoSpawnSection.h"
#include <Radaz.Patterns/Pooling/Pool.h>
#include <game/frame/random/Random.h>

namespace RadazTrovapark::DovozOdevo
{

// Builds the tower downwards from where it stands, always as far as can be seen. Every round of a visit has the same one.
class DovozOdevoSpawnController : public Component, public Radaz::SeededRandom::ISeed
{
public:
	void ResetSpawner();   // takes all of it away
	void StartSpawning();

	void SeedRandom(Radaz::SeededRandom::Random& random) override { m_Random = random.GetRandomInstance(*this); }

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnLateFrame() override;

private:
	struct Active
	{
		Ref<DovozOdevoSpawnSection> section;
		size_t kind;
	};

	void AttemptToSpawn();
	void SpawnSection();
	void LetHoneyRun(const DovozOdevoPiece& over);
	void OnPieceDestroyed(const DovozOdevoPieceDestroyedEvent& piece);
	void OnSectionDeactivated(const DovozOdevoSectionDeactivatedEvent& emptied);

	std::vector<Ref<DovozOdevoSpawnSection>> m_Sections; // that the tower is made of
	Ref<DovozOdevoPiece> m_Piece;
	std::vector<Ref<Mesh>> m_Looks, m_LooksBelow; // of the blocks; below another one they are plain
	Ref<Burst> m_Honey;
	std::vector<Ref<SceneObject>> m_Drips; // over blocks that nothing lies on: in turn, for the oldest are out of sight by then
	Ref<SceneObject> m_CameraAnchor; // that it reaches below
	Ref<SceneObject> m_Floor;        // at its lower end
	Ref<SceneObject> m_Camera;

	std::vector<Radaz::Patterns::Pooling::Generic::Pool<DovozOdevoSpawnSection*>> m_SectionPool; // of each kind
	std::vector<Active> m_ActiveSections;
	std::shared_ptr<Radaz::SeededRandom::Random> m_Random;
	size_t m_NextDrips = 0;
	float m_Bottom = 0; // of the tower, below where it stands
	bool m_IsSpawning = false;

	FIELDS(m_Sections, m_Piece, m_Looks, m_LooksBelow, m_Honey, m_Drips, m_CameraAnchor, m_Floor, m_Camera)
};

}
