#pragma once
#include <engine/animation/Tween.h>
#include <engine/physics3d/Colliders3D.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::VozezAzuZiza
{

enum class eObstacleType { RIGHT, LEFT, CENTER };

// A thorn of ice: grumpy, wary of the comet, and happy for the first time when it has eaten it. Or, with IsEnergy, what
// the comet may eat.
class VozezAzuZizaObstacle : public Component
{
public:
	bool IsEnergy() const { return m_IsEnergy; }
	eObstacleType Type() const { return m_ObstacleType; }

	void StandAt(glm::vec2 place);
	void Reach(float x, float seconds); // out of the rock
	void BeWary(bool isWary);
	void Squint(); // almost melted
	void Slurp();
	void Smile();
	void Rest();

	float ShownAt() const; // sideways: a short thorn is drawn a little longer than it is, or its face would be in the rock
	glm::vec3 Mouth() const;
	SceneObject& Face() const { return m_Face->Owner(); }

private:
	void PlaceAt(float x);

	eObstacleType m_ObstacleType = eObstacleType::CENTER;
	bool m_IsEnergy = false;
	Ref<SceneObject> m_Look;
	Ref<Mood> m_Face;
	std::vector<Ref<SceneObject>> m_InTheRock; // what stays at the wall, however far the thorn reaches

	bool m_IsWary = false;

	FIELDS(m_ObstacleType, m_IsEnergy, m_Look, m_Face, m_InTheRock)
};

}
