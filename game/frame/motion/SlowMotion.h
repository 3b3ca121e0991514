#pragma once
#include <engine/core/Claims.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark
{

// Everything slows down for a moment, or stands still.
//
//     <object name="Diner"><Diner/><SlowMotion/></object>
//     Need<SlowMotion>().Slow(0.3f, 0.15f);
class SlowMotion : public Component
{
public:
	void Slow(float scale, float seconds); // real ones
	void End();

protected:
	void OnDisable() override { End(); }

private:
	Claim m_Slowness;

	FIELDS()
};

}
