#pragma once
#include "Chatter.h"
#include <Radaz.UI.Components/ButtonLook.h>

namespace RadazTrovapark::Gallery
{

// All that the host can do, on the buttons below its object. Each is named after what it asks for: one of his animator's
// triggers, Talk or Glitch. While nobody presses any, he goes through them by himself.
class Repertoire : public Component
{
protected:
	void OnStart() override;
	void OnFrame() override;

private:
	void Do(size_t number);

	Ref<Animator> m_Host;

	std::vector<Ref<Radaz::UI::Components::ButtonLook>> m_Buttons;
	size_t m_Current = 0;
	float m_For = 0;      // seconds
	int m_Glitches = 0;

	FIELDS(m_Host)
};

}
