/*
 * Shifts the camera's goal along the swarm's heading, but only while a run is on.
 */
#include "ViralCamera.h"

namespace RadazTrovapark::Rudaz
{

REGISTER(ViralCamera)

std::optional<glm::vec3> ViralCamera::Goal() const
{
	return *FollowCamera::Goal() + glm::vec3(WayOf(m_Flock->Heading()), 0) * (m_Flock->HasStarted() ? m_Ahead : 0);
}

}
