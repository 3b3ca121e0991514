#pragma once
#include "AnimationPlayer.h"
#include "AnimatorController.h"
#include "ClipRun.h"
#include <engine/core/Class.h>

namespace Engine
{

// Plays an object's clips by name, one at a time in each layer; a clip that has ended holds its last moment.
//
//     <Animator m_Clips="Fish/Swim Fish/Kick Fish/Hit"/>       or m_Controller="Host/Moves", see AnimatorController.h
//
//     animator->SetTrigger("Kick");
//
// It begins with the first clip, also each time its object is shown again, unless it keeps its state. Switched off, it
// freezes. What is asked for happens in the frame's animation phase, not inside the call, and the last one to ask wins.
//
// Clips' events call methods, see AnimationPlayer::Send; OnAnimationClipStart and OnAnimationClipEnd come from the first
// layer only, for what breathes or blinks above it begins and ends all the time.
class Animator : public AnimationPlayer
{
public:
	static constexpr std::string_view Speed = "__Speed__"; // the value that all clips' speeds are multiplied with

	AnimatorController* Controller() const { return m_Controller; }
	void SetController(AnimatorController* controller);
	void Rebind(); // looks up all parts again, after some have been exchanged; goes on where it is

	// False while its object has been hidden since the beginning or is now. Until then it listens to nobody.
	bool IsInitialized() const { return m_Pose && Owner().IsActiveInHierarchy() && m_Controller; }
	bool KeepsState() const { return m_KeepsState; }
	void SetKeepsState(bool keepsState) { m_KeepsState = keepsState; }

	void SetTrigger(std::string_view state);   // on all layers that have such a state
	void ResetTrigger(std::string_view state); // takes it back, if it hasn't happened yet
	void Play(std::string_view state, float normalizedTime = 0, int layer = -1); // -1: the first that has such a state
	void CrossFade(std::string_view state, float seconds, int layer = -1);       // from its beginning
	void SetFloat(std::string_view name, float value);
	float Float(std::string_view name) const;

	bool IsInState(std::string_view name) const; // on any layer
	const std::string& State(int layer = 0) const { return m_Layers.at(layer).state; } // empty without clips
	float NormalizedTime(int layer = 0) const { return m_Layers.at(layer).run.NormalizedTime(); }
	int LayerCount() const { return int(m_Layers.size()); }
	float LayerWeight(int layer) const { return m_Layers.at(layer).weight; }
	void SetLayerWeight(int layer, float weight) { m_Layers.at(layer).weight = weight; }

protected:
	void OnWake() override;
	void OnEnable() override;
	void OnDisable() override;
	void OnDestroy() override;
	void Animate(float seconds) override;

private:
	struct Layer
	{
		float weight = 1;
		std::string state;
		ClipRun run;
	};

	struct Request
	{
		std::string state;
		float normalizedTime = 0;
		float fade = 0;
		int layer = -1;
		bool isTrigger = false;
	};

	void AskForFirstStates();
	void Ask(Request request);
	void Obey(const Request& request);
	void Step(float seconds);

	Ref<AnimatorController> m_Controller;
	std::vector<Ref<AnimationClip>> m_Clips;
	bool m_KeepsState = false;

	Ref<AnimatorController> m_OwnController; // made of m_Clips
	std::unique_ptr<AnimatedPose> m_Pose;
	std::vector<Layer> m_Layers;
	std::vector<Request> m_Requests;
	std::map<std::string, float, std::less<>> m_Floats;
	std::vector<const ClipEvent*> m_Passed;
	bool m_MustBeginAgain = true;

	FIELDS(m_Controller, m_Clips, m_KeepsState)
};

}
