/*
 * Plays sprite clips frame by frame and tells listeners of starts, frame events and ends. OnFrame
 * gathers time in m_Passed, counted in frames rather than seconds, and StepOn turns each whole
 * frame into the next picture or the end of the clip.
 */
#include "RadazAnimatedSprite.h"
#include <Radaz.Pausing/PauseManager.h>
#include <engine/core/Time.h>

namespace Radaz::Sprites::Animations
{

REGISTER(RadazAnimatedSprite)

using Mode = RadazSpriteAnimationWrapMode;

void RadazAnimatedSprite::OnStart() { if (_playAutomaticallyOnStart) Play(_clipId, _playReverseOnStart); }

void RadazAnimatedSprite::Play(int clipId, bool playInReverse, int frame)
{
	_clipId = clipId;
	m_Clip = -1;
	AnimationStarted(*this, clipId);
	if (!HasFrames(clipId)) return AnimationComplete(*this, clipId);
	m_Clip = clipId;
	m_Direction = playInReverse ? -1 : 1;
	m_Passed = 0;
	m_HasTurned = m_IsPaused = false;
	const int last = int(Clip().frames.size()) - 1;
	// In reverse, frame 0 stands for the end: of 5 frames it starts at 4. Other values are
	// clamped, so 9 also gives 4.
	Show(playInReverse && frame == 0 ? last : std::clamp(frame, 0, last));
}

void RadazAnimatedSprite::SetClipId(int id)
{
	Stop();
	_clipId = id;
	if (HasFrames(id)) Show(AnimationClips()[id].frames[0]);
}

void RadazAnimatedSprite::SetAnimationClips(std::vector<RadazSpriteAnimationClip> clips)
{
	_animationData = nullptr;
	_animationClips = std::move(clips);
	SetClipId(0);
}

void RadazAnimatedSprite::SetAnimationData(RadazSpriteAnimationData* data)
{
	if (_animationData == data) return;
	_animationData = data;
	SetClipId(0);
}

float RadazAnimatedSprite::ClipTime() const
{
	if (!HasClip()) return 0;
	return float(m_Direction > 0 ? m_Frame : int(Clip().frames.size()) - 1 - m_Frame) + m_Passed;
}

void RadazAnimatedSprite::SetRatio(float ratio)
{
	if (!HasClip()) return;
	const int count = int(Clip().frames.size());
	const float time = std::clamp(ratio, 0.f, 1.f) * float(count);
	const int frame = std::min(int(time), count - 1);
	// A ratio of 1 over 5 frames gives time 5, frame 4 and m_Passed 1. The sprite is then shown
	// directly, not by frame number, so no frame events are raised.
	m_Passed = time - float(frame);
	m_Frame = m_Direction > 0 ? frame : count - 1 - frame;
	Show(Clip().frames[m_Frame]);
}

void RadazAnimatedSprite::Show(const SpriteName& sprite)
{
	if (sprite.atlas != AtlasData()) SwitchCollection(sprite.atlas);
	SetCurrentSprite(sprite.name);
}

void RadazAnimatedSprite::Show(int frame)
{
	m_Frame = frame;
	Show(Clip().frames[frame]);
	// The loop runs over a copy, since a listener may start another clip or replace the clips
	// meanwhile.
	for (const auto& event : std::vector(Clip().events)) if (event.frame == frame) AnimationEvent(*this, event);
}

void RadazAnimatedSprite::OnFrame()
{
	if (!IsPlaying() || Pausing::PauseManager::IsAnyPaused()) return;
	m_Passed += Time::Frame() * Clip().fps;
	while (IsPlaying() && m_Passed >= 1)
	{
		m_Passed -= 1;
		if (StepOn()) continue;
		// Cleared before the listeners are told, so that a Play from there is not undone.
		m_Clip = -1;
		AnimationComplete(*this, _clipId);
	}
}

bool RadazAnimatedSprite::StepOn()
{
	const int count = int(Clip().frames.size()), next = m_CustomBehaviour ? m_CustomBehaviour(m_Frame, count) : m_Frame + m_Direction;
	const Mode mode = m_CustomBehaviour ? Mode::Once : Clip().wrapMode;
	if (mode == Mode::Single) return false;
	if (next >= 0 && next < count) Show(next);
	else if (mode == Mode::Loop) Show((next + count) % count);
	else if (mode == Mode::Once || count < 2 || (mode == Mode::PingPongOnce && std::exchange(m_HasTurned, true))) return false;
	else
	{
		// Of 5 frames, 4 is followed by 3, so the end is not shown twice. PingPongOnce gets here
		// once; at the second end m_HasTurned is already true. A single frame has no neighbour to
		// turn to and has ended above.
		m_Direction = -m_Direction;
		Show(m_Frame + m_Direction);
	}
	return true;
}

}
