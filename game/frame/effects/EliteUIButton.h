/*
 * Declares a button that swaps an icon sprite together with its own pressed state.
 */
#pragma once
#include <Radaz.UI.Components/ActionUIButton.h>

// Its icon is pressed with it.
class EliteUIButton : public Radaz::UI::Components::ActionUIButton
{
public:
	void SetIconUpSpriteName(const std::string& name) { m_IconUpSpriteName = name; } // from the next release on
	void SetIconDownSpriteName(const std::string& name) { m_IconDownSpriteName = name; }

	bool OnButtonDown() override;
	void OnButtonUp() override;
	void OnButtonFire() override;
	void OnButtonCancel() override;

private:
	// When false, firing goes to the handler of UIButton and leaves out that of ActionUIButton.
	bool m_ShouldTriggerAction = true;
	std::string m_IconUpSpriteName, m_IconDownSpriteName;

	FIELDS(m_ShouldTriggerAction, m_IconUpSpriteName, m_IconDownSpriteName)
};
