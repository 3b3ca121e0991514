/*
 * Keeps a dialog's texts and buttons in plain fields and holds a plugin object for the dialog, as
 * the spinner does for itself. The dialog is a plugin proxy as well, so calls can come back to it
 * through Answer.
 */
#pragma once
#include <Radaz.Platforms/INativeDialog.h>
#include <engine/device/Plugins.h>
#include <map>

namespace Radaz::Platforms::Android
{

class AndroidNativeDialog : public INativeDialog, public PluginProxy
{
public:
	static std::shared_ptr<AndroidNativeDialog> New();

	void SetIsCancellable(bool isCancellable) override;
	void SetIsLocalized(bool isLocalized) override { m_IsLocalized = isLocalized; }
	void SetMessage(std::string message) override { m_Message = std::move(message); }
	void SetTitle(std::string title) override { m_Title = std::move(title); }
	/* Buttons are kept in ascending order of their index, and a second one with the same index
	   replaces the first. */
	void AddButton(NativeDialogButton button) override { m_Buttons[button.Index] = std::move(button); }
	void Hide() override;
	void Show() override;

	void Answer(std::string_view method, const PluginArguments& arguments) override;
	void OnButtonPressed(int index);

private:
	std::map<int, NativeDialogButton> m_Buttons;
	std::shared_ptr<Plugin> m_Dialog;
	bool m_IsLocalized = false;
	std::string m_Message, m_Title;
};

class AndroidNativeSpinner : public INativeSpinner
{
public:
	AndroidNativeSpinner();

	void SetIsOverlayVisible(bool isVisible) override;
	void Hide() override;
	void Show() override;

private:
	std::shared_ptr<Plugin> m_Spinner;
};

}
