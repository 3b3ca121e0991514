#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Hints
{

// A hand that taps, until the player does, once or several times. A game shows it when somebody plays for the first time.
//
//     <copy of="Prefabs/hints/TapHint" id="hint" position="150 -220" active="false"/>        m_Hint->Show();
class TapHint : public Component
{
public:
	void Show();
	void Leave();

protected:
	void OnFrame() override;

private:
	int m_Taps = 1; // of the player, until it leaves

	int m_TapsLeft = 0;

	FIELDS(m_Taps)
};

}
