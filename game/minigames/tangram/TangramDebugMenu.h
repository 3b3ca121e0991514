#pragma once
#include "TangramGameController.h"

namespace RadazTrovapark::Tangram
{

// For developers: the Tab key opens a field with the level's number, to go to any other.
class TangramDebugMenu : public Component
{
protected:
	void OnFrame() override;

private:
	void UpdateValues();
	void LoadLevel();

	Ref<TangramGameController> m_Controller;
	bool m_IsShown = false;
	std::string m_Level;

	FIELDS(m_Controller)
};

}
