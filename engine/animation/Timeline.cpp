/*
 * Runs a sequence of clips against one clock. Animate moves the time on and calls Evaluate, which
 * builds the clips on first use and hands each one the stretch between the moment last shown and
 * the present one. From that stretch Move decides when a clip's behaviour gets OnPlay, OnFrame and
 * OnPause. Stop drops the built clips, so the next Evaluate makes new behaviours.
 */
#include "Timeline.h"
#include <cmath>
#include <engine/core/Numbers.h>

namespace Engine
{

REGISTER(Timeline)
REGISTER(TimelineAnimation)
REGISTER(TimelineActivation)

// ---------------- the timeline ----------------

float Timeline::Duration() const
{
	if (m_Duration != 0) return m_Duration;
	float end = 0;
	for (const Component* component : Owner().Components())
		if (const auto* clip = dynamic_cast<const TimelineClip*>(component)) end = std::max(end, clip->at + clip->Length());
	return end;
}

void Timeline::SetTime(float seconds)
{
	m_Time = seconds;
	// A hair before the new time, so that a clip which begins exactly there still counts as
	// reached. After SetTime(0), a clip of length 0 at 0 sees from < 0 and to = 0, and plays.
	m_Shown = std::nextafter(seconds, -1.f);
	m_HasJumped = true;
}

void Timeline::OnStart()
{
	if (m_Time < m_InitialTime) SetTime(m_InitialTime);
	if (m_PlaysOnStart) Play();
}

void Timeline::OnDisable()
{
	AnimationPlayer::OnDisable();
	if (!Owner().IsActiveInHierarchy()) Stop();
}

void Timeline::Build()
{
	if (std::exchange(m_IsBuilt, true)) return;
	m_Clips.clear();
	for (TimelineClip* clip : Owner().GetAll<TimelineClip>()) m_Clips.push_back(clip);
	// Where one clip ends as the next begins, the earlier must move first: two activations of one
	// object then hide it and show it again, not the reverse.
	std::stable_sort(m_Clips.begin(), m_Clips.end(), [](auto& a, auto& b) { return a->at < b->at; });
	for (const auto& clip : m_Clips) clip->m_Behaviour = clip->CreatePlayable();
	for (size_t i = 0; i < m_Clips.size(); ++i) // by index: what a clip hides may hold the timeline, which then has none
		if (const auto behaviour = m_Clips[i]->m_Behaviour) behaviour->OnGraphStart();
}

void Timeline::Play()
{
	if (m_Time >= Duration()) SetTime(m_InitialTime);
	// The first Animate after this adds no time, so the starting moment itself is shown. Play on a
	// running timeline leaves the flag alone.
	if (!std::exchange(m_IsPlaying, true)) m_HasBegun = false;
}

void Timeline::Pause() { m_IsPlaying = false; }

void Timeline::Stop()
{
	// Taking the clips out of m_Clips first ends the loops in Build and Evaluate when a behaviour
	// has called this.
	if (std::exchange(m_IsBuilt, false))
		for (const auto& clip : std::exchange(m_Clips, {}))
		{
			if (!clip) continue;
			clip->Leave();
			clip->m_Behaviour = nullptr;
		}
	SetTime(m_InitialTime);
	// Comes last, with the time already set back, so that a listener can call Play at once.
	if (std::exchange(m_IsPlaying, false)) Stopped();
}

void Timeline::Evaluate()
{
	Build();
	const float from = std::exchange(m_Shown, m_Time), to = m_Time;
	const bool isLastMoment = m_End == AtEnd::Hold && to >= Duration(), hasJumped = std::exchange(m_HasJumped, false);
	for (size_t i = 0; i < m_Clips.size(); ++i) // by index: what a clip does may stop the timeline, which then has none
		if (m_Clips[i] && m_Clips[i]->m_Behaviour) m_Clips[i]->Move(from, to, isLastMoment, hasJumped);
}

void Timeline::Animate(float seconds)
{
	if (!m_IsPlaying) return;
	const float duration = Duration();
	m_Time = std::min(m_Time + (std::exchange(m_HasBegun, true) ? seconds : 0), duration);
	if (m_Time > duration - 1e-5f) m_Time = duration;
	Evaluate();
	// A clip may have paused, stopped or set back the timeline during Evaluate; then the end isn't
	// handled here.
	if (m_Time < duration || !m_IsPlaying) return;
	if (m_End == AtEnd::Stop) Stop();
	else m_IsPlaying = false;
}

// ---------------- its clips ----------------

void TimelineClip::Move(float from, float to, bool isLastMoment, bool hasJumped)
{
	const auto behaviour = m_Behaviour; // stays until it is done, also when it stops the timeline
	const float end = at + Length();
	const bool isInside = to >= at && (to < end || (isLastMoment && to < end + 1e-5f));
	const bool isSkipped = from < at && to >= end; // too short for any frame, but it happens all the same
	// For a clip at 1 of length 0.5, a frame from 0.9 to 1.1 gives OnPlay at 0 and OnFrame at 0.1;
	// the next, to 1.6, gives OnFrame at 0.5 and then OnPause. While inside, only a jump begins it
	// anew.
	if (m_IsInside ? hasJumped && to >= at : isInside || isSkipped)
	{
		m_IsInside = true;
		behaviour->OnPlay(std::clamp(from - at, 0.f, Length()), Length());
	}
	if (!m_IsInside) return;
	if (to >= at) behaviour->OnFrame(std::min(to - at, Length()), Length());
	if (!isInside) Leave();
}

void TimelineClip::Leave()
{
	if (std::exchange(m_IsInside, false) && m_Behaviour) m_Behaviour->OnPause();
}

namespace
{

class AnimationBehaviour : public TimelineBehaviour
{
public:
	AnimationBehaviour(SceneObject& object, const AnimationClip& clip) : m_Object(&object), m_Clip(&clip), m_Pose(object) { m_Pose.TracksOf(clip); }

	void OnPlay(float time, float) override
	{
		m_Run.Begin(*m_Clip, m_Pose, ClipTime(time));
		m_LastTime = time;
	}

	void OnFrame(float time, float) override
	{
		if (!m_Object) return;
		const float step = time - std::exchange(m_LastTime, time);
		m_Run.Advance(0, 1, m_Passed);
		m_Run.Advance(step, 1, m_Passed);
		m_Pose.Begin();
		m_Run.Show(m_Pose);
		m_Pose.End();
		AnimationPlayer::Send(*m_Object, m_Passed);
	}

private:
	float ClipTime(float time) const
	{
		const float length = m_Clip->Length();
		return m_Clip->IsLooping() && length > 0 ? Repeat(time, length) : std::min(time, length);
	}

	Ref<SceneObject> m_Object;
	Ref<const AnimationClip> m_Clip;
	AnimatedPose m_Pose;
	ClipRun m_Run;
	std::vector<const ClipEvent*> m_Passed;
	float m_LastTime = 0;
};

class ActivationBehaviour : public TimelineBehaviour
{
public:
	explicit ActivationBehaviour(SceneObject& object) : m_Object(&object) {}

	void OnGraphStart() override { Show(false); }
	void OnPlay(float, float) override { Show(true); }
	void OnPause() override { Show(false); }

private:
	void Show(bool isActive) { if (m_Object) m_Object->SetActive(isActive); }

	Ref<SceneObject> m_Object;
};

}

float TimelineAnimation::Length() const { return length > 0 || !clip ? length : clip->Length(); }

std::unique_ptr<TimelineBehaviour> TimelineAnimation::CreatePlayable()
{
	// Without a behaviour the clip is passed over, yet its length still counts in Duration.
	if (!object || !clip) return nullptr;
	return std::make_unique<AnimationBehaviour>(*object, *clip);
}

std::unique_ptr<TimelineBehaviour> TimelineActivation::CreatePlayable()
{
	return object ? std::make_unique<ActivationBehaviour>(*object) : nullptr;
}

}
