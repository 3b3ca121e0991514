#pragma once
#include "AnimationPlayer.h"
#include "ClipRun.h"
#include <engine/core/Class.h>

namespace Engine
{

class TimelineClip;

// What one clip does while a timeline runs. Time and length are the clip's own, in seconds.
class TimelineBehaviour
{
public:
	virtual ~TimelineBehaviour() = default;
	virtual void OnGraphStart() {}                            // the timeline begins to play
	virtual void OnPlay(float /*time*/, float /*length*/) {}  // it begins, at 0 unless the timeline was put into its middle; again after each such jump
	virtual void OnFrame(float /*time*/, float /*length*/) {} // each frame in between; Time::FrameCount tells them apart
	virtual void OnPause() {}                                 // it is over, or the timeline has stopped in the middle of it
};

// A sequence that a designer has laid out: what happens at which second. Its clips are components beside it:
//
//     <object name="Reveal">
//       <Timeline m_Duration="3" m_End="Hold"/>
//       <TimelineAnimation at="0" object="#stage" clip="Hub/FocusStage"/>
//       <TimelineActivation at="1" length="0.5" object="#flash"/>
//       <HapticControlAsset at="1" length="0.1" Impact="HEAVY"/>
//     </object>
class Timeline : public AnimationPlayer
{
public:
	enum class AtEnd
	{
		Stop, // and tell, once; its time goes back to the beginning
		Hold, // at the last moment, with its time at the duration; what reaches the end stays as it is there
	};

	Event<> Stopped; // also when somebody calls Stop while it plays

	float Time() const { return m_Time; }
	void SetTime(float seconds); // to be seen with the next frame that it plays, or Evaluate; what lies between doesn't happen
	void SetInitialTime(float seconds) { m_InitialTime = seconds; }
	float Duration() const; // to the end of the last clip unless the scene says more

	void Play(); // on from its time
	void Pause();
	void Stop(); // back to the initial time, with all clips new
	void Evaluate(); // shows this moment now
	bool IsPlaying() const { return m_IsPlaying; }

protected:
	void OnStart() override;
	void OnDisable() override;
	void Animate(float seconds) override;

private:
	void Build();

	float m_InitialTime = 0;
	float m_Duration = 0;
	AtEnd m_End = AtEnd::Stop;
	bool m_PlaysOnStart = false;

	std::vector<Ref<TimelineClip>> m_Clips; // in the order of their beginnings, while it is built
	bool m_IsBuilt = false;
	bool m_IsPlaying = false;
	bool m_HasBegun = false; // has shown a moment since Play
	float m_Time = 0;
	float m_Shown = -1; // all up to here has happened
	bool m_HasJumped = false; // since then

	FIELDS(m_InitialTime, m_Duration, m_End, m_PlaysOnStart)
};

// Something that a timeline does from one moment on. Games have their own: a class with the fields that the scene sets,
// which makes a behaviour for each run of the timeline.
class TimelineClip : public Component
{
public:
	float at = 0;
	float length = 0;

	virtual float Length() const { return length; }

protected:
	virtual std::unique_ptr<TimelineBehaviour> CreatePlayable() = 0;

private:
	friend class Timeline;
	void Move(float from, float to, bool isLastMoment, bool hasJumped);
	void Leave();

	std::shared_ptr<TimelineBehaviour> m_Behaviour;
	bool m_IsInside = false;

	FIELDS(at, length)
};

// Plays an animation clip on an object. It ends in the clip's last pose.
class TimelineAnimation : public TimelineClip
{
public:
	float Length() const override;

protected:
	std::unique_ptr<TimelineBehaviour> CreatePlayable() override;

private:
	Ref<SceneObject> object;
	Ref<AnimationClip> clip;

	FIELDS(object, clip)
};

// Shows an object for as long as the clip lasts, and hides it before and after.
class TimelineActivation : public TimelineClip
{
protected:
	std::unique_ptr<TimelineBehaviour> CreatePlayable() override;

private:
	Ref<SceneObject> object;

	FIELDS(object)
};

}
