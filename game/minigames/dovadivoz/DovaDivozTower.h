#pragma once
#include "DovaDivozPlatform.h"
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Curve.h>

namespace RadazTrovapark::DovaDivoz
{

// All rings of a round, from the bottom up. It sends one after the other on its way, faster and faster.
class DovaDivozTower : public Component
{
public:
	using Platforms = std::vector<Ref<DovaDivozPlatform>>;

	void StartMoving(); // the first ring sets out
	void StopMoving();  // all stay where they are
	void Clear();

	const Platforms& Rings() const { return m_Platforms; }
	void Glow(const Platforms& rings); // for a moment
	void Nudge(size_t top, glm::vec3 by); // that ring, then those below it, ever less

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnDestroy() override;

private:
	void SpawnPlatform();
	float NextPlatformSpeed() const;
	void StartMovingNextPlatform();
	void StopGlow();

	Ref<DovaDivozPlatform> m_OriginalPlatform; // a template
	Ref<Material> m_PlatformGlowMaterial;
	Curve m_PulseGlowCurve; // over 0 to 1

	Platforms m_Platforms, m_GlowingPlatforms;
	Radaz::Utilities::Timer m_NextPlatformTimer;
	size_t m_CurrentPlatformIndex = 0; // the last one that has set out
	float m_TimeElapsed = 0;
	bool m_IsMoving = false;

	FIELDS(m_OriginalPlatform, m_PlatformGlowMaterial, m_PulseGlowCurve)
};

}
