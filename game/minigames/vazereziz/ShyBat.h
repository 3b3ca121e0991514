#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::VazeReziz
{

// A bat far behind, which gets out of the way when the ball would hide it.
class ShyBat : public Component
{
protected:
	void OnLateFrame() override;

private:
	Ref<SceneObject> m_Ball, m_Camera;

	FIELDS(m_Ball, m_Camera)
};

}
