#pragma once
#include "VazeRezizConfigurationValues.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::VazeReziz
{

// For developers: the Tab key stops the game and shows what makes it hard or easy. What is changed there is kept, and played
// with from then on. It does nothing in the build for players.
class VazeRezizDebugMenu : public Component
{
public:
	void LoadSavedValues(Configurations::GamePlayValues& values); // whose own are the usual ones

protected:
	void OnFrame() override;
	void OnDisable() override;

private:
	void OpenMenu(bool isOpen);
	void Change(size_t value, float to);

	std::vector<std::variant<int*, float*>> m_Values;
	std::vector<float> m_Usual;
	bool m_IsOpen = false;

	FIELDS()
};

}
