#pragma once
#include <engine/core/Event.h>
#include <string>

namespace Radaz::Platforms
{

struct NativeDialogButton
{
	int Index = 0; // counted from 0, without gaps: the platform answers with a button's place
	std::string Text;
	Callback<> Action;
};

// A dialog of the platform's own, above everything else. Whatever is set takes effect with the next Show.
class INativeDialog
{
public:
	virtual ~INativeDialog() = default;
	virtual void SetIsCancellable(bool isCancellable) = 0;
	virtual void SetIsLocalized(bool isLocalized) = 0; // message and title are keys of the string tables
	virtual void SetMessage(std::string message) = 0;
	virtual void SetTitle(std::string title) = 0;
	virtual void AddButton(NativeDialogButton button) = 0; // takes the place of one with the same index
	virtual void Hide() = 0;
	virtual void Show() = 0; // without buttons it stays until Hide
};

// Says that the player has to wait.
class INativeSpinner
{
public:
	Event<> Hidden, Shown;

	virtual ~INativeSpinner() = default;
	virtual void SetIsOverlayVisible(bool isVisible) = 0; // what lies behind it darkens
	virtual void Hide() = 0;
	virtual void Show() = 0;
};

}
