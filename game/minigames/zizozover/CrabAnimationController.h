#pragma once
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Animator.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::ZizoZover
{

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
	void PlayRelief(); // that was close
	void PlayRescue(); // with a lifebelt on

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	struct Animation
	{
		const char* clip;
		const char* face;
		float lasts = 0; // seconds in which it isn't interrupted by what waits
	};
	static const Animation Idles, Walks, Jumps, Spawns, Falls, Cheers, Relief, Waits, Rescue;

	void Begin(const Animation& animation);
	void PlayUpNext(const Animation& animation);

	Ref<Mood> m_Face;
	std::string m_IdleFace;
	std::vector<std::string> m_DeathAnimations; // clips

	Ref<Animator> m_Animator;
	const Animation* m_CurrentAnimation = nullptr;
	const Animation* m_UpNextAnimation = nullptr;
	Radaz::Utilities::Timer m_AnimationTimer;
	int m_LastDeath = -1;

	FIELDS(m_Face, m_IdleFace, m_DeathAnimations)
};

}
