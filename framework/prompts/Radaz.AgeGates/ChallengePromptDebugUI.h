#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::AgeGates
{

// For developers, who press A before a question for grown-ups: the answer, where there is only one. It stands beside the AgeGate,
// and does nothing in a build for players.
class ChallengePromptDebugUI : public Component
{
protected:
	void OnFrame() override;

private:
	bool m_IsShown = false;

	FIELDS()
};

}
