#pragma once
#include "MainMenuContext.h"

namespace RadazTrovapark::MainMenu
{

// The player's first tickets fly into the bar that shows them from now on.
class FirstTixState : public MainMenuState
{
public:
	void OnBegin() override;

private:
	void ThrowTickets();
	void OnTixGiven();

	Ref<SceneObject> m_Ticket; // a template
	Ref<SceneObject> m_Sky;    // that they fly in

	FIELDS(m_Ticket, m_Sky)
};

}
