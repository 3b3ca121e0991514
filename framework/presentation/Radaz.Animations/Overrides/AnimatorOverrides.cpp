#include "AnimatorOverrides.h"

namespace Radaz::Animations::Overrides
{

REGISTER(AnimatorClipOverridesAsset)
REGISTER(AnimatorClipOverrides)
REGISTER(AnimatorControllerOverrides)

void AnimatorClipOverrides::OnWake()
{
	if (!_animator) _animator = &Need<Animator>();
	_controller = AnimatorOverrideController::New(_animator->Controller());
	_animator->SetController(_controller);
}

AnimatorClipOverrides::Played AnimatorClipOverrides::Now() const
{
	Played played;
	for (AnimationClip* clip : _controller->Base()->Clips()) played.emplace_back(clip, _controller->ClipFor(clip));
	return played;
}

void AnimatorClipOverrides::Apply(const Played& played)
{
	for (const auto& [clip, by] : played) _controller->Exchange(clip, by == clip ? nullptr : by);
	_animator->Rebind();
}

void AnimatorClipOverrides::PushOverrides(const AnimatorClipOverridesAsset& overrides)
{
	m_Before.push_back(Now());
	Played played = m_Before.back();
	for (auto& [clip, by] : played)
	{
		if (!overrides.IsAdditive()) by = clip;
		for (const auto& pair : overrides.Clips()) if (pair.clip == clip && pair.by) by = pair.by;
	}
	Apply(played);
}

bool AnimatorClipOverrides::PopOverrides()
{
	if (m_Before.empty()) return false;
	Apply(m_Before.back());
	m_Before.pop_back();
	return true;
}

void AnimatorControllerOverrides::PushOverrides(AnimatorController& controller)
{
	if (!_animator) _animator = &Need<Animator>();
	m_Before.emplace_back(_animator->Controller());
	_animator->SetController(&controller);
}

bool AnimatorControllerOverrides::PopOverrides()
{
	if (m_Before.empty()) return false;
	_animator->SetController(m_Before.back());
	m_Before.pop_back();
	return true;
}

}
