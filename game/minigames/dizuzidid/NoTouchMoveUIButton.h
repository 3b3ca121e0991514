#pragma once
#include <Radaz.UI.Components/UIButton.h>
#include <engine/animation/Animator.h>

namespace RadazTrovapark::DizuZidid
{

// One press is one push, however the finger moves.
class NoTouchMoveUIButton : public Radaz::UI::Components::UIButton
{
public:
	bool OnButtonDown() override
	{
		if (std::exchange(m_IsTouchDown, true)) return false;
		m_Ring->Play("Press");
		return UIButton::OnButtonDown();
	}
	void OnButtonUp() override { m_IsTouchDown = false; UIButton::OnButtonUp(); }
	void OnButtonFire() override { m_IsTouchDown = false; UIButton::OnButtonFire(); }
	void OnButtonCancel() override { m_IsTouchDown = false; UIButton::OnButtonCancel(); }

private:
	Ref<Animator> m_Ring; // of light, round its face

	bool m_IsTouchDown = false;

	FIELDS(m_Ring)
};

}
