#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::RadazNetwork
{

// For developers: who this player is to the network of sibling apps, and buttons that make him a stranger again. Three fingers or
// the C key open it on the landing page, in no build for players.
class QXVDebug : public Component
{
protected:
	void OnFrame() override;

private:
	void DrawPanel();

	bool m_IsShown = false;
	std::string m_PrivateId;

	FIELDS()
};

}
