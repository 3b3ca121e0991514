#pragma once
#include <Radaz.UI.Components/UIButton.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::Gallery
{

// Writes down what the app knows of the device it runs on, and opens what lies outside the app: a web page, a mail, the
// question whether the camera may be used.
class DeviceCard : public Component
{
protected:
	void OnStart() override;

private:
	void Show();
	void OpenPage();
	void WriteMail();
	void AskForCamera();

	Ref<TextMesh> m_Facts, m_News; // what is known, and what has happened last
	Ref<Radaz::UI::Components::UIButton> m_Page, m_Mail, m_Camera;

	FIELDS(m_Facts, m_News, m_Page, m_Mail, m_Camera)
};

}
