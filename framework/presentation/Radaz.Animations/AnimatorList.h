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

// How much is seen of one of an animator's layers, for those whose scene or settings say it.
class AnimatorLayerSettings
{
public:
	int Index() const { return _index; }
	float Weight() const { return _weight; }
	void Apply(Animator& animator) const { animator.SetLayerWeight(_index, _weight); } // until it gets another controller

private:
	int _index = 0;
	float _weight = 0;

	FIELDS(_index, _weight)
};

// What an animator plays on each layer, and how far it is. Another one with the same states can go there, too.
class AnimatorStateSnapshot
{
public:
	void Record(const Animator& animator)
	{
		_states.clear();
		for (int i = 0; i < animator.LayerCount(); ++i) _states.push_back({animator.State(i), animator.NormalizedTime(i)});
	}

	void Restore(Animator& animator) const
	{
		for (int i = 0; i < std::min(animator.LayerCount(), int(_states.size())); ++i)
			if (!_states[i].name.empty()) animator.Play(_states[i].name, _states[i].normalizedTime, i);
	}

private:
	struct State
	{
		std::string name;
		float normalizedTime = 0;
		FIELDS(name, normalizedTime)
	};

	std::vector<State> _states;

	FIELDS(_states)
};

// Several of them, to go back there: the last remembered comes first.
class AnimatorStateSnapshotStack
{
public:
	explicit AnimatorStateSnapshotStack(Animator& animator) : m_Animator(&animator) {}

	void RecordState() { if (m_Animator) m_Snapshots.emplace_back().Record(*m_Animator); }

	bool RestoreState() // false when there is nothing to go back to
	{
		if (!m_Animator || m_Snapshots.empty()) return false;
		const AnimatorStateSnapshot snapshot = std::move(m_Snapshots.back());
		m_Snapshots.pop_back();
		snapshot.Restore(*m_Animator);
		return true;
	}

private:
	Ref<Animator> m_Animator;
	std::vector<AnimatorStateSnapshot> m_Snapshots;
};

}
