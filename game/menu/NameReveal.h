#pragma once
#include <Radaz.Animations/RadazAnimator.h>
#include <engine/animation/Timeline.h>

namespace RadazTrovapark::MainMenu
{

// Celebrates the player's new name. Its timeline sets the lights; at the end the frog pulls the sign down to the desk.
class NameReveal : public Component
{
public:
	void Play(glm::vec3 desk, const Callback<>& onDone); // where the name is going to stand

private:
	void PullDown(glm::vec3 desk, const Callback<>& onDone);

	Ref<SceneObject> m_Sign, m_Frog, m_Tongue;

	FIELDS(m_Sign, m_Frog, m_Tongue)
};

// What the menu's stage does at a moment of that timeline, or the sign:
//
//     <NameRevealAsset at="0.8" m_RevealStep="PLAY_NAME_BG_ANIMATION" m_NameAnimator="#sign" m_NameAnimation="NameHops"/>
class NameRevealAsset : public TimelineClip
{
public:
	enum class eRevealSteps { PLAY_NAME_BG_ANIMATION, DIM_LIGHTS, SHOW_LIGHTS, IDLE_LIGHTS };

protected:
	std::unique_ptr<TimelineBehaviour> CreatePlayable() override;

private:
	eRevealSteps m_RevealStep = eRevealSteps::DIM_LIGHTS;
	Ref<Radaz::Animations::RadazAnimator> m_NameAnimator;
	std::string m_NameAnimation;

	FIELDS(m_RevealStep, m_NameAnimator, m_NameAnimation)
};

}
