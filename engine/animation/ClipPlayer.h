#pragma once
#include "AnimationPlayer.h"
#include "ClipRun.h"
#include <engine/core/Class.h>

namespace Engine
{

// Plays single clips, without states: a loading wheel, a splash, a reel that is turned by hand.
//
//     <ClipPlayer m_Clips="Loading/Wheel" m_PlaysOnStart="true"/>
class ClipPlayer : public AnimationPlayer
{
public:
	float speed = 1; // negative: backwards

	void Play(std::string_view clip = {}); // from its beginning, or its end when backwards; the first one unless named
	void Stop();                           // where it is
	bool IsPlaying() const { return m_IsPlaying; }
	bool IsPlaying(std::string_view clip) const { return m_IsPlaying && m_Run.Clip() && m_Run.Clip()->Name() == clip; }

	AnimationClip* Clip(std::string_view name = {}) const; // none when there is none of that name
	void AddClip(AnimationClip* clip) { m_Clips.push_back(clip); }

	// Shows a moment of a clip at once, 0 to 1. With speed 0 it stays there.
	void Sample(std::string_view clip, float normalizedTime);
	float NormalizedTime() const { return m_Run.NormalizedTime(); }

protected:
	void OnWake() override;
	void OnStart() override;
	void Animate(float seconds) override;

private:
	AnimatedPose& Pose();
	void Show();

	std::vector<Ref<AnimationClip>> m_Clips;
	bool m_PlaysOnStart = false;

	std::unique_ptr<AnimatedPose> m_Pose;
	ClipRun m_Run;
	std::vector<const ClipEvent*> m_Passed;
	bool m_IsPlaying = false;

	FIELDS(m_Clips, m_PlaysOnStart, speed)
};

}
