#pragma once
#include <Radaz.Initialization/AppInitializer.h>

namespace RadazTrovapark::Launch
{

// What follows the start-up as long as there is no main menu: opens a scene, unless the app was started in another one.
class OpenScene : public Radaz::Initialization::ScriptableAction
{
public:
	void Invoke() override;

private:
	std::string m_Scene;

	FIELDS(m_Scene)
};

}
