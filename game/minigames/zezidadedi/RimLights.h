#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::ZeziDadedi
{

// Lamps on a disc's edge light up: they run round it when it comes into play, and blink beside a marble that comes too near.
class RimLights : public Component
{
public:
	void RunRound(const SceneObject& disc);
	void Warn(const SceneObject* marble) { m_Marble = marble; } // none: no more

protected:
	void OnLateFrame() override;

private:
	Ref<const SceneObject> m_Disc, m_Marble;
	float m_Running = 0; // seconds that are left

	FIELDS()
};

}
