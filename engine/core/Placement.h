#pragma once
#include "Namespace.h"
#include <cstdint>
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

namespace Engine
{

class SceneObject;

// Where an object stands: x to the right, y up, z away from the viewer. Turns about z are counter-clockwise as seen;
// angles are in degrees and turn about z, then x, then y. "Local" is relative to the parent.
class Placement
{
public:
	glm::vec3 Position() const { return glm::vec3(WorldMatrix()[3]); }
	glm::quat Rotation() const;
	glm::vec3 Angles() const;           // 0 to 360
	glm::vec3 WorldScale() const;       // exact unless a turned child stands below an unevenly scaled parent
	void SetPosition(glm::vec3 position);
	void SetRotation(glm::quat rotation);
	void SetAngles(glm::vec3 degrees);

	const glm::vec3& LocalPosition() const { return m_Pose.position; }
	const glm::quat& LocalRotation() const { return m_Pose.rotation; }
	const glm::vec3& LocalScale() const { return m_Pose.scale; }
	glm::vec3 LocalAngles() const;
	void SetLocalPosition(glm::vec3 position);
	void SetLocalRotation(glm::quat rotation);
	void SetLocalAngles(glm::vec3 degrees);
	void SetLocalScale(glm::vec3 scale);
	void SetLocalScale(float scale) { SetLocalScale(glm::vec3(scale)); }

	void Move(glm::vec3 by) { SetPosition(Position() + by); }
	void Turn(glm::vec3 degrees) { SetLocalAngles(LocalAngles() + degrees); }

	glm::vec3 ToWorld(glm::vec3 localPoint) const;
	glm::vec3 ToLocal(glm::vec3 worldPoint) const;
	glm::vec3 Right() const;
	glm::vec3 Up() const;
	glm::vec3 Forward() const;

	const glm::mat4& WorldMatrix() const;

	// For drawing: what moved in the last physics step is shown between its last two steps, all else where it stands.
	glm::mat4 DrawnMatrix() const;

	// After a jump inside a physics step (a piece that goes back to the other edge): seen at its new place at once.
	void ShowHereAtOnce() { m_MovedInStep = -1; }

	// Changes whenever the place in the world has changed since WorldMatrix was last read.
	uint32_t PlacementVersion() const { return m_Version; }

private:
	friend class SceneObject; // the only one that is a placement
	Placement();

	struct Pose
	{
		glm::vec3 position;
		glm::quat rotation;
		glm::vec3 scale;
		bool operator==(const Pose&) const = default;
	};

	const Placement* Above() const;
	void Change(const Pose& pose);
	void PlaceHasChanged(); // also for everything below
	Pose DrawnPose() const;

	Pose m_Pose{glm::vec3(0), glm::quat(1, 0, 0, 0), glm::vec3(1)};
	mutable glm::mat4 m_World{1};
	mutable bool m_IsWorldStale = true; // nobody has told a new one where its parent stands
	uint32_t m_Version = 0;

	// Where it stood before the last physics step that moved it, and which step that was.
	Pose m_BeforeStep = m_Pose;
	int m_MovedInStep = -1;
};

glm::quat RotationFromAngles(glm::vec3 degrees);
glm::vec3 AnglesFromRotation(glm::quat rotation); // 0 to 360

}
