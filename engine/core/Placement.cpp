/*
 * Computes where an object stands from its local pose and its parents. Setters for world values
 * convert to local ones and end in Change, which notes the pose before a physics step and marks
 * the world matrices from here down as stale. WorldMatrix rebuilds a stale one when it is next
 * read. For drawing, poses moved in the latest step are blended between before and after it.
 */
#include "SceneObject.h"
#include "Time.h"
#include <glm/gtc/matrix_transform.hpp>

namespace Engine
{

namespace
{

// Scaling the columns of the rotation applies the scale first, then the turn, then the shift.
glm::mat4 Matrix(glm::vec3 position, glm::quat rotation, glm::vec3 scale)
{
	glm::mat4 matrix = glm::mat4_cast(rotation);
	matrix[0] *= scale.x;
	matrix[1] *= scale.y;
	matrix[2] *= scale.z;
	matrix[3] = glm::vec4(position, 1);
	return matrix;
}

}

glm::quat RotationFromAngles(glm::vec3 degrees)
{
	const glm::vec3 angles = glm::radians(degrees);
	return glm::angleAxis(angles.y, glm::vec3(0, 1, 0)) * glm::angleAxis(angles.x, glm::vec3(1, 0, 0))
		* glm::angleAxis(angles.z, glm::vec3(0, 0, 1));
}

glm::vec3 AnglesFromRotation(glm::quat rotation)
{
	// m[2][1] is -sin(x). The rest of column 2 is cos(x) times the sine and cosine of y, and row 1
	// of columns 0 and 1 holds cos(x) times those of z, so atan2 cancels cos(x).
	const glm::mat3 m = glm::mat3_cast(rotation); // columns; m = Y * X * Z
	const float sine = glm::clamp(-m[2][1], -1.f, 1.f);
	glm::vec3 angles;
	angles.x = std::asin(sine);
	if (std::abs(sine) < 0.99999f)
	{
		angles.y = std::atan2(m[2][0], m[2][2]);
		angles.z = std::atan2(m[0][1], m[1][1]);
	}
	else // looking straight up or down only the sum of the other two is known
	{
		// cos(x) is nearly 0 here, so the quotients above would be noise. The whole remaining turn
		// is given to y.
		angles.y = std::atan2(-m[0][2], m[0][0]);
		angles.z = 0;
	}
	angles = glm::degrees(angles);
	for (int i = 0; i < 3; ++i)
	{
		// An angle of -30 becomes 330, while rounding noise such as -0.00001 becomes 0 rather than
		// almost 360.
		if (angles[i] < -1e-4f) angles[i] += 360;
		else if (angles[i] <= 0) angles[i] = 0; // also of -0
	}
	return angles;
}

Placement::Placement() = default;

const Placement* Placement::Above() const { return static_cast<const SceneObject*>(this)->Parent(); }

const glm::mat4& Placement::WorldMatrix() const
{
	if (!m_IsWorldStale) return m_World;
	m_World = Matrix(m_Pose.position, m_Pose.rotation, m_Pose.scale);
	// Reading the parent's matrix also freshens it, which keeps the rule that below a stale matrix
	// all are stale.
	if (const Placement* above = Above()) m_World = above->WorldMatrix() * m_World;
	m_IsWorldStale = false;
	return m_World;
}

glm::quat Placement::Rotation() const
{
	// Multiplied up through the parents rather than taken from the world matrix, which has the
	// scales mixed in.
	const Placement* above = Above();
	return above ? above->Rotation() * m_Pose.rotation : m_Pose.rotation;
}

glm::vec3 Placement::WorldScale() const
{
	// Undoing the world rotation leaves the scales on the diagonal, with their signs.
	const glm::mat3 unturned = glm::transpose(glm::mat3_cast(Rotation())) * glm::mat3(WorldMatrix());
	return {unturned[0][0], unturned[1][1], unturned[2][2]};
}

glm::vec3 Placement::Angles() const { return AnglesFromRotation(Rotation()); }
glm::vec3 Placement::LocalAngles() const { return AnglesFromRotation(m_Pose.rotation); }
glm::vec3 Placement::Right() const { return Rotation() * glm::vec3(1, 0, 0); }
glm::vec3 Placement::Up() const { return Rotation() * glm::vec3(0, 1, 0); }
glm::vec3 Placement::Forward() const { return Rotation() * glm::vec3(0, 0, 1); }
glm::vec3 Placement::ToWorld(glm::vec3 localPoint) const { return glm::vec3(WorldMatrix() * glm::vec4(localPoint, 1)); }
// Needs a matrix that can be inverted, so no scale from here upwards may be zero. SetPosition has
// the same need for its parents.
glm::vec3 Placement::ToLocal(glm::vec3 worldPoint) const { return glm::vec3(glm::inverse(WorldMatrix()) * glm::vec4(worldPoint, 1)); }

void Placement::SetPosition(glm::vec3 position)
{
	const Placement* above = Above();
	SetLocalPosition(above ? above->ToLocal(position) : position);
}

void Placement::SetRotation(glm::quat rotation)
{
	const Placement* above = Above();
	SetLocalRotation(above ? glm::inverse(above->Rotation()) * rotation : rotation);
}

void Placement::SetAngles(glm::vec3 degrees) { SetRotation(RotationFromAngles(degrees)); }
void Placement::SetLocalAngles(glm::vec3 degrees) { SetLocalRotation(RotationFromAngles(degrees)); }
void Placement::SetLocalPosition(glm::vec3 position) { Change({position, m_Pose.rotation, m_Pose.scale}); }
// Normalized so that rounding doesn't build up over many turns; the matrices here are right for
// unit quaternions.
void Placement::SetLocalRotation(glm::quat rotation) { Change({m_Pose.position, glm::normalize(rotation), m_Pose.scale}); }
void Placement::SetLocalScale(glm::vec3 scale) { Change({m_Pose.position, m_Pose.rotation, scale}); }

void Placement::Change(const Pose& pose)
{
	if (pose == m_Pose) return; // who only holds something where it is doesn't end its gliding between two steps
	// A move outside a physics step shows at once and ends any gliding.
	if (!Time::IsInPhysicsStep()) m_MovedInStep = -1;
	else if (m_MovedInStep != Time::PhysicsStepCount())
	{
		// The first change in a step keeps the old pose. Later ones in the same step leave it, so
		// drawing glides from where the step began.
		m_MovedInStep = Time::PhysicsStepCount();
		m_BeforeStep = m_Pose;
	}
	m_Pose = pose;
	PlaceHasChanged();
}

// Below a stale one all are stale already: whoever reads a child's matrix reads its parents' first.
void Placement::PlaceHasChanged()
{
	if (m_IsWorldStale) return;
	m_IsWorldStale = true;
	m_Version++;
	for (SceneObject* child : static_cast<SceneObject*>(this)->Children()) child->PlaceHasChanged();
}

Placement::Pose Placement::DrawnPose() const
{
	if (m_MovedInStep < 0 || m_MovedInStep != Time::PhysicsStepCount()) return m_Pose;
	// 0 shows the pose before the step and 1 the present one: from x = 2 to 4, a part of 0.25
	// draws 2.5.
	const float part = Time::BetweenPhysicsSteps();
	return {glm::mix(m_BeforeStep.position, m_Pose.position, part), glm::slerp(m_BeforeStep.rotation, m_Pose.rotation, part),
		glm::mix(m_BeforeStep.scale, m_Pose.scale, part)};
}

glm::mat4 Placement::DrawnMatrix() const
{
	// A still child of a gliding parent must glide along, so the parents are searched too. If none
	// has moved in the latest step, the stored world matrix will do.
	bool isBetweenSteps = false;
	for (const Placement* each = this; each && !isBetweenSteps; each = each->Above())
		isBetweenSteps = each->m_MovedInStep >= 0 && each->m_MovedInStep == Time::PhysicsStepCount();
	if (!isBetweenSteps) return WorldMatrix();

	const Pose pose = DrawnPose();
	const glm::mat4 local = Matrix(pose.position, pose.rotation, pose.scale);
	const Placement* above = Above();
	// Asks for the parent's drawn matrix, not its world matrix, or the child would run ahead of it
	// between steps.
	return above ? above->DrawnMatrix() * local : local;
}

}
