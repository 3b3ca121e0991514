#pragma once
#include <Radaz.UI.Components/UIButton.h>

namespace RadazTrovapark::DizuZidid
{

// One press is one push, however the finger moves.
class NoTouchMoveUIButton : public Radaz::UI::Components::UIButton
{
public:
	bool OnButtonDown() override { return !std::exchange(m_IsTouchDown, true) && UIButton::OnButtonDown(); }
	void OnButtonUp() override { m_IsTouchDown = false; UIButton::OnButtonUp(); }
	void OnButtonFire() override { m_IsTouchDown = false; UIButton::OnButtonFire(); }
	void OnButtonCancel() override { m_IsTouchDown = false; UIButton::OnButtonCancel(); }

private:
	bool m_IsTouchDown = false;

	FIELDS()
};

}
