#pragma once
#include <Radaz.UI.Components/UIButtonEffect.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/drawing/Renderer.h>

// Hides its object, the glint on a button, while the button is pressed.
class ShineUIButtonEffect : public Radaz::UI::Components::UIButtonEffect
{
protected:
	void OnButtonDown() override { _target->SetActive(false); }
	void OnButtonUp() override { _target->SetActive(true); }
	void OnButtonCancel() override { _target->SetActive(true); }
	void OnButtonFire() override { _target->SetActive(true); }

private:
	FIELDS()
};

// A gleam that runs over something now and then. It stands on the gleam.
//
//     <ButtonShineAnimation m_EndPosition="200 0 0" m_AnimationTime="0.6" m_FadeTime="0.2" m_Cooldown="3"/>
class ButtonShineAnimation : public Component
{
protected:
	void OnWake() override;
	void OnFrame() override { m_Timer.Update(); }

private:
	void Shine();
	void Rest();

	glm::vec3 m_EndPosition{0};  // relative to its parent
	float m_AnimationTime = 0.6f;
	float m_Cooldown = 3;        // seconds between two
	float m_FadeTime = 0.2f;     // of each end
	Ref<Renderer> m_Renderer;
	Radaz::Utilities::Timer m_Timer;
	glm::vec3 m_StartingPosition{0};

	FIELDS(m_EndPosition, m_AnimationTime, m_Cooldown, m_FadeTime)
};
