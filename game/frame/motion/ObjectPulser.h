#pragma once
#include <engine/animation/Tween.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark
{

// Swells and shrinks an object without end.
//
//     <ObjectPulser m_Target="#heart" m_PulseLength="0.4" m_PulseStrength="1.1" m_PulseOnAwake="true"/>
class ObjectPulser : public Component
{
public:
	void StartPulse();

protected:
	void OnWake() override;
	void OnDestroy() override;

private:
	Ref<SceneObject> m_Target;
	Ease m_EastType = Ease::Linear;
	float m_PulseLength = 0;   // seconds, one way
	float m_PulseStrength = 1; // how large it gets
	float m_PulseDelay = 0;
	bool m_PulseOnAwake = false;
	Tween m_ActiveTween;

	FIELDS(m_Target, m_EastType, m_PulseLength, m_PulseStrength, m_PulseDelay, m_PulseOnAwake)
};

}
