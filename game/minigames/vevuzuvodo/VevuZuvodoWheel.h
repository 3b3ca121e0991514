#pragma once
#include "VevuZuvodoDartObject.h"
#include "VevuZuvodoProgression.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/ClipPlayer.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::VevuZuvodo
{

// The planet: it turns, now and then the other way, and carries all that sticks in it. Each hit cracks it a little further, until
// it bursts and only a baby planet is left, which hops away.
class VevuZuvodoWheel : public Component
{
public:
	static constexpr float Radius = 162;
	static constexpr float ExplosionAnimationLength = 0.9f; // seconds
	static constexpr int BOSS_FREQUENCY = 5;                // every fifth planet is a boss
	static bool IsBoss(int level) { return (level + 1) % BOSS_FREQUENCY == 0; }

	void Initialize(const WheelDifficultyData& difficulty, int level);
	void AddObstacle(VevuZuvodoDartObject& obstacle, float angle);
	void StickDart(VevuZuvodoDartObject& dart);    // in its lower edge
	void Tremble(float landedRatio);               // after a hit
	void Explode();
	void Laugh();

	glm::vec3 LowerEdge() const { return m_Middle - glm::vec3(0, Radius, 0); }
	float RotationSpeed() const { return m_RotationSpeed; } // degrees a second, counter-clockwise

	static float GapAt(float distance); // degrees that two rockets need there

	// Who would touch a rocket whose tip is so far below the planet's middle, some time from now; none: nobody.
	VevuZuvodoDartObject* InTheWay(float distance = Radius, float secondsAhead = 0) const;

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnFrame() override;

private:
	void ChooseWheel(int level);
	void Mend();
	void UpdateSpeed();
	void ShowDirection();
	void ShowCracks(size_t count);
	void StartleNeighbours(const VevuZuvodoDartObject& dart);
	void Burst();
	VevuZuvodoDartObject* FindNear(float angle, float gap, float secondsAhead) const;

	Ref<SceneObject> m_WheelTransform, m_StuckParent, m_HoleParent;
	Ref<SceneObject> m_HolePrefab;
	std::vector<Ref<SceneObject>> m_DamageSprites;          // cracks
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_GreyParts; // which a ramp colours
	Ref<Material> m_PlanetMaterial;
	Ref<Mood> m_Planets;                                    // its skins
	Ref<Mood> m_Face, m_Direction;
	Ref<SceneObject> m_Crown, m_Lids;
	Ref<ClipPlayer> m_ExplosionOL;
	Ref<RadazTrovapark::Burst> m_Sweets;

	glm::vec3 m_Middle{0}, m_Home{0};                       // in the world; beside its anchor
	float m_Angle = 0;
	float m_RotationSpeed = 0;
	bool m_IsExploding = false;
	bool m_UseChangeDirection = false;                      // this planet turns round now and then
	float m_MinChangeDirectionTime = 0, m_MaxChangeDirectionTime = 0;
	float m_ChangeDirectionTimer = 0;                       // seconds
	float m_LerpStartSpeed = 0, m_CurrentLerpTime = 1;      // of a turn: 0 to 1
	float m_CrownHeight = 0, m_CrownHop = 0;
	int m_Hits = 0;
	std::vector<Ref<VevuZuvodoDartObject>> m_Stuck;
	std::vector<Ref<SceneObject>> m_Holes;

	FIELDS(m_WheelTransform, m_StuckParent, m_HoleParent, m_HolePrefab, m_DamageSprites, m_GreyParts, m_PlanetMaterial, m_Planets, m_Face, m_Direction, m_Crown, m_Lids, m_ExplosionOL,
		m_Sweets)
};

}
