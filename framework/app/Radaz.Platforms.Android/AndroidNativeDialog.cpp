/*
 * Shows message boxes and a busy spinner through Android plugin classes, and registers versions of
 * these classes that draw with the app's own DialogBox and BusyBox. AndroidNativeDialog collects
 * its texts and buttons and passes them on in Show, where run comes last because it opens what has
 * been set up to then. A pressed button comes back through the proxy's Answer on the main thread
 * and runs the action kept under its index. The dialog owns its plugin object, while that knows
 * the dialog only weakly, so they don't keep each other alive.
 */
#include "AndroidNativeDialog.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Platforms.Dialogs/BusyBox.h>
#include <Radaz.Platforms.Dialogs/DialogBox.h>
#include <engine/core/App.h>

namespace Radaz::Platforms::Android
{

using Dialogs::BusyBox;
using Dialogs::DialogBox;
using Localization::Services::ILocalizationService;

namespace
{

constexpr const char* DialogClass = "com.radaz.platforms.android.AndroidDialog";
constexpr const char* SpinnerClass = "com.radaz.platforms.android.AndroidSpinnerDialog";

// Empty parts are kept: "OK:No" gives two parts, "OK:" gives "OK" and an empty one, and an empty
// text gives one empty part. The separator must not be empty, or the search would never move on.
std::vector<std::string> Split(const std::string& text, const std::string& separator)
{
	std::vector<std::string> parts;
	for (size_t from = 0;;)
	{
		const size_t end = text.find(separator, from);
		parts.push_back(text.substr(from, end - from));
		// After the last separator, end is npos and the length above reaches past the text, so
		// substr has taken all the rest.
		if (end == text.npos) return parts;
		from = end + separator.size();
	}
}

class AndroidDialog : public Plugin
{
public:
	AndroidDialog()
	{
		Method("setProxy", [this](const PluginArguments& arguments) { m_Proxy = std::any_cast<std::weak_ptr<PluginProxy>>(arguments.at(0)); });
		Method("setCancelable", [this](const PluginArguments& arguments) { m_Content.isCancellable = std::any_cast<bool>(arguments.at(0)); });
		Method("setMessage", [this](const PluginArguments& arguments) { m_Content.message = TextOf(arguments, 0); });
		Method("setTitle", [this](const PluginArguments& arguments) { m_Content.title = TextOf(arguments, 0); });
		Method("setButtons", [this](const PluginArguments& arguments) { m_Content.buttons = Split(TextOf(arguments, 0), TextOf(arguments, 1)); });
		Method("setDismissable", [this](const PluginArguments& arguments) { m_IsDismissable = std::any_cast<bool>(arguments.at(0)); });
		Method("dismiss", [this](auto&) { DialogBox::Hide(m_Box); });
		Method("run", [this](auto&)
		{
			DialogBox::Content content = m_Content;
			// Changed in the copy only, so that m_Content keeps what setCancelable said.
			content.isCancellable &= m_IsDismissable;
			const auto proxy = m_Proxy.lock(); // lives as long as it can be answered, whether somebody keeps it or not
			const int earlier = m_Box;
			m_Box = DialogBox::Show(content, [proxy](int button)
			{
				// Cancelling closes the box without a word to the proxy; only real buttons are
				// answered.
				if (proxy && button != DialogBox::Cancelled) App::RunOnMainThread([proxy, button] { proxy->Answer("OnButtonPressed", {button}); });
			});
			DialogBox::Hide(earlier); // shown twice, it is still one dialog: nobody could hide the first box any more
		});
	}

private:
	std::weak_ptr<PluginProxy> m_Proxy;
	DialogBox::Content m_Content{.isCancellable = true};
	bool m_IsDismissable = true;
	int m_Box = 0;
};

class AndroidSpinnerDialog : public Plugin
{
public:
	AndroidSpinnerDialog()
	{
		Method("setOverlayVisible", [this](const PluginArguments& arguments) { m_IsOverlayVisible = std::any_cast<bool>(arguments.at(0)); });
		// A second run while the spinner is up keeps the one box, so a single dismiss is enough.
		Method("run", [this](auto&) { if (!m_Box) m_Box = BusyBox::Show(m_IsOverlayVisible); });
		Method("dismiss", [this](auto&) { if (const auto box = std::exchange(m_Box, nullptr)) Destroy(&box->Owner()); }); // it may be shown again at once
	}

private:
	bool m_IsOverlayVisible = true;
	Ref<BusyBox> m_Box;
};

const PluginClass<AndroidDialog> s_Dialog(DialogClass);
const PluginClass<AndroidSpinnerDialog> s_Spinner(SpinnerClass);

}

std::shared_ptr<AndroidNativeDialog> AndroidNativeDialog::New()
{
	auto dialog = std::make_shared<AndroidNativeDialog>();
	dialog->m_Dialog = Plugins::New(DialogClass);
	// Can't be done in a constructor, since a weak pointer needs the shared one to exist first.
	dialog->m_Dialog->Call("setProxy", {std::weak_ptr<PluginProxy>(dialog)});
	return dialog;
}

void AndroidNativeDialog::SetIsCancellable(bool isCancellable) { m_Dialog->Call("setCancelable", {isCancellable}); }
void AndroidNativeDialog::Hide() { m_Dialog->Call("dismiss", {}); }

void AndroidNativeDialog::Show()
{
	// Null both when the dialog isn't localized and when there is no such service; the texts are
	// then shown as they stand.
	const auto* localization = m_IsLocalized ? Core::CoreServices::Get<ILocalizationService>() : nullptr;
	const auto shown = [&](const std::string& text) { return localization && !text.empty() ? localization->GetText(text, {}) : text; };
	m_Dialog->Call("setMessage", {shown(m_Message)});
	m_Dialog->Call("setTitle", {shown(m_Title)});
	// Without buttons the player can't cancel the box either, whatever SetIsCancellable said, and
	// Hide has to close it.
	if (m_Buttons.empty()) m_Dialog->Call("setDismissable", {false});
	else
	{
		std::string texts;
		// Buttons 0 "OK" and 1 "No" become "OK:No", which the plugin splits again. The position in
		// that list comes back as the index, so a press on "No" finds key 1. Buttons without text
		// are left out.
		for (const auto& [index, button] : m_Buttons) if (!button.Text.empty()) texts += (texts.empty() ? "" : ":") + button.Text;
		m_Dialog->Call("setButtons", {texts, std::string(":")});
	}
	m_Dialog->Call("run", {});
}

void AndroidNativeDialog::Answer(std::string_view method, const PluginArguments& arguments)
{
	if (method == "OnButtonPressed") OnButtonPressed(std::any_cast<int>(arguments.at(0)));
}

void AndroidNativeDialog::OnButtonPressed(int index)
{
	const auto found = m_Buttons.find(index);
	// An index without a button is passed over, as the buttons may have changed while the box was
	// open.
	if (found == m_Buttons.end()) return;
	const Callback<> action = found->second.Action; // it may well change the dialog
	action();
}

AndroidNativeSpinner::AndroidNativeSpinner() : m_Spinner(Plugins::New(SpinnerClass)) {}
void AndroidNativeSpinner::SetIsOverlayVisible(bool isVisible) { m_Spinner->Call("setOverlayVisible", {isVisible}); }

void AndroidNativeSpinner::Hide()
{
	m_Spinner->Call("dismiss", {});
	// Raised even if no spinner was up, as dismiss does nothing then and doesn't say so.
	Hidden();
}

void AndroidNativeSpinner::Show()
{
	m_Spinner->Call("run", {});
	Shown();
}

}
