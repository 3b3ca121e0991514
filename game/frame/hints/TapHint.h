#pragma once
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::Hints
{

// A hand that taps, until the player does, once or several times. A game shows it when somebody plays for the first time.
//
//     <copy of="Prefabs/hints/TapHint" id="hint" position="150 -220" active="false"/>        m_Hint->Show();
class TapHint : public Component
{
public:
	void Show();
	void SetTapping(bool isTapping); // else the finger waits above the screen, until it is time
	void Leave();

protected:
	void OnFrame() override;

private:
	bool IsMeantForPlay() const; // a press

	int m_Taps = 1; // of the player, until it leaves; 0: it stays
	Ref<ClipPlayer> m_Hand;

	int m_TapsLeft = 0;

	FIELDS(m_Taps, m_Hand)
};

}
