#include "ClipPlayer.h"
#include <engine/core/Log.h>
#include <fmt/format.h>

namespace Engine
{

REGISTER(ClipPlayer)

void ClipPlayer::OnWake()
{
	for (const auto& clip : m_Clips) if (clip) Pose().TracksOf(*clip); // while all is at rest
}

void ClipPlayer::OnStart()
{
	if (m_PlaysOnStart && !m_IsPlaying) Play();
}

AnimatedPose& ClipPlayer::Pose()
{
	if (!m_Pose) m_Pose = std::make_unique<AnimatedPose>(Owner());
	return *m_Pose;
}

AnimationClip* ClipPlayer::Clip(std::string_view name) const
{
	for (const auto& clip : m_Clips) if (clip && (name.empty() || clip->Name() == name)) return clip;
	return nullptr;
}

void ClipPlayer::Play(std::string_view name)
{
	const AnimationClip* clip = Clip(name);
	if (!clip) return Log::Warning(fmt::format("{} has no clip \"{}\"", Name(), name), "ClipPlayer", this);
	m_Run.Begin(*clip, Pose(), speed < 0 ? clip->Length() : 0);
	m_IsPlaying = true;
}

void ClipPlayer::Stop() { m_IsPlaying = false; }

void ClipPlayer::Sample(std::string_view name, float normalizedTime)
{
	const AnimationClip* clip = Clip(name);
	if (!m_IsPlaying || !clip || m_Run.Clip() != clip) Play(name);
	if (!clip) return;
	m_Run.SetTime(std::clamp(normalizedTime, 0.f, 1.f) * clip->Length());
	Show();
}

void ClipPlayer::Animate(float seconds)
{
	if (!m_IsPlaying) return;
	m_Run.Advance(seconds, speed, m_Passed);
	Show();
	if (speed != 0 && m_Run.IsAtEnd() && m_Run.IsSettled()) m_IsPlaying = false;
	Send(Owner(), m_Passed);
}

void ClipPlayer::Show()
{
	Pose().Begin();
	m_Run.Show(Pose());
	Pose().End();
}

}
