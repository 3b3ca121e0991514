#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Rudaz
{

// A joystick that lies wherever the finger comes down, and goes after it when it wanders off. The finger that has pressed
// "play" steers, too; of several the last one does.
class ViralInput : public Component
{
public:
	void Init(); // nobody has steered yet
	void SetStarted(bool isStarted) { m_IsStarted = isStarted; }
	glm::vec2 CurrentDirection() const { return m_Direction; } // also after the finger has gone; zero: straight on
	glm::vec2 JoyStickPosition() const { return m_JoyStickPosition; }

protected:
	void OnInput() override;

private:
	void Begin(int finger, glm::vec2 place);
	void Drag(glm::vec2 place);

	bool m_IsStarted = false;
	int m_Finger = -1; // none
	glm::vec2 m_Direction{0};
	glm::vec2 m_JoyStickPosition{0}; // in units of the screen
	float m_JoyStickRadius = 0;

	FIELDS()
};

}
