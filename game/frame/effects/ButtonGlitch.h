#pragma once
#include <Radaz.UI.Components/ActionUIButton.h>

// A button that breaks up like a bad screen while it is pressed. Those of its parts do whose material has the shader
// RadazTrovapark/UIGlitch.
class ButtonGlitch : public Radaz::UI::Components::ActionUIButton
{
public:
	void SetGlitchKeyword(bool on);
	void EnablePermanentGlitch();

	bool OnButtonDown() override;
	void OnButtonUp() override;
	void OnButtonFire() override;
	void OnButtonCancel() override;

protected:
	void OnWake() override;

private:
	bool m_UseChromaticIdle = false;     // its colours are apart all the time, and pressing only tears it
	bool m_PermanentGlitch = false;
	std::vector<float> m_DisplacementSpeeds; // of the materials while it is torn
	std::vector<Ref<Material>> m_ButtonMaterials;

	FIELDS(m_UseChromaticIdle)
};

// One that leads to a place where an ad may come: it is loaded as soon as the button is pressed.
class PreloadAdvertisementButtonGlitch : public ButtonGlitch
{
public:
	void OnButtonFire() override;

private:
	std::string m_CachedAdLocation = "HomeButton_InGame";

	FIELDS(m_CachedAdLocation)
};
