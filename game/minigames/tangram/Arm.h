#pragma once
#include <Radaz.Sprites/Hose.h>
#include <engine/animation/Tween.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::Tangram
{

enum class ArmPose { Rests, Cheers, Startles };

// An arm that a figure grows when it wakes up. It is drawn as the right one; what is above it mirrors it for the left.
class Arm : public Component
{
public:
	void Grow(const Color& color);
	void Vanish();
	void Take(ArmPose pose) { m_Pose = pose; }
	void ReachFor(SceneObject* target) { m_Target = target; } // as long as that is on its side; none: nothing
	void TakeBalloons();

protected:
	void OnFrame() override;

private:
	Ref<Radaz::Sprites::Hose> m_Sleeve;
	Ref<Mood> m_Glove;
	Ref<SceneObject> m_Balloons;

	ArmPose m_Pose = ArmPose::Rests;
	Ref<SceneObject> m_Target;
	bool m_IsReaching = false;

	FIELDS(m_Sleeve, m_Glove, m_Balloons)
};

}
