#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::AgeGates
{

// Pupils that follow the finger. They stand below something on a canvas.
class Gaze : public Component
{
protected:
	void OnWake() override;
	void OnFrame() override;

private:
	float m_Reach = 6; // how far they get from the middle of their eyes

	glm::vec3 m_Middle{0};

	FIELDS(m_Reach)
};

}
