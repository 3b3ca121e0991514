#pragma once
#include <engine/animation/Animator.h>

// Gives a character other movements for a while: an angry walk, a costume's own. What is put on last counts, and taking it
// off brings back what was there before.
namespace Radaz::Animations::Overrides
{

// Which clips are played in place of others: assets/data/Bear/Angry.xml
//
//     <AnimatorClipOverridesAsset _isAdditive="true"><_clips><pair clip="Bear/Walk" by="Bear/Stomp"/></_clips></AnimatorClipOverridesAsset>
class AnimatorClipOverridesAsset : public DataAsset
{
public:
	struct Pair
	{
		Ref<AnimationClip> clip, by;
		FIELDS(clip, by)
	};

	const std::vector<Pair>& Clips() const { return _clips; }
	bool IsAdditive() const { return _isAdditive; } // leaves the other clips as they are; else these play their own again

private:
	std::vector<Pair> _clips;
	bool _isAdditive = false;

	FIELDS(_clips, _isAdditive)
};

class AnimatorClipOverrides : public Component
{
public:
	void PushOverrides(const AnimatorClipOverridesAsset& overrides);
	bool PopOverrides(); // false when there are none
	void Clear() { while (PopOverrides()) {} }

protected:
	void OnWake() override;

private:
	using Played = std::vector<std::pair<Ref<AnimationClip>, Ref<AnimationClip>>>; // for each clip what is played

	Played Now() const;
	void Apply(const Played& played);

	Ref<Animator> _animator; // none: the one on its object
	Ref<AnimatorOverrideController> _controller;
	std::vector<Played> m_Before;

	FIELDS(_animator)
};

// Exchanges the whole controller.
class AnimatorControllerOverrides : public Component
{
public:
	void PushOverrides(AnimatorController& controller);
	bool PopOverrides();
	void Clear() { while (PopOverrides()) {} }

private:
	Ref<Animator> _animator;
	std::vector<Ref<AnimatorController>> m_Before;

	FIELDS(_animator)
};

}
