/*
 * Puts together the layers that an Animator plays from. OnWake lays the controller's own clips,
 * placeholders and transitions down as the first layer, puts the further layers above it, then
 * drops from this joined list what can't be played. Clips and Find go through the virtual Layers,
 * so they serve both kinds of controller. An override controller has no layers of its own to
 * offer: it lends out its base's and only answers differently in ClipFor.
 */
#include "AnimatorController.h"
#include <engine/core/Log.h>
#include <fmt/format.h>

namespace Engine
{

REGISTER(AnimatorController)

AnimatorController* AnimatorController::New(std::vector<Ref<AnimationClip>> clips, int placeholders)
{
	auto made = std::make_unique<AnimatorController>();
	made->m_Clips = std::move(clips);
	made->m_Placeholders = placeholders;
	return Resources::Add(std::move(made));
}

static bool HasState(const AnimatorLayer& layer, const std::string& name)
{
	return std::any_of(layer.clips.begin(), layer.clips.end(), [&](const auto& clip) { return clip->Name() == name; });
}

// Else it says why.
static bool CanBeTaken(const AnimatorTransition& transition, const AnimatorLayer& layer, std::string_view file)
{
	// An empty "from" stands for any state, while "to" must always be a clip of the same layer.
	// ExitTime can only exceed 1 when exitTime is set, as its defaults are 0 and 1, so the second
	// message can read it.
	const auto& [from, to, when, exitTime, blend] = transition;
	const bool hasStates = (from.empty() || HasState(layer, from)) && HasState(layer, to);
	const bool hasTime = transition.ExitTime() <= 1;
	if (!hasStates) Log::Error(fmt::format("{}: a transition leads from \"{}\" to \"{}\", but its layer has no such clip", file, from, to));
	else if (!hasTime) Log::Error(fmt::format("{}: the exit time from \"{}\" to \"{}\" is {}, after the clip's end at 1", file, from, to, *exitTime));
	return hasStates && hasTime;
}

void AnimatorController::OnWake()
{
	// Assigned, not appended, so waking again starts from a fresh list. Cleaning up below changes
	// these copies and leaves m_Layers as it was read.
	m_AllLayers = {AnimatorLayer{m_Clips, 1, false, m_Transitions, m_Behaviours}};
	// Placeholders come before the transitions are checked, so a transition may name "Custom000"
	// as a state.
	for (int i = 0; i < m_Placeholders; ++i) m_AllLayers[0].clips.push_back(AnimationClip::New(fmt::format("Custom{:03}", i), 0));
	m_AllLayers.insert(m_AllLayers.end(), m_Layers.begin(), m_Layers.end());
	for (AnimatorLayer& layer : m_AllLayers)
	{
		// Must come first: HasState calls Name on each clip without asking for null.
		std::erase(layer.clips, nullptr);
		std::erase_if(layer.transitions, [&](const AnimatorTransition& each) { return !CanBeTaken(each, layer, Path()); });
		// A wrong Next costs only a warning; the clip stays, unlike a wrong transition.
		for (const auto& clip : layer.clips)
			if (!clip->Next().empty() && !HasState(layer, clip->Next()))
				Log::Warning(fmt::format("the clip {} leads on to \"{}\", which its layer doesn't have", clip->Path(), clip->Next()), "Animator", this);
	}
}

std::vector<AnimationClip*> AnimatorController::Clips() const
{
	std::vector<AnimationClip*> all;
	for (const AnimatorLayer& layer : Layers()) for (const auto& clip : layer.clips) if (clip) all.push_back(clip);
	return all;
}

AnimationClip* AnimatorController::Find(std::string_view name) const
{
	// The first match in layer order wins. On an override controller this is the base's clip, not
	// its replacement; ClipFor gives that.
	for (const AnimatorLayer& layer : Layers()) for (const auto& clip : layer.clips) if (clip && clip->Name() == name) return clip;
	return nullptr;
}

AnimatorOverrideController* AnimatorOverrideController::New(AnimatorController* base)
{
	auto made = std::make_unique<AnimatorOverrideController>();
	made->m_Base = base;
	if (base) made->SetName(base->Name());
	return Resources::Add(std::move(made));
}

void AnimatorOverrideController::Exchange(AnimationClip* original, AnimationClip* replacement) { m_Exchanged[original] = replacement; }

const std::vector<AnimatorLayer>& AnimatorOverrideController::Layers() const
{
	// Static because a reference is returned, which must outlive the call.
	static const std::vector<AnimatorLayer> s_None;
	return m_Base ? m_Base->Layers() : s_None;
}

AnimationClip* AnimatorOverrideController::ClipFor(AnimationClip* clip) const
{
	const auto found = m_Exchanged.find(clip);
	// A replacement is final and isn't looked up again. If the base turns A into B and this one B
	// into C, A still gives B. An entry with null counts as no entry.
	if (found != m_Exchanged.end() && found->second) return found->second;
	return m_Base ? m_Base->ClipFor(clip) : clip;
}

}
