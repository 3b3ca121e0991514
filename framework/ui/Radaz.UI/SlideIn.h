#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::UI
{

// A part of a screen that comes to its place from aside as the screen opens.
//
//     <object name="Box"><SlideIn m_From="0 230"/> ...
class SlideIn : public Component
{
protected:
	void OnWake() override { Shift(m_From); }
	void OnFrame() override;

private:
	void Shift(glm::vec2 distance); // from its place, which layouts may change meanwhile

	glm::vec2 m_From{0};
	float m_Duration = 0.3f; // seconds

	float m_Time = 0;
	glm::vec2 m_Shift{0};

	FIELDS(m_From, m_Duration)
};

}
