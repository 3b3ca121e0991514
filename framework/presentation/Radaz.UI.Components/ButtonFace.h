#pragma once
#include "UIButton.h"
#include <Radaz.UI/ButtonSpring.h>
#include <Radaz.Sprites/Plate.h>

namespace Radaz::UI::Components
{

// The face of a button of the interface kit. Its sprites are drawn in several colours and states, ui/pill-m-pink-up; the
// button only names the state: up, down, disabled. Pressed, it gives way in the same frame together with all that is printed
// on it, and it springs back when it is let go.
class ButtonFace : public Sprites::Plate
{
public:
	const std::string& FaceColor() const { return m_FaceColor; }
	void SetFaceColor(const std::string& color);
	void SetForm(const std::string& form, const std::string& color); // "ui/twin", "left": a half of a face that two buttons share

	void SwitchSprite(const std::string& state) override;

protected:
	void OnWake() override;

private:
	void ShowState();

	float m_Edge = 8;          // below the face, in units: so deep can it sink
	Ref<SceneObject> m_Print;  // what is printed on it

	std::string m_Form, m_FaceColor, m_State; // ui/round-m, pink, up
	ButtonSpring m_Spring;

	FIELDS(m_Edge, m_Print)
};

}
