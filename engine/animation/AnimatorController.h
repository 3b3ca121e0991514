#pragma once
#include "AnimationClip.h"
#include "AnimatorTransition.h"
#include "StateBehaviour.h"
#include <map>

namespace Engine
{

// Clips that run at the same time as those of the layers below and lie over them.
struct AnimatorLayer
{
	std::vector<Ref<AnimationClip>> clips; // each is a state of its name; the layer begins with the first
	float weight = 1;                      // 0: not to be seen, 1: hides what the layers below do with the same values
	bool isAdditive = false;               // adds its distance from the rest to what the layers below do: breathing, swaying
	std::vector<AnimatorTransition> transitions;
	StateBehaviourList behaviours;

	FIELDS(clips, weight, isAdditive, transitions, behaviours)
};

// What an Animator can play: a list of clips, and perhaps further layers of them; how it goes from one to another by itself
// (AnimatorTransition.h tells all about that); what else happens meanwhile (StateBehaviour.h).
//
//     <AnimatorController m_Clips="Cutter/Spin Cutter/Cut">              assets/data/Cutter/Moves.xml
//       <m_Transitions>
//         <go from="Spin" to="Cut" when="Cut" blend="0.1"/>
//         <go from="Cut" to="Spin" when="not Cut" blend="0.2"/>
//       </m_Transitions>
//       <m_Layers><layer clips="Cutter/Humming" isAdditive="true"/></m_Layers>
//     </AnimatorController>
class AnimatorController : public DataAsset
{
public:
	// Placeholders are empty clips "Custom000", "Custom001", ..., in whose place others can be put at run time.
	static AnimatorController* New(std::vector<Ref<AnimationClip>> clips, int placeholders = 0);

	virtual const std::vector<AnimatorLayer>& Layers() const { return m_AllLayers; }
	virtual AnimationClip* ClipFor(AnimationClip* clip) const { return clip; } // what is played in its place

	std::vector<AnimationClip*> Clips() const; // of all layers, in order
	AnimationClip* Find(std::string_view name) const;

protected:
	void OnWake() override;

private:
	std::vector<Ref<AnimationClip>> m_Clips;
	int m_Placeholders = 0;
	std::vector<AnimatorTransition> m_Transitions; // of the first layer
	StateBehaviourList m_Behaviours;
	std::vector<AnimatorLayer> m_Layers;           // above it

	std::vector<AnimatorLayer> m_AllLayers;

	FIELDS(m_Clips, m_Placeholders, m_Transitions, m_Behaviours, m_Layers)
};

using AnimationClipBindingList = std::map<const AnimationClip*, Ref<AnimationClip>>; // what is played in place of a clip; none: itself

// Another one with some clips exchanged; the states keep their names. Animators that play it already notice with Rebind.
class AnimatorOverrideController : public AnimatorController
{
public:
	static AnimatorOverrideController* New(AnimatorController* base);

	AnimatorController* Base() const { return m_Base; }
	void Exchange(AnimationClip* original, AnimationClip* replacement); // none: the original again
	const AnimationClipBindingList& Exchanged() const { return m_Exchanged; }
	void SetExchanged(AnimationClipBindingList clips) { m_Exchanged = std::move(clips); }

	const std::vector<AnimatorLayer>& Layers() const override;
	AnimationClip* ClipFor(AnimationClip* clip) const override;

private:
	Ref<AnimatorController> m_Base;
	AnimationClipBindingList m_Exchanged;

	FIELDS()
};

}
