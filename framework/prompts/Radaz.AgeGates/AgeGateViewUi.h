#pragma once
#include "AgeGateKeypad.h"
#include <Radaz.UI/VUIDropdown.h>
#include <Radaz.UI/VUIImage.h>

namespace Radaz::AgeGates
{

// The texts of a gate. One may stand at several places, of which only one is seen.
class AgeGateLabels : public Component, public IAgeGateLabels
{
public:
	void SetBottomTitle(const std::string& text) override { Show(_bottomTitleText, text); }
	void SetChallengePrompt(const std::string& text) override { Show(_challengePromptText, text); }
	void SetDetailedMessage(const std::string& text) override { Show(_detailedMessage, text); }
	void SetMiddleTitle(const std::string& text) override { Show(_middleTitleText, text); }
	void SetTitle(const std::string& text) override { Show(_titleText, text); }
	void SetTopTitle(const std::string& text) override { Show(_topTitleText, text); }
	void SetUserInput(const std::string& text) override { Show(_userInputText, text); }

private:
	using Texts = std::vector<Ref<Radaz::UI::VUIText>>;
	static void Show(const Texts& labels, const std::string& text);

	Texts _bottomTitleText, _challengePromptText, _detailedMessage, _middleTitleText, _titleText, _topTitleText, _userInputText;

	FIELDS(_bottomTitleText, _challengePromptText, _detailedMessage, _middleTitleText, _titleText, _topTitleText, _userInputText)
};

// "To download / Croissant Moon / tap the T-shirt / with the leaf"
class ExitGateTitleText : public Component
{
public:
	void SetText(const std::string& firstPart, const std::string& appName, const std::string& middlePart, const std::string& endPart);

private:
	Ref<Radaz::UI::VUIText> _firstPartText, _appName, _middlePart, _endPart;

	FIELDS(_firstPartText, _appName, _middlePart, _endPart)
};

// Shows the parts of a gate's screen that its question needs.
class AgeGateViewUi : public Component, public IAgeGateViewUi
{
public:
	enum class Form { Numbers, BirthYear, Years, Shapes, Shirts };

	void Show(Form form);
	void ShowAppImage(Texture* image, Texture* mask); // of the app that the gate leads to; none hides it. Without a mask its frame is the scene's
	void DoFailFeedback();             // the clothes rail shakes
	void ChangeToLayer(const std::string& name);

	std::vector<Radaz::UI::VUIButton*> PictureKeys() const { return _keypad ? _keypad->PictureKeys() : std::vector<Radaz::UI::VUIButton*>(); }
	Radaz::UI::VUIDropdown* Dropdown() const { return _dropdown; }
	ExitGateTitleText* ExitGateTitle() const { return _exitGateTitleText; }

	void SetFullScreenCloseButtonEnabled(bool isEnabled) override;
	void SetShowChallengeMessage(bool isVisible) override;
	void SetShowCloseButton(bool isVisible) override;
	void SetShowLeavingAppDisclaimer(bool isVisible) override;
	void SetShowTitle(bool isVisible) override;
	void SetShowExitGateESRBLogo(bool isVisible);

protected:
	void OnWake() override;

private:
	using Objects = std::vector<Ref<SceneObject>>;
	void Refresh() const;

	Ref<AgeGateKeypad> _keypad;
	Ref<Radaz::UI::VUIText> m_Title; // violet where a larger question stands below it
	Ref<Radaz::UI::VUIButton> _closeButton, _exitGateBackButton, _fullScreenCloseButton;
	Objects _leavingAppDisclaimer, _titleArea, _challengeMessage, m_Cake;
	Ref<SceneObject> _userInputField, _keypadNumbers, _keypadShapes, m_YearList, _exitGateContent, _exitGateESRBLogo;
	Ref<SceneObject> _background;                 // the panel with all of that but the rail
	Ref<SceneObject> _ageGateFailShakeTransform;
	Ref<Radaz::UI::VUIDropdown> _dropdown;
	Ref<ExitGateTitleText> _exitGateTitleText;
	std::vector<Ref<Radaz::UI::VUIImage>> _appImages;

	Form m_Form = Form::Numbers;
	bool _showLeavingAppDisclaimer = true, _showCloseButton = true, _showChallengeMessage = true, _showTitle = true;

	FIELDS(_keypad, m_Title, _closeButton, _exitGateBackButton, _fullScreenCloseButton, _leavingAppDisclaimer, _titleArea, _challengeMessage, _userInputField, m_Cake, _keypadNumbers,
		_keypadShapes, m_YearList, _exitGateContent, _exitGateESRBLogo, _background, _ageGateFailShakeTransform, _dropdown, _exitGateTitleText, _appImages)
};

}
