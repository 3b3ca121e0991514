#pragma once
#include <engine/core/Class.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::MainMenu
{

// Counts down to the moment when the next game comes: days, hours, minutes, seconds.
class ComingSoonTimer : public Component
{
protected:
	void OnFrame() override;

private:
	std::vector<Ref<TextMesh>> m_Numbers;
	std::chrono::seconds m_ComingSoonTime{-1};

	FIELDS(m_Numbers)
};

}
