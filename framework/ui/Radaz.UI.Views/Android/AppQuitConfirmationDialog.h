#pragma once
#include <Radaz.Flow/Prompts/IConfirmationDialog.h>

namespace Radaz::UI::Android
{

// Asks whether to leave the show. That sends the app away, as on a phone: it goes on where it was when the player comes back.
class AppQuitConfirmationDialog : public Flow::Prompts::IConfirmationDialog
{
public:
	void Show() override;

private:
	static void Close();
	static void Suspend();
};

}
