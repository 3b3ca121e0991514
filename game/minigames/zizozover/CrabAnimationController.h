#pragma once
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Animator.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::ZizoZover
{

struct CrabAnimation;

// Plays what a crab does, with the face that goes with it. Standing and walking wait until it has done what it does only once,
// such as hopping; all else begins at once. It stands on the object of the crab's Animator.
class CrabAnimationController : public Component
{
public:
	void PlayStartScreenIdle();
	void PlayIdle();  // carries those above it, or is carried
	void PlayWalk();
	void PlayJump();
	void PlaySpawn(); // pops up below the lead crab
	void PlayFall();
	void PlayDeath(); // another one each time
	void PlayCheer();
	void ShowEffort() { m_Face->Show("effort"); }
	void SetWorried(bool isWorried); // also while it walks on
	void PlayRelief(); // that was close
	void PlayRescue(); // with a lifebelt on

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	const char* FaceOf(const CrabAnimation& animation) const;
	void Begin(const CrabAnimation& animation);
	void PlayUpNext(const CrabAnimation& animation);

	Ref<Mood> m_Face;
	Ref<SceneObject> m_Dust; // that it raises when it walks
	std::string m_IdleFace;
	std::vector<std::string> m_DeathAnimations; // clips

	Ref<Animator> m_Animator;
	const CrabAnimation* m_CurrentAnimation = nullptr;
	const CrabAnimation* m_UpNextAnimation = nullptr;
	Radaz::Utilities::Timer m_AnimationTimer;
	int m_LastDeath = -1;
	bool m_IsWorried = false;

	FIELDS(m_Face, m_Dust, m_IdleFace, m_DeathAnimations)
};

}
