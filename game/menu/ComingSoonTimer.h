#pragma once
#include <engine/core/Class.h>
#include <engine/core/Time.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::MainMenu
{

// Counts down to the moment when the next game comes: days, hours, minutes, seconds. Then it stays at 0, for the game is there
// as soon as the menu opens again.
class ComingSoonTimer : public Component
{
public:
	void InitializeTimer(); // to what the calendar says now

protected:
	void OnFrame() override;

private:
	std::vector<Ref<TextMesh>> m_Numbers;
	Date m_NextGame;
	std::chrono::seconds m_ComingSoonTime{-1};

	FIELDS(m_Numbers)
};

}
