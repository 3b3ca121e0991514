#include "ViralCamera.h"

namespace RadazTrovapark::Rudaz
{

REGISTER(ViralCamera)

std::optional<glm::vec3> ViralCamera::Goal() const
{
	const float way = glm::radians(m_Flock->Heading());
	return *FollowCamera::Goal() + glm::vec3(std::cos(way), std::sin(way), 0) * (m_Flock->HasStarted() ? m_Ahead : 0);
}

}
