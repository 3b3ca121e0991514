#include "RadazAnimatedSprite.h"
#include <Radaz.Pausing/PauseManager.h>
#include <engine/core/Time.h>

namespace Radaz::Sprites::Animations
{

REGISTER(RadazAnimatedSprite)

using Mode = RadazSpriteAnimationWrapMode;

void RadazAnimatedSprite::OnStart() { if (_playAutomaticallyOnStart) Play(_clipId, _playReverseOnStart); }

int RadazAnimatedSprite::GetClipIdByName(std::string_view name) const
{
	const auto found = std::find_if(_animationClips.begin(), _animationClips.end(), [&](const auto& clip) { return clip.name == name; });
	return found == _animationClips.end() ? -1 : int(found - _animationClips.begin());
}

void RadazAnimatedSprite::Play(int clipId, bool playInReverse, int frame)
{
	_clipId = clipId;
	m_Clip = -1;
	AnimationStarted(*this, clipId);
	if (clipId < 0 || clipId >= int(_animationClips.size()) || _animationClips[clipId].frames.empty()) return AnimationComplete(*this, clipId);
	m_Clip = clipId;
	m_Direction = playInReverse ? -1 : 1;
	m_Passed = 0;
	m_HasTurned = m_IsPaused = false;
	const int last = int(Clip().frames.size()) - 1;
	Show(playInReverse && frame == 0 ? last : std::clamp(frame, 0, last));
}

void RadazAnimatedSprite::Show(int frame)
{
	m_Frame = frame;
	const SpriteName& sprite = Clip().frames[frame];
	if (sprite.atlas != AtlasData()) SwitchCollection(sprite.atlas);
	SetCurrentSprite(sprite.name);
	for (const auto& event : std::vector(Clip().events)) if (event.frame == frame) AnimationEvent(*this, event.info);
}

void RadazAnimatedSprite::OnFrame()
{
	if (!IsPlaying() || Pausing::PauseManager::IsAnyPaused()) return;
	m_Passed += Time::Frame() * Clip().fps;
	while (IsPlaying() && m_Passed >= 1)
	{
		m_Passed -= 1;
		if (StepOn()) continue;
		m_Clip = -1;
		AnimationComplete(*this, _clipId);
	}
}

bool RadazAnimatedSprite::StepOn()
{
	const int count = int(Clip().frames.size()), next = m_Frame + m_Direction;
	const Mode mode = Clip().wrapMode;
	if (mode == Mode::Single) return false;
	if (next >= 0 && next < count) Show(next);
	else if (mode == Mode::Loop) Show((next + count) % count);
	else if (mode == Mode::Once || count < 2 || (mode == Mode::PingPongOnce && std::exchange(m_HasTurned, true))) return false;
	else
	{
		m_Direction = -m_Direction;
		Show(m_Frame + m_Direction);
	}
	return true;
}

}
