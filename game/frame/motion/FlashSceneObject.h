#pragma once
#include <engine/core/Event.h>
#include <engine/core/SceneObject.h>

// Lets an object blink by hiding and showing it: somebody who has been hit. Its owner steps it each frame.
//
//     FlashSceneObject m_Blink{m_Fish};
//     m_Blink.Flash(3, 0.1f, {this, &FishView::OnBlinked});
//     void OnFrame() override { m_Blink.UpdateFlash(); }
class FlashSceneObject
{
public:
	FlashSceneObject() = default;
	explicit FlashSceneObject(SceneObject* target) : m_BlinkTarget(target), m_OriginalState(target && target->IsActive()) {}

	void SetBlinkTarget(SceneObject* target) { m_BlinkTarget = target; }
	void Flash(int nbFlashes, float frequency, Callback<> doneAction = {}); // frequency: seconds that it is hidden, and shown
	void UpdateFlash();
	void StopFlash(); // and shows it as it was

private:
	Ref<SceneObject> m_BlinkTarget;
	bool m_OriginalState = false;
	Callback<> m_Done;
	int m_NbFlashes = 0; // changes to go through
	int m_CurrentFlashes = 0;
	float m_Frequency = 0;
	float m_TimeCount = 0;
	bool m_IsFlashing = false;
};
