#pragma once
#include <engine/audio/AudioSource.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark::Gallery
{

// Answers a finger in the same frame: it gives way like rubber and springs back, sounds, and what it throws about bursts.
//
//     <object name="Gem"><Touchable m_Size="94 94" m_Sound="Audio/SFX/dozevorez/gem"/> ... </object>
class Touchable : public Component
{
public:
	Event<> Tapped; // let go where it was pressed

protected:
	void AddNeeded() override;
	void OnStart() override;
	void OnFrame() override;

	virtual void OnPress();
	virtual void OnLetGo() {}

private:
	bool IsAt(glm::vec2 pixel) const;

	glm::vec2 m_Middle{0}, m_Size{100}; // of what can be touched, on its object
	Ref<AudioClip> m_Sound;
	int m_Burst = 0;                    // of each particle system below it

	Ref<Camera> m_Camera;               // that sees it
	Ref<AudioSource> m_Source;
	bool m_IsPressed = false;

	FIELDS(m_Middle, m_Size, m_Sound, m_Burst)
};

}
