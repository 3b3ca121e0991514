#pragma once
#include <engine/audio/AudioClip.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Renderer.h>

namespace RadazTrovapark::Rider
{

// Sounds that clips ask for by events of these names.
class RiderAnimationEventSFX : public Component
{
public:
	virtual void PlayStartSFX();
	virtual void PlayExtraSFX();
	virtual void PlayEndSFX();

private:
	bool IsSeen();

	Ref<AudioClip> m_StartSFXStart, m_StartSFXLoop, m_StartSFXEnd;
	bool m_StartSFXLooping = false;
	std::string m_StartSFXTag;         // of the loop
	Ref<AudioClip> m_ExtraSFX, m_EndSFX;
	bool m_MustBeVisible = false;

	Ref<Renderer> m_Renderer;

	FIELDS(m_StartSFXStart, m_StartSFXLoop, m_StartSFXEnd, m_StartSFXLooping, m_StartSFXTag, m_ExtraSFX, m_EndSFX, m_MustBeVisible)
	METHODS(PlayStartSFX, PlayExtraSFX, PlayEndSFX)
};

// A stamper has another voice each time.
class RiderAnimationEventPilon : public RiderAnimationEventSFX
{
public:
	void PlayExtraSFX() override;

private:
	FIELDS()
};

// A sound that lasts as long as its object is in the picture.
class TriggerVisibleLoopingSFX : public Component
{
protected:
	void OnBecameVisible() override;
	void OnBecameInvisible() override;
	void OnDisable() override { OnBecameInvisible(); }

private:
	Ref<AudioClip> m_StartSFX, m_LoopSFX, m_EndSFX;
	std::string m_Tag;

	FIELDS(m_StartSFX, m_LoopSFX, m_EndSFX, m_Tag)
};

}
