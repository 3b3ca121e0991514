#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark
{

// A hard shake of a camera, or of anything else, that fades away: a collision, a fall. In a flat game with a screen 768
// units wide take an amount of 10 or more. It needs an object that nothing else moves; one swing or two of whatever moves
// anyway are simpler with FollowCamera::Shake or Tween::PunchMove, and TransformShake2D trembles on.
//
//     <CameraShakeController m_InitialShakeAmount="16" m_InitialDissipateSpeed="60"/>
//     m_Shake->ShakeCamera();
class CameraShakeController : public Component
{
public:
	enum eShakeFlag { X = 1, Y = 2, Z = 4 };

	static constexpr float SHAKE_AMOUNT = 0.2f;
	static constexpr float SHAKE_DISSIPATE_SPEED = 0.4f;
	static constexpr int DEFAULT_SHAKE_MODE = X | Y;

	void InitializeShake(float shakeAmount = SHAKE_AMOUNT, float shakeDissipateSpeed = SHAKE_DISSIPATE_SPEED, int shakeMode = DEFAULT_SHAKE_MODE);
	void ShakeCamera(); // at full strength, also in the middle of another shake
	void ResetShake();  // back to its place at once

protected:
	void OnWake() override;
	void OnFrame() override;
	void OnLateFrame() override;
	void OnDestroy() override;

private:
	float m_ShakeAmount = 0; // units to each side
	float m_InitialShakeAmount = SHAKE_AMOUNT;
	float m_InitialDissipateSpeed = SHAKE_DISSIPATE_SPEED; // units a second
	int m_ShakeMode = DEFAULT_SHAKE_MODE;
	glm::vec3 m_InitialPosition{0};
	RandomGenerator m_Random; // its own: levels depend on the app's

	FIELDS(m_InitialShakeAmount, m_InitialDissipateSpeed, m_ShakeMode)
};

}
