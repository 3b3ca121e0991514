/*
 * Plays the timeline that celebrates the name, then lets the tongue fetch the sign and carry it to
 * the desk. The clips of the timeline each set off one step, through the menu above them; when it
 * stops, PullDown runs the lick and calls onDone. The parts are only told to leave, and the caller
 * clears up.
 */
#include "NameReveal.h"
#include "MainMenuContext.h"
#include "WindowHeight.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(NameReveal)
REGISTER(NameRevealAsset)

namespace
{

constexpr float SignHeights[] = {352, 263};          // in the lowest window and in the highest one
constexpr float LickTime = 0.08f, PullTime = 0.25f;  // seconds
constexpr float TongueLength = 16, SizeAtDesk = 0.36f, FrogDucks = 190;
constexpr float RevealBlastTime = 2, FadeTime = 1, BurstTime = 1;

}

void NameReveal::Play(glm::vec3 desk, const Callback<>& onDone)
{
	const glm::vec3 place = m_Sign->LocalPosition();
	m_Sign->SetLocalPosition({place.x, glm::mix(SignHeights[0], SignHeights[1], WindowHeight::Ratio()), place.z});
	auto& timeline = Need<Timeline>();
	timeline.Stopped.Add(this, [this, desk, onDone]
	{
		if (Owner().IsActiveInHierarchy()) PullDown(desk, onDone); // else the menu has been left
	});
	timeline.Play();
}

// The tongue is there at once, and sign and frog vanish behind the name on the desk.
void NameReveal::PullDown(glm::vec3 desk, const Callback<>& onDone)
{
	Radaz::Audio::AudioManager::Instance().PlaySFX("show/tongue");
	const float way = m_Sign->Position().y - m_Tongue->Position().y;
	m_Tongue->SetActive(true);
	// The middle moves by half the length, so the lower end stays at -20 while the upper one
	// grows. At a length of 160 the scale is 160 / 16 = 10 and the middle lies at 60.
	const auto lick = [this](float length)
	{
		m_Tongue->SetLocalScale({std::max(length, 0.1f) / TongueLength, 1, 1});
		m_Tongue->SetLocalPosition({0, length / 2 - 20, 0});
	};
	// The lick takes 0.08 seconds. What is joined runs beside the 0.25 seconds of the pull, so
	// tongue, sign and frog arrive together after 0.33.
	Sequence(m_Sign).Append(Tween::Run(m_Sign, 0.f, way, LickTime, lick).Ease(Ease::Linear))
		.Append(Tween::Run(m_Sign, way, 0.f, PullTime, lick).Ease(Ease::InQuad))
		.Join(Tween::Move(m_Sign, desk, PullTime).Ease(Ease::InQuad)).Join(Tween::Scale(m_Sign, SizeAtDesk, PullTime).Ease(Ease::InQuad))
		.Join(Tween::MoveLocal(m_Frog, Axis::Y, m_Frog->LocalPosition().y - FrogDucks, PullTime).Ease(Ease::InQuad))
		.Call([this, onDone]
		{
			// The parts begin to leave and onDone follows at once, so the caller has to keep this
			// object alive while they go.
			for (PopIn* part : Owner().GetAllBelow<PopIn>()) part->Leave();
			onDone();
		});
}

// ---- its timeline ----

namespace
{

class NameRevealBehaviour : public TimelineBehaviour
{
public:
	NameRevealBehaviour(MainMenuContext& menu, NameRevealAsset::eRevealSteps step, Radaz::Animations::RadazAnimator* name, std::string animation)
		: m_MainMenuContext(&menu), m_RevealStep(step), m_NameAnimator(name), m_NameAnimation(std::move(animation)) {}

	void OnFrame(float, float) override
	{
		using enum NameRevealAsset::eRevealSteps;
		// A clip may get many frames, but its step, such as the confetti, must happen once.
		if (!m_MainMenuContext || std::exchange(m_HasFired, true)) return;
		MenuStage& stage = m_MainMenuContext->Stage();
		switch (m_RevealStep)
		{
		case PLAY_NAME_BG_ANIMATION:
			if (m_NameAnimator) m_NameAnimator->Play(m_NameAnimation);
			return stage.Lights().PlayBurstParticles(BurstTime);
		case DIM_LIGHTS: return stage.Darken(true, FadeTime);
		case SHOW_LIGHTS:
			stage.Darken(false, FadeTime);
			stage.ThrowConfetti();
			return m_MainMenuContext->Host().Celebrate(RevealBlastTime);
		case IDLE_LIGHTS: return m_MainMenuContext->Host().CalmDown();
		}
	}

private:
	Ref<MainMenuContext> m_MainMenuContext;
	NameRevealAsset::eRevealSteps m_RevealStep;
	Ref<Radaz::Animations::RadazAnimator> m_NameAnimator;
	std::string m_NameAnimation;
	bool m_HasFired = false;
};

}

std::unique_ptr<TimelineBehaviour> NameRevealAsset::CreatePlayable()
{
	auto* menu = Owner().GetAbove<MainMenuContext>();
	// Without a menu above it there is no stage to act on, and the clip gets no behaviour.
	return menu ? std::make_unique<NameRevealBehaviour>(*menu, m_RevealStep, m_NameAnimator, m_NameAnimation) : nullptr;
}

}
