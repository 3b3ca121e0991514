/*
 * Plays one clip at a time on its owner. Play starts m_Run, and from then on Animate moves it on,
 * shows it through the pose and sends the events it has passed. A clip started too late for this
 * frame's Animate is shown once in the Late phase instead, by way of a list that all players
 * share.
 */
#include "ClipPlayer.h"
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <fmt/format.h>

namespace Engine
{

REGISTER(ClipPlayer)

namespace
{

// A clip that begins after this frame's clips have moved shows its first moment all the same, or its objects would be seen at rest.
struct LateBeginner
{
	Ref<ClipPlayer> player;
	// Show is private; Play hands over a pointer to it from inside the class, so that the function
	// below can call it.
	void (ClipPlayer::*show)();
};
PerRun<std::vector<LateBeginner>> s_LateBeginners;

void ShowLateBeginners()
{
	// By index, and with a copy of the entry, because a Play during Show appends to the vector and
	// may move its contents.
	for (size_t i = 0; i < s_LateBeginners->size(); ++i) // what it switches on may begin one, too
	{
		const auto [player, show] = (*s_LateBeginners)[i];
		if (player && player->IsActiveAndEnabled() && player->IsPlaying()) (player.Get()->*show)();
	}
	s_LateBeginners->clear();
}

const LoadHook s_LateBeginnersHook(LoadPoint::AfterCodeLoad, [] { FrameLoop::Add<LateBeginner>(FramePhase::Late, &ShowLateBeginners); });

}

void ClipPlayer::OnWake()
{
	for (const auto& clip : m_Clips) if (clip) Pose().TracksOf(*clip); // while all is at rest
}

void ClipPlayer::OnStart()
{
	// A Play that came before the start isn't begun again.
	if (m_PlaysOnStart && !m_IsPlaying) Play();
}

AnimatedPose& ClipPlayer::Pose()
{
	// m_Run keeps a pointer to tracks of this pose, so the pose stays the same one for the
	// player's whole life.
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
	s_LateBeginners->push_back({this, &ClipPlayer::Show});
}

void ClipPlayer::Stop() { m_IsPlaying = false; }

void ClipPlayer::Sample(std::string_view name, float normalizedTime)
{
	const AnimationClip* clip = Clip(name);
	// Begins only when another clip is on or none; beginning at each call would start the run's
	// take-over afresh every time. Events between the old moment and the sampled one aren't sent.
	if (!m_IsPlaying || !clip || m_Run.Clip() != clip) Play(name);
	if (!clip) return;
	m_Run.SetTime(std::clamp(normalizedTime, 0.f, 1.f) * clip->Length());
	Show();
}

void ClipPlayer::Animate(float seconds)
{
	if (!m_IsPlaying) return;
	// It is shown right below, so the late showing is no longer needed.
	std::erase_if(*s_LateBeginners, [this](const LateBeginner& each) { return each.player == this; });
	m_Run.Advance(seconds, speed, m_Passed);
	Show();
	// With speed 0 a sampled clip is held even at its end. Otherwise playing goes on past the end
	// until the leftovers of the clip before are back at rest; Show, above, is what clears them.
	if (speed != 0 && m_Run.IsAtEnd() && m_Run.IsSettled()) m_IsPlaying = false;
	// Last, so that a Play called in answer to an event isn't undone by the line above.
	Send(Owner(), m_Passed);
}

void ClipPlayer::Show()
{
	Pose().Begin();
	m_Run.Show(Pose());
	Pose().End();
}

}
