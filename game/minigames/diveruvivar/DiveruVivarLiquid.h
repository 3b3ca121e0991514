#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::DiveruVivar
{

// The milk in the bowl: blocks that fall into it splash and sink.
class DiveruVivarLiquid : public Component
{
protected:
	void OnTriggerEnter(Collider& other) override;

private:
	Ref<SceneObject> m_LerpTarget;
	Ref<Burst> m_Splash;

	FIELDS(m_LerpTarget, m_Splash)
};

}
