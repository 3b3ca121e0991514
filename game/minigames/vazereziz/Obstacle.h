#pragma once
#include "Pillar.h"
#include "Target.h"
#include "VazeRezizConfigurationValues.h"

namespace RadazTrovapark::VazeReziz
{

// A piece of the cave: a rock above, a rock below, and a ring for the rope between them. The same few come again and again.
class Obstacle : public Component
{
public:
	static constexpr float Width = 1.5f;

	int Number = 0; // counted from the beginning of the cave

	void SetPosition(glm::vec2 position, int look);
	void SetOpening(const Configurations::ObstacleOffsetValues& values, int level, bool isClear); // clear: no rock reaches in farther
	void SetOpening(float top, float bottom);
	void SetTarget(Target& target, Target::eTargetType type);
	Target* GetCurrentTarget() const { return m_TargetController; }
	void ReleaseTarget();

	SceneObject& Anchor() const { return *m_Anchor; }
	void Hold(bool isHeld); // the ring shows that the rope has bitten
	Pillar& Top() const { return *m_Top; }
	Pillar& Bottom() const { return *m_Bottom; }

private:
	void ResetDecorations();

	Ref<Pillar> m_Top, m_Bottom;
	Ref<SceneObject> m_Anchor;
	std::vector<Ref<SceneObject>> m_Decorations; // on the floor

	Ref<Target> m_TargetController;

	FIELDS(m_Top, m_Bottom, m_Anchor, m_Decorations)
};

}
