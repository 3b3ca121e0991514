#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/GlobalRandom.h>
#include <memory>

namespace RadazTrovapark
{

// Lets an object tremble round its place for as long as it says: fear, engines. For a jolt take Tween::PunchMove. Shakes that
// are started on top of each other add up, and what is above 1 fades first.
//
//     <TransformShake2D><m_ShakeValues Duration="0.3" Amplitude="12" Recovery="4"/></TransformShake2D>
//     m_Shake->StartShake();
class TransformShake2D : public Component
{
public:
	enum class eShakeDimensions { X_AND_Y, X_ONLY, Y_ONLY }; // the last two shake to one side only

	struct TransformShakeValues
	{
		float Duration = 0;      // seconds at full strength. They are counted down here: whoever shares it shares them.
		bool Infinite = false;   // until Reset
		float Amplitude = 2;
		float Recovery = 1;      // the share of the strength that is lost in a second
		float SmoothStep = 0;    // above 0 it glides from place to place; 10 is soft, 40 hard
		bool ResetInitialPosition = false; // shakes round where it is when it starts
		eShakeDimensions ShakeDimensions = eShakeDimensions::X_AND_Y;

		FIELDS(Duration, Infinite, Amplitude, Recovery, SmoothStep, ResetInitialPosition, ShakeDimensions)
	};

	void StartShake(std::shared_ptr<TransformShakeValues> shakeValues = nullptr, bool resetInitialPosition = false);
	void Reset(); // back to its place at once
	void Reset(glm::vec3 position, bool updateInitialPos);

	bool IsRunning() const { return m_IsRunning; }
	const std::shared_ptr<TransformShakeValues>& ShakeValues() const { return m_ShakeValues; }

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void Shake();
	void FadeTrauma();

	bool m_ShakeOnAwake = false;
	std::shared_ptr<TransformShakeValues> m_ShakeValues;
	bool m_IsRunning = false;
	float m_TraumaLevel = 0; // how strong it shakes
	glm::vec3 m_InitialPosition{0};
	RandomGenerator m_Random; // its own: levels depend on the app's

	FIELDS(m_ShakeOnAwake, m_ShakeValues)
};

}
