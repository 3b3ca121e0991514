#pragma once
#include "AnimationPlayer.h"
#include "AnimatorController.h"
#include "ClipRun.h"
#include <engine/core/Class.h>

namespace Engine
{

// Plays an object's clips by name, one at a time in each layer; a clip that has ended holds its last moment.
//
//     <Animator m_Clips="Fish/Swim Fish/Kick Fish/Hit"/>       or m_Controller="Cutter/Moves", see AnimatorController.h
//
//     animator->SetTrigger("Kick");                            plays it
//     animator->SetBool("Cut", true);                          the controller's transitions ask for it
//
// It begins with the first clip, also each time its object is shown again, unless it keeps its state. Switched off, it
// freezes. What is asked for happens in the frame's animation phase, not inside the call, and the last one to ask wins.
//
// Clips' events call methods, see AnimationPlayer::Send; OnAnimationClipStart and OnAnimationClipEnd come from the first
// layer only, for what breathes or blinks above it begins and ends all the time.
class Animator : public AnimationPlayer
{
public:
	static constexpr std::string_view Speed = "__Speed__"; // the value that all clips' speeds are multiplied with; below 0: backwards

	Animator();
	~Animator() override;

	AnimatorController* Controller() const; // its clips, with their names and lengths
	void SetController(AnimatorController* controller);
	void Rebind(); // looks up all parts and exchanged clips again; goes on where it is

	// False while its object has been hidden since the beginning or is now. Until then it plays nothing that it is asked for.
	bool IsInitialized() const { return m_Pose && Owner().IsActiveInHierarchy() && m_Played; }
	void SetKeepsState(bool keepsState) { m_KeepsState = keepsState; }

	// Begins the clip of that name, on all layers that have one; where transitions ask for the trigger, they decide. What
	// can't happen in this frame is forgotten, unless a transition only waits for its exit time.
	void SetTrigger(std::string_view name);
	void ResetTrigger(std::string_view name); // takes it back, if it hasn't happened yet
	void ResetTriggers();                     // all of them
	void Play(std::string_view state, float normalizedTime = 0, int layer = -1); // -1: the first that has such a state
	void CrossFade(std::string_view state, float seconds, int layer = -1);       // from its beginning

	// Values for transitions. They last, also while the object is hidden; 0 and false until they are set.
	void SetBool(std::string_view name, bool value) { ValueOf(name) = value; }
	void SetInteger(std::string_view name, int value) { ValueOf(name) = value; }
	void SetFloat(std::string_view name, float value) { ValueOf(name) = value; }
	bool Bool(std::string_view name) const { return FindValue(name) != 0; }
	int Integer(std::string_view name) const { return int(FindValue(name)); }
	float Float(std::string_view name) const { return float(FindValue(name)); }

	bool IsInState(std::string_view name) const; // on any layer
	const std::string& State(int layer = 0) const { return m_Layers.at(layer).state; } // empty without clips
	float NormalizedTime(int layer = 0) const { return m_Layers.at(layer).run.NormalizedTime(); }
	bool IsFadingIn(int layer = 0) const { return m_Layers.at(layer).run.IsFading(); } // its state still takes over
	int LayerCount() const { return int(m_Layers.size()); }
	void SetLayerWeight(int layer, float weight) { m_Layers.at(layer).weight = weight; }
	const StateBehaviourList& Behaviours(int layer = 0) const { return m_Layers.at(layer).behaviours; }
	Event<> BehavioursChanged; // with the controller, and when it wakes: before that it has none

protected:
	void OnWake() override;
	void OnEnable() override;
	void OnDisable() override;
	void OnDestroy() override;
	void Animate(float seconds) override;

private:
	struct Parameter
	{
		enum class Trigger { Off, Set, Awaited, Taken };

		double value = 0;
		Trigger trigger = Trigger::Off;

		bool IsTriggered() const { return trigger != Trigger::Off; }
	};

	struct Way
	{
		AnimatorTransition transition;
		std::vector<Parameter*> asked; // by each question of its condition

		bool Holds() const;
		bool HasTrigger() const;
	};

	struct Layer
	{
		float weight = 1;
		bool isAdditive = false;
		std::vector<Way> ways;
		StateBehaviourList behaviours;
		StateBehaviourList active; // those of its state
		StateBehaviourList fading; // those of the one before, as long as it is seen
		std::string state;
		bool isNew = false; // it has begun a state of which they haven't heard
		ClipRun run;

		bool AsksFor(std::string_view trigger) const;
	};

	struct Request
	{
		std::string state;
		float normalizedTime = 0;
		float fade = 0;
		int layer = -1;
		bool isTrigger = false;
	};

	double& ValueOf(std::string_view name);
	double FindValue(std::string_view name) const;
	Parameter& FindOrAdd(std::string_view name);

	void TakeController();
	void LookUpClips();
	const AnimationClip* FindClip(int layer, std::string_view state) const;
	void AskForFirstStates();
	void Ask(Request request);
	void Obey(const Request& request);
	void Step(float seconds);
	void CallBehaviours();
	void EndFading(int layer);
	void Call(int layer, StateBehaviourList Layer::*whom, void (StateBehaviour::*method)(Animator&, int));
	void GoOn();
	static const AnimatorTransition* TransitionOf(const Layer& layer);

	Ref<AnimatorController> m_Controller;
	std::vector<Ref<AnimationClip>> m_Clips;
	bool m_KeepsState = false;

	mutable Ref<AnimatorController> m_OwnController; // made of m_Clips when first asked for
	Ref<AnimatorController> m_Played;                // one of the two, once it has woken
	std::unique_ptr<AnimatedPose> m_Pose;
	std::vector<Layer> m_Layers;
	std::vector<Request> m_Requests;
	std::map<std::string, Parameter, std::less<>> m_Parameters; // the speed from the beginning
	const Parameter& m_Speed;
	std::vector<const ClipEvent*> m_Passed;
	bool m_MustBeginAgain = false; // all comes to rest first

	FIELDS(m_Controller, m_Clips, m_KeepsState)
};

}
