#pragma once
#include "AnimatedPose.h"

namespace Engine
{

// One clip while it runs on an object: how far it is, and how it takes over from the one before.
class ClipRun
{
public:
	using Number = AnimatedPose::Number;

	// All values begin where they are now, and reach the clip's within the fade.
	void Begin(const AnimationClip& clip, AnimatedPose& pose, float time = 0, float fade = 0);
	void Rebind(AnimatedPose& pose); // goes on where it is

	// Moves on, forwards or backwards, and notes the events on the way, those at both ends too.
	void Advance(float seconds, float speed, std::vector<const ClipEvent*>& passed);
	void Show(AnimatedPose& pose, float weight = 1, bool isAdditive = false);

	const AnimationClip* Clip() const { return m_Clip; }
	float Time() const { return m_Time; }
	float NormalizedTime() const; // 0 to 1
	void SetTime(float time) { m_Time = time; }
	bool IsAtEnd() const;
	bool IsFading() const { return m_SinceBegin < m_Fade; } // the clip before is still seen in it
	bool IsSettled() const; // what the clip before has moved is back at rest
	bool HasPlayed(float share) const; // so much of the clip, 0 to 1; of one that loops: has passed this moment in the last step

private:
	// What the clip before has moved and this one doesn't.
	struct Leftover
	{
		AnimatedValue* value;
		int channels;
		Number from;
	};

	struct Beginning
	{
		const AnimatedValue* value;
		Number from;
	};

	void TakeOver(const std::vector<AnimatedPose::Track>& next);
	void NoteBeginnings();
	float ShareDone(bool isForwards) const;
	void Pass(float from, float to, std::vector<const ClipEvent*>& passed) const;

	Ref<const AnimationClip> m_Clip;
	const std::vector<AnimatedPose::Track>* m_Tracks = nullptr;
	std::vector<Beginning> m_Beginnings; // of each track
	std::vector<Leftover> m_Leftovers;
	float m_Time = 0;
	float m_Done = 0, m_DoneBefore = 0; // shares of the clip in its direction, after the last step and before it
	bool m_HasTurned = false;           // in the last step it began another round
	bool m_IsFresh = true;  // what happens at its very beginning is still to come
	float m_SinceBegin = 0; // real length of time, whatever the speed
	float m_Fade = 0;
};

}
