#pragma once
#include <Radaz.Animations/RadazAnimator.h>
#include <Radaz.Utilities/Timer.h>
#include <game/frame/turning/DiveruVivarGameplayButton.h>

namespace RadazTrovapark::DovozOdevo
{

// A hand that shows how to turn the tower, to whoever does nothing for a while.
class DovozOdevoRotationHint : public Component
{
public:
	void ResetGame();
	void GameStart(bool isFirstLoop);
	void StartHint(bool haveDelay);
	void StopHint();

protected:
	void OnWake() override;
	void OnFrame() override { m_DelayTimer.Update(); }

private:
	void StartAnimation();

	Ref<DiveruVivar::DiveruVivarGameplayButton> m_InputController;
	Ref<Radaz::Animations::RadazAnimator> m_Hint; // hidden while it isn't wanted
	Radaz::Utilities::Timer m_DelayTimer;

	FIELDS(m_InputController, m_Hint)
};

}
