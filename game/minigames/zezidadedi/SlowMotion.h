#pragma once
#include <engine/core/Claims.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::ZeziDadedi
{

// Everything slows down for a moment, or stands still.
class SlowMotion : public Component
{
public:
	void Slow(float scale, float seconds);
	void End();

protected:
	void OnDisable() override { End(); }

private:
	Claim m_Slowness;

	FIELDS()
};

}
