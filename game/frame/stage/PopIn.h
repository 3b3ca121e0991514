#pragma once
#include <engine/animation/Tween.h>
#include <engine/audio/AudioClip.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark
{

// A sign that pops in whenever its object is shown, and out again when it is told to leave. What slides is a UIPanel.
class PopIn : public Component
{
public:
	void Leave(); // its object is hidden afterwards
	void Return(); // shows it, also in the middle of its leaving
	void ShowFor(float seconds);

protected:
	void OnWake() override;
	void OnEnable() override;

private:
	float m_Delay = 0; // seconds, of its coming
	Ref<AudioClip> m_Sound;

	glm::vec3 m_Scale{1};
	Tween m_Way;
	bool m_IsLeaving = false;

	FIELDS(m_Delay, m_Sound)
};

}
