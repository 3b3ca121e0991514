#pragma once
#include <engine/animation/Timeline.h>
#include <engine/audio/AudioClip.h>

namespace RadazTrovapark
{

// A sound in a timeline.
//
//     <SoundClip at="0.6" sound="Audio/SFX/show/boing"/>
class SoundClip : public TimelineClip
{
public:
	Ref<AudioClip> sound;

protected:
	std::unique_ptr<TimelineBehaviour> CreatePlayable() override;

private:
	FIELDS(sound)
};

}
