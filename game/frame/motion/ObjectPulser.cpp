/*
 * Runs an endless scale tween to and fro on a target, until it is destroyed.
 */
#include "ObjectPulser.h"
#include <engine/core/SceneObject.h>

namespace RadazTrovapark
{

REGISTER(ObjectPulser)

void ObjectPulser::StartPulse()
{
	m_ActiveTween.Kill();
	// Measured from the scale of the moment: 2 at strength 1.1 swells to 2.2.
	const glm::vec3 large = m_Target->LocalScale() * glm::vec3(m_PulseStrength, m_PulseStrength, 1);
	m_ActiveTween = Tween::Scale(m_Target, large, m_PulseLength).Ease(m_EastType).After(m_PulseDelay).Loops(-1, LoopMode::YoYo);
}

void ObjectPulser::OnWake() { if (m_PulseOnAwake) StartPulse(); }
void ObjectPulser::OnDestroy() { m_ActiveTween.Kill(); }

}
