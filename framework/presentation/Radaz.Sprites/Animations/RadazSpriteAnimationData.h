#pragma once
#include "../SpriteName.h"
#include <engine/core/Component.h>

namespace Radaz::Sprites::Animations
{

enum class RadazSpriteAnimationWrapMode { Loop, Once, PingPong, PingPongOnce, Single };

// Sprites one after the other, like a flip book.
struct RadazSpriteAnimationClip
{
	struct FrameEvent
	{
		int frame = 0;
		std::string info;
		int EventInt = 0;
		float EventFloat = 0;
		FIELDS(frame, info, EventInt, EventFloat)
	};

	std::string name;
	std::vector<SpriteName> frames;
	float fps = 24;
	RadazSpriteAnimationWrapMode wrapMode = RadazSpriteAnimationWrapMode::Loop;
	std::vector<FrameEvent> events;

	float Length() const { return fps > 0 ? float(frames.size()) / fps : 0; } // seconds

	FIELDS(name, frames, fps, wrapMode, events)
};

// Flip books for several sprites:
//
//     <object id="eyes"><RadazSpriteAnimationData><_animationClips><clip name="Blink" frames="host/eye host/eye-shut"/></_animationClips></RadazSpriteAnimationData></object>
//     <object name="Eye" count="9"><RadazAnimatedSprite _animationData="#eyes"/></object>
class RadazSpriteAnimationData : public Component
{
public:
	const std::vector<RadazSpriteAnimationClip>& AnimationClips() const { return _animationClips; }
	int GetClipIdByName(std::string_view name) const { return GetClipIdByName(_animationClips, name); }
	static int GetClipIdByName(const std::vector<RadazSpriteAnimationClip>& clips, std::string_view name); // -1 when there is none

private:
	std::vector<RadazSpriteAnimationClip> _animationClips;

	FIELDS(_animationClips)
};

}
