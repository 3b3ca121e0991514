#pragma once
#include "../View.h"
#include <engine/text/TextMesh.h>

namespace Radaz::Flow::Views
{

// Says something, with a title and up to two buttons. Whoever opens it hands over the texts, or their keys with
// "IS_LOCALIZED": TITLE, MESSAGE, YES_BUTTON, NO_BUTTON. A title or message alone stands in the middle.
class DialogView : public View
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;

protected:
	void OnWake() override;

	// Empty when there is none; "\n" in it is a line feed.
	virtual std::string GetText(const SharedParameters& parameters, ParameterKey<std::string> key) const;
	virtual void SetText(TextMesh* textObject, const std::string& text);

private:
	Ref<TextMesh> Title, Message, SingleMessage, YesButton, NoButton; // each may be missing

	FIELDS(Title, Message, SingleMessage, YesButton, NoButton)
};

}
