/*
 * Starts a crab's clips together with the matching face and dust. Everything goes through Begin,
 * which starts the timer for an animation that lasts a set time. While it runs, PlayIdle and
 * PlayWalk are only noted, and OnFrame begins the latest noted one when the time is up. The other
 * calls cut in at once and drop what was noted. Animations are told apart by address, so the
 * constants have to be passed by reference.
 */
#include "CrabAnimationController.h"
#include <engine/core/Whims.h>

namespace RadazTrovapark::ZizoZover
{

REGISTER(CrabAnimationController)

struct CrabAnimation
{
	const char* clip;
	const char* face;  // none: the crab's usual one
	float lasts = 0;   // seconds in which standing and walking wait
};

namespace
{

constexpr CrabAnimation Waits{"Wait", "calm"};
constexpr CrabAnimation Idles{"Idle", nullptr};
constexpr CrabAnimation Walks{"Walk", "glad"};
constexpr CrabAnimation Jumps{"Jump", "effort", 0.25f};
constexpr CrabAnimation Spawns{"Spawn", "glad", 0.3f};
constexpr CrabAnimation Falls{"Fall", "startled"};
constexpr CrabAnimation Relief{"Relief", "relieved", 1};
constexpr CrabAnimation Cheers{"Cheer", "glad", 10}; // until the next round
constexpr CrabAnimation Rescue{"Rescue", "sorry"};

}

void CrabAnimationController::OnWake() { m_Animator = &Need<Animator>(); }

void CrabAnimationController::OnFrame()
{
	// Updated before the check, so a waiting animation begins in the same frame in which the time
	// runs out.
	m_AnimationTimer.Update();
	if (m_UpNextAnimation && !m_AnimationTimer.IsStarted()) Begin(*m_UpNextAnimation);
}

void CrabAnimationController::PlayStartScreenIdle() { Begin(Waits); }
void CrabAnimationController::PlayIdle() { PlayUpNext(Idles); }
void CrabAnimationController::PlayWalk() { PlayUpNext(Walks); }
void CrabAnimationController::PlayJump() { Begin(Jumps); }
void CrabAnimationController::PlaySpawn() { Begin(Spawns); }
void CrabAnimationController::PlayFall() { if (m_CurrentAnimation != &Falls) Begin(Falls); }
void CrabAnimationController::PlayCheer() { Begin(Cheers); }
void CrabAnimationController::PlayRelief() { Begin(Relief); }
void CrabAnimationController::PlayRescue() { Begin(Rescue); }

void CrabAnimationController::PlayDeath()
{
	m_LastDeath = Whims().Other(m_LastDeath, int(m_DeathAnimations.size()));
	Begin({m_DeathAnimations[size_t(m_LastDeath)].c_str(), "dizzy"});
	// Begin has stored the address of a temporary that is gone by now. With null, SetWorried
	// leaves the dizzy face alone and the next animation isn't taken for one already playing.
	m_CurrentAnimation = nullptr;
}

void CrabAnimationController::SetWorried(bool isWorried)
{
	if (std::exchange(m_IsWorried, isWorried) != isWorried && m_CurrentAnimation) m_Face->Show(FaceOf(*m_CurrentAnimation));
}

const char* CrabAnimationController::FaceOf(const CrabAnimation& animation) const
{
	const bool isUsual = &animation == &Idles || &animation == &Walks;
	if (isUsual && m_IsWorried) return "startled";
	return animation.face ? animation.face : m_IdleFace.c_str();
}

// Each physics step says again where a crab stands.
void CrabAnimationController::PlayUpNext(const CrabAnimation& animation)
{
	// Without this, the repeated calls would set the trigger anew and start the clip over.
	if (m_CurrentAnimation == &animation || m_UpNextAnimation == &animation) return;
	if (m_AnimationTimer.IsStarted()) m_UpNextAnimation = &animation;
	else Begin(animation);
}

void CrabAnimationController::Begin(const CrabAnimation& animation)
{
	m_Animator->SetTrigger(animation.clip);
	m_Face->Show(FaceOf(animation));
	m_Dust->SetActive(&animation == &Walks);
	m_CurrentAnimation = &animation;
	m_UpNextAnimation = nullptr;
	// A fall 0.1 s into a hop stops the timer, so walking needn't wait for the other 0.15 s.
	if (animation.lasts > 0) m_AnimationTimer.Start(animation.lasts);
	else m_AnimationTimer.Stop();
}

}
