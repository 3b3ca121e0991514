#pragma once
#include <engine/animation/Animator.h>

namespace Radaz::Animations
{

// Several animators as one. Those that have gone are left out.
class AnimatorList
{
public:
	std::vector<Ref<Animator>> items;

	void SetTrigger(std::string_view name) const { ForEach([&](Animator& animator) { animator.SetTrigger(name); }); }
	void ResetTrigger(std::string_view name) const { ForEach([&](Animator& animator) { animator.ResetTrigger(name); }); }
	void SetBool(std::string_view name, bool value) const { ForEach([&](Animator& animator) { animator.SetBool(name, value); }); }
	void SetInteger(std::string_view name, int value) const { ForEach([&](Animator& animator) { animator.SetInteger(name, value); }); }
	void SetFloat(std::string_view name, float value) const { ForEach([&](Animator& animator) { animator.SetFloat(name, value); }); }

private:
	void ForEach(auto call) const { for (Animator* animator : items) if (animator) call(*animator); }

	FIELDS(items)
};

// Remembers what an animator plays on each layer, and how far it is, to go back there: the last remembered comes first.
class AnimatorStateSnapshotStack
{
public:
	explicit AnimatorStateSnapshotStack(Animator& animator) : m_Animator(&animator) {}

	void RecordState()
	{
		if (!m_Animator) return;
		Snapshot& snapshot = m_Snapshots.emplace_back();
		for (int i = 0; i < m_Animator->LayerCount(); ++i) snapshot.emplace_back(m_Animator->State(i), m_Animator->NormalizedTime(i));
	}

	bool RestoreState() // false when there is nothing to go back to
	{
		if (!m_Animator || m_Snapshots.empty()) return false;
		const Snapshot snapshot = std::move(m_Snapshots.back());
		m_Snapshots.pop_back();
		for (int i = 0; i < std::min(m_Animator->LayerCount(), int(snapshot.size())); ++i)
			if (!snapshot[i].first.empty()) m_Animator->Play(snapshot[i].first, snapshot[i].second, i);
		return true;
	}

private:
	using Snapshot = std::vector<std::pair<std::string, float>>; // state and normalised time of each layer

	Ref<Animator> m_Animator;
	std::vector<Snapshot> m_Snapshots;
};

}
