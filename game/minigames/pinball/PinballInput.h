#pragma once
#include <Radaz.UI.Components/UIButton.h>

namespace RadazTrovapark::Pinball
{

// Two buttons, and how far they have turned the flippers. A finger that slides off lets its flipper down, too.
class PinballInput : public Component
{
public:
	void OnGameStart() { m_HasStarted = true; }
	void OnGameOver() { m_HasStarted = m_IsLeftDown = m_IsRightDown = false; }
	float LeftRotation() const { return m_LeftRotation; } // degrees from where they rest
	float RightRotation() const { return m_RightRotation; }

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	void Listen(Radaz::UI::Components::UIButton& button, bool& isDown);

	Ref<Radaz::UI::Components::UIButton> m_LeftButton, m_RightButton;

	bool m_HasStarted = false, m_IsLeftDown = false, m_IsRightDown = false;
	float m_LeftRotation = 0, m_RightRotation = 0;

	FIELDS(m_LeftButton, m_RightButton)
};

}
