#pragma once
#include <engine/animation/Tween.h>
#include <engine/audio/AudioClip.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Tangram
{

// Where a piece waits. Who lives in it comes up while the piece is away.
class Pot : public Component
{
public:
	SceneObject& Slot() const { return *m_Slot; }
	void SetIsTaken(bool isTaken, bool isHeard = true);

protected:
	void OnWake() override;

private:
	Ref<SceneObject> m_Slot, m_Lodger, m_Shade; // of the piece
	Ref<AudioClip> m_ComesSfx, m_HidesSfx;
	bool m_IsTaken = false;

	FIELDS(m_Slot, m_Lodger, m_Shade, m_ComesSfx, m_HidesSfx)
};

}
