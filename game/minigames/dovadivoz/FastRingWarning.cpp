#include "FastRingWarning.h"

namespace RadazTrovapark::DovaDivoz
{

REGISTER(FastRingWarning)

namespace
{

constexpr float Fast = 50;     // degrees a second
constexpr float SeenFrom = 40; // degrees: nearer to the front it is in the picture

}

void FastRingWarning::Watch(const DovaDivozPlatform& next)
{
	const bool isComing = std::abs(next.MovementSpeed()) > Fast && std::abs(next.Yaw()) > SeenFrom;
	m_Arrows->SetActive(isComing);
	if (!isComing) return;
	const float side = next.Yaw() < 0 ? 1.f : -1.f;
	Owner().SetPosition({0, next.Owner().Position().y, Owner().Position().z});
	Owner().SetLocalScale({side, 1, 1});
	Owner().ShowHereAtOnce();
}

}
