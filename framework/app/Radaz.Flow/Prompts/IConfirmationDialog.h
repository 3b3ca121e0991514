#pragma once

namespace Radaz::Flow::Prompts
{

// Asks whether to leave the app.
class IConfirmationDialog
{
public:
	virtual ~IConfirmationDialog() = default;
	virtual void Show() = 0;
};

}
