/*
 * Holds the settings and the running state of a bounce through a row of scales. What FIELDS lists
 * is configured; the callbacks, timer, clock and flag belong to the run and are shared by
 * StartBounce, DoStartBounce, StopBounce and OnFrame. An item to scale must be set before a bounce
 * starts.
 */
#pragma once
#include <Radaz.Animations/Interpolation/InterpolationAnimation.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/core/Class.h>

// Lets something appear in a few swings from size to size.
//
//     <BouncyScale m_ItemToScale="#tile"><m_BounceValues>
//         <item Scale="1.2 1.2 1" TimeToBounce="0.15"/><item Scale="1 1 1" TimeToBounce="0.1"/>
//     </m_BounceValues></BouncyScale>
//     m_Bounce->StartBounce({this, &Wheel::OnTileShown});
class BouncyScale : public Component
{
public:
	// One step: the scale to arrive at, the time it takes to get there and the curve on the way.
	// The first step sets out from the start scale.
	struct BounceValue
	{
		glm::vec3 Scale{0};
		float TimeToBounce = 0; // seconds from the one before
		Radaz::Animations::Interpolation::InterpolationEaseInOutType Easing = Radaz::Animations::Interpolation::InterpolationEaseInOutType::Quad;

		FIELDS(Scale, TimeToBounce, Easing)
	};

	// In 2D this puts z at 1 in the start scale and the steps; a start scale set afterwards keeps
	// its own z.
	virtual void Initialize(bool initializeScale); // before the first bounce
	virtual void StartBounce(Callback<> onBounceDone = {}, Callback<> onBounceStart = {}) { StartBounce(m_DefaultDelay, std::move(onBounceDone), std::move(onBounceStart)); }
	virtual void StartBounce(float delay, Callback<> onBounceDone, Callback<> onBounceStart);
	void StopBounce(bool forceToFinalScale); // nobody is told

	SceneObject* ItemToScale() const { return m_ItemToScale; }
	void SetItemToScale(SceneObject* item) { m_ItemToScale = item; }
	const glm::vec3& StartScale() const { return m_StartScale; }
	void SetStartScale(glm::vec3 scale) { m_StartScale = scale; }
	float DefaultDelay() const { return m_DefaultDelay; }
	void SetDefaultDelay(float seconds) { m_DefaultDelay = seconds; }
	// Goes by the clock, so it stays true after a finished bounce, until StopBounce or the next
	// DoStartBounce sets the clock to 0. IsUpdating turns false at the end.
	bool IsStarted() const { return m_Time > 0; }
	bool IsUpdating() const { return m_IsUpdatingBounce; }
	// Without the delay: steps of 0.15 and 0.1 give 0.25 seconds.
	float TotalTime() const;

protected:
	void OnWake() override;
	void OnFrame() override;
	virtual void DoStartBounce();

private:
	void UpdateBounce();

	Callback<> m_OnBounceStart, m_OnBounceDone;
	Radaz::Utilities::Timer m_Timer; // of the delay
	Ref<SceneObject> m_ItemToScale;
	glm::vec3 m_StartScale{0};
	float m_DefaultDelay = 0;
	std::vector<BounceValue> m_BounceValues;
	bool m_Is2D = true;
	bool m_IsHandlingPauseManager = true;
	float m_Time = 0;
	bool m_IsUpdatingBounce = false;

	FIELDS(m_ItemToScale, m_StartScale, m_DefaultDelay, m_BounceValues, m_Is2D, m_IsHandlingPauseManager)
};
