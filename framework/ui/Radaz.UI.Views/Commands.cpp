/*
 * Adds a script command that fills a DialogBuilder from its arguments, in the order title, text
 * and optional host clip, and shows it.
 */
#include "Dialogs/DialogPromptView.h"
#include <engine/scripts/Script.h>

namespace Radaz::UI::Views::Dialogs
{

namespace
{

Routine ShowNotice(Script&, ScriptLine& line)
{
	DialogBuilder dialog;
	dialog.TitleText = line.Text("a title, or \"\"");
	// Up to 200 bytes go into the fixed message; from 201 on the text goes into the part that
	// scrolls.
	const std::string text = line.Text("a text");
	(text.size() > 200 ? dialog.ScrollMessageText : dialog.MessageText) = text;
	dialog.ConfirmButtonText = "OK";
	if (!line.AtEnd()) dialog.FlowParameters.Set(DialogPromptView::FlowParameterKeys::HostClip, line.Text("what the host does"));
	dialog.Confirmed.Add(&DialogPromptView::CloseView);
	dialog.ShowDialog();
	co_return;
}
const ScriptCommand s_Notice("notice", "notice \"TITLE\" \"TEXT\" [HostDroops]: a dialog, to see how texts look in it; \\n begins a line", &ShowNotice);

}

}
