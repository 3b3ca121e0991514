#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Event.h>

namespace RadazTrovapark::Rudaz
{

// A joystick that lies wherever the finger comes down, and goes after it when it wanders off. The finger that has pressed
// "play" steers, too; of several the last one does.
class ViralInput : public Component
{
public:
	Event<> Steered; // for the first time in a round

	void Init(); // for the next round; where the last one was steered, it goes on
	void SetStarted(bool isStarted) { m_IsStarted = isStarted; }
	glm::vec2 CurrentDirection() const { return m_Direction; } // also after the finger has gone; zero: as it swims already
	glm::vec2 JoyStickPosition() const { return m_JoyStickPosition; }

protected:
	void OnInput() override;

private:
	void Drag(glm::vec2 place);

	static constexpr float JOYSTICK_DEFAULT_SIZE = 50;

	bool m_IsStarted = false, m_HasSteered = false;
	int m_Finger = -1; // none
	glm::vec2 m_Direction{1, 0};
	glm::vec2 m_JoyStickPosition{0}; // in units of the screen
	float m_JoyStickRadius = JOYSTICK_DEFAULT_SIZE;

	FIELDS()
};

}
