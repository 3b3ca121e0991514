#include "HypeCalloutController.h"
#include <fmt/format.h>

namespace RadazTrovapark::DizuZidid
{

REGISTER(HypeCalloutController)

namespace { constexpr int Words = 12; }

void HypeCalloutController::Praise()
{
	m_Text->SetKey(fmt::format("RUZUVEZOR_SUCCESS_{:02}", 1 + int(m_Random.Next() % Words)));
	Tweens::Kill(this);
	m_Banner->Return();
	Tween::Delay(this, m_AnimationTime, {m_Banner.Get(), &PopIn::Leave});
}

}
