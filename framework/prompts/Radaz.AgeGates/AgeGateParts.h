#pragma once
#include <engine/core/Event.h>
#include <string>

namespace Radaz::AgeGates
{

// What a gate works with, whether its view stands on a canvas or in the world.

class IAgeGateKeypad
{
public:
	Event<const std::string&, const std::string&> ButtonReleased; // its value, and how the player's language writes it
	Event<> OkButtonReleased, ResetInputButtonReleased;

	virtual ~IAgeGateKeypad() = default;
	virtual void SetEnableOkButton(bool isEnabled) = 0;
	virtual void SetEnableResetInputButton(bool isEnabled) = 0;
	virtual bool IsInteractable() const = 0;
	virtual void SetIsInteractable(bool isInteractable) = 0;
};

// An empty text hides its label.
class IAgeGateLabels
{
public:
	virtual ~IAgeGateLabels() = default;
	virtual void SetBottomTitle(const std::string& text) = 0;
	virtual void SetChallengePrompt(const std::string& text) = 0;
	virtual void SetDetailedMessage(const std::string& text) = 0; // in place of the title
	virtual void SetMiddleTitle(const std::string& text) = 0;
	virtual void SetTitle(const std::string& text) = 0;
	virtual void SetTopTitle(const std::string& text) = 0;
	virtual void SetUserInput(const std::string& text) = 0;
};

class IAgeGateViewUi
{
public:
	Callback<> CloseButtonAction;

	virtual ~IAgeGateViewUi() = default;
	virtual void SetFullScreenCloseButtonEnabled(bool isEnabled) = 0;
	virtual void SetShowChallengeMessage(bool isVisible) = 0;
	virtual void SetShowCloseButton(bool isVisible) = 0;
	virtual void SetShowLeavingAppDisclaimer(bool isVisible) = 0;
	virtual void SetShowTitle(bool isVisible) = 0;
};

}
