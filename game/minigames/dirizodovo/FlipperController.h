#pragma once
#include <Radaz.TouchInput/Components/TouchArea.h>
#include <engine/audio/AudioClip.h>
#include <engine/core/Event.h>
#include <engine/physics2d/Body2D.h>

namespace RadazTrovapark::DirizodOvo
{

enum class eFlipperState { START, MOVING_UP, MOVING_DOWN, END };

// The pan: up as long as a finger is down. More fingers change nothing, but the first that is lifted lets it fall.
class FlipperController : public Radaz::TouchInput::Components::TouchArea
{
public:
	Event<> OnFlipperStateChange;

	eFlipperState State() const { return m_State; }
	bool IsPressed() const { return m_State == eFlipperState::MOVING_UP || m_State == eFlipperState::END; }
	float Raised() const { return m_Raised; } // 0 to 1
	void Press();
	void Release();

	bool OnTouchBegan(const TouchEvent&) override { return Press(), true; }
	void OnTouchMoved(const TouchEvent&) override {}
	void OnTouchEnded(const TouchEvent&) override { Release(); }

protected:
	void OnWake() override { BeginTouching({.SwallowsTouches = false, .HandleMultipleTouch = true}); }
	void OnPhysicsStep() override;

private:
	void SetState(eFlipperState state);
	bool HasPatty() const;

	Ref<Body2D> m_Pivot;
	float m_StartAngle = 0, m_EndAngle = 0;
	float m_ActivationLength = 0.1f; // seconds of a whole swing
	Ref<AudioClip> m_PanFlipSFX, m_PattyFlipSFX, m_ClangSFX;

	eFlipperState m_State = eFlipperState::START;
	float m_SwingTime = 0; // of the swing that goes on
	float m_Raised = 0;

	FIELDS(m_Pivot, m_StartAngle, m_EndAngle, m_ActivationLength, m_PanFlipSFX, m_PattyFlipSFX, m_ClangSFX)
};

}
