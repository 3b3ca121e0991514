#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Host
{

// Lets the host look aside: what lies in front on him slides further that way than what lies behind, as if he turned.
// It stands on the object of his Animator and leaves to the clips all that they move.
class Glance : public Component
{
public:
	void LookAt(glm::vec2 place);
	void LookAhead() { m_Wanted = 0; }

protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	struct Part
	{
		Ref<SceneObject> object;
		float rest = 0, shift = 0;
	};

	std::vector<Part> m_Parts;
	float m_Wanted = 0, m_Now = 0, m_Speed = 0; // -1 is left, 1 is right

	FIELDS()
};

}
