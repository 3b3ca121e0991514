#pragma once
#include "../RadazSprite.h"
#include "RadazSpriteAnimationData.h"
#include <engine/core/Event.h>

namespace Radaz::Sprites::Animations
{

// A sprite that plays flip books. For all else that moves there are animation clips, which can exchange sprites too.
//
//     <RadazAnimatedSprite _playAutomaticallyOnStart="true"><_animationClips>
//       <clip name="Blink" frames="host/eye host/eye-half host/eye-shut" fps="12" wrapMode="PingPong"/>
//     </_animationClips></RadazAnimatedSprite>
//
// Several share theirs by a RadazSpriteAnimationData.
class RadazAnimatedSprite : public RadazSprite
{
public:
	Event<RadazAnimatedSprite&, int> AnimationStarted, AnimationComplete; // the clip's id, which is its index
	Event<RadazAnimatedSprite&, const RadazSpriteAnimationClip::FrameEvent&> AnimationEvent; // of a frame that was passed

	void Play(int clipId, bool playInReverse = false, int frame = 0);
	void Play(std::string_view name, bool playInReverse = false, int frame = 0) { Play(GetClipIdByName(name), playInReverse, frame); }
	void Pause() { m_IsPaused = true; }
	void Resume() { m_IsPaused = false; }
	void Stop() { m_Clip = -1; }
	bool IsPlaying() const { return HasClip() && !m_IsPaused; }
	int ClipId() const { return _clipId; }
	void SetClipId(int id); // shows its first frame
	const std::vector<RadazSpriteAnimationClip>& AnimationClips() const { return _animationData ? _animationData->AnimationClips() : _animationClips; }
	void SetAnimationClips(std::vector<RadazSpriteAnimationClip> clips); // stops, and shows the first one's first frame
	void SetAnimationData(RadazSpriteAnimationData* data);               // the same, with clips that others play too
	RadazSpriteAnimationData* AnimationData() const { return _animationData; }
	int GetClipIdByName(std::string_view name) const { return RadazSpriteAnimationData::GetClipIdByName(AnimationClips(), name); }
	int Frame() const { return m_Frame; }
	float ClipTime() const; // how many frames of its clip have gone by, with the share of the one that is shown
	void SetRatio(float ratio); // goes to that place of the clip that plays, 0 to 1

	// A game's own order, for all clips: the frame that comes after this one, of so many. One that there isn't ends the clip.
	using Behaviour = std::function<int(int frame, int count)>;
	void SetCustomBehaviourForAllAnimations(Behaviour behaviour) { m_CustomBehaviour = std::move(behaviour); }
	void RemoveCustomBehaviour() { m_CustomBehaviour = nullptr; }

protected:
	void OnStart() override;
	void OnFrame() override;

private:
	bool HasFrames(int clipId) const { return clipId >= 0 && clipId < int(AnimationClips().size()) && !AnimationClips()[clipId].frames.empty(); }
	bool HasClip() const { return HasFrames(m_Clip) && m_Frame < int(Clip().frames.size()); } // that plays; shared ones may have gone
	const RadazSpriteAnimationClip& Clip() const { return AnimationClips()[m_Clip]; }
	bool StepOn(); // false at its end
	void Show(int frame);
	void Show(const SpriteName& sprite);

	Ref<RadazSpriteAnimationData> _animationData;
	std::vector<RadazSpriteAnimationClip> _animationClips; // its own, when it has no such data
	int _clipId = 0;
	bool _playAutomaticallyOnStart = false, _playReverseOnStart = false;

	int m_Clip = -1;      // that plays
	int m_Frame = 0;
	int m_Direction = 1;
	float m_Passed = 0;   // since this frame was shown, in frames
	bool m_HasTurned = false, m_IsPaused = false;
	Behaviour m_CustomBehaviour;

	FIELDS(_animationData, _animationClips, _clipId, _playAutomaticallyOnStart, _playReverseOnStart)
};

}
