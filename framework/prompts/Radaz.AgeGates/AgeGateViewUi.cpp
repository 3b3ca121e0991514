/*
 * Switches the parts of a gate's screen on and off to suit its question, and fills its texts. Show
 * chooses a form and sets the parts that depend on it alone; Refresh then combines the form with
 * the caller's wishes, which the setters keep in flags. That is why setters and Show may be called
 * in any order. The close buttons all end in one CloseButtonAction, which the view sets.
 */
#include "AgeGateViewUi.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/canvas/LayoutElement.h>
#include <engine/canvas/LayoutGroup.h>
#include <engine/core/Layers.h>
#include <engine/core/Log.h>
#include <fmt/format.h>

namespace Radaz::AgeGates
{

REGISTER(AgeGateLabels)
REGISTER(ExitGateTitleText)
REGISTER(AgeGateViewUi)

using Radaz::UI::VUIButton;

namespace
{

void SetActive(SceneObject* object, bool isActive) { if (object) object->SetActive(isActive); }

}

void AgeGateLabels::Show(const Texts& labels, const std::string& text)
{
	for (const auto& label : labels)
	{
		// The value is set even when the label is hidden, so no old text is left to reappear.
		label->Owner().SetActive(!text.empty());
		label->SetValue(text);
	}
}

void ExitGateTitleText::SetText(const std::string& firstPart, const std::string& appName, const std::string& middlePart, const std::string& endPart)
{
	constexpr std::string_view Place = "[APP_NAME]";
	std::string first = firstPart;
	// The search goes on behind the inserted name, so a name that contains the placeholder itself
	// can't make it loop forever. In "To download [APP_NAME]" the match is at 12; with "Croissant
	// Moon", 14 letters long, the next search starts at 26.
	for (size_t at = 0; (at = first.find(Place, at)) != std::string::npos; at += appName.size()) first.replace(at, Place.size(), appName);
	_firstPartText->SetValue(first);
	_appName->SetValue(appName);
	_middlePart->SetValue(middlePart);
	_endPart->SetValue(endPart);
	Owner().SetActive(true);
}

void AgeGateViewUi::OnWake()
{
	// The action is looked up at each tap, so it can be set or cleared after this.
	for (const auto& button : {_closeButton, _exitGateBackButton, _fullScreenCloseButton})
		if (button) button->Released.Add(this, [this](auto&) { CloseButtonAction(); });
}

void AgeGateViewUi::Show(Form form)
{
	m_Form = form;
	if (m_Title) m_Title->SetColor(Color::FromHex(form == Form::Numbers ? 0x5B3DC4 : 0x1A0F3C));
	if (auto* room = m_Title ? m_Title->Get<LayoutElement>() : nullptr) room->SetMinimum(1, form == Form::Years ? 100 : 46); // the verdict may be longer than the question
	// Typed birth years share the field and the number keys with the other typed questions; only
	// the cake is their own.
	SetActive(_userInputField, form == Form::Numbers || form == Form::BirthYear);
	for (const auto& each : m_Cake) SetActive(each, form == Form::BirthYear);
	SetActive(_keypadNumbers, form == Form::Numbers || form == Form::BirthYear);
	if (auto* rows = _keypadNumbers ? _keypadNumbers->Get<VerticalLayoutGroup>() : nullptr) rows->SetSpacing(form == Form::BirthYear ? 14 : 24); // a cake needs room
	SetActive(_keypadShapes, form == Form::Shapes);
	SetActive(m_YearList, form == Form::Years);
	SetActive(_exitGateContent, form == Form::Shirts);
	SetActive(_background, form != Form::Shirts);
	// m_Form has changed, and the challenge message and the disclaimer depend on it.
	Refresh();
}

void AgeGateViewUi::Refresh() const
{
	SetActive(_closeButton ? &_closeButton->Owner() : nullptr, _showCloseButton);
	for (const auto& each : _titleArea) SetActive(each, _showTitle);
	// A wish alone isn't enough: with Shapes the message stays hidden even if it was asked for,
	// and comes back when Show is called with Numbers.
	for (const auto& each : _challengeMessage) SetActive(each, _showChallengeMessage && m_Form == Form::Numbers);
	for (const auto& each : _leavingAppDisclaimer) SetActive(each, _showLeavingAppDisclaimer && m_Form != Form::Years);
}

// May be called again with another picture. Without a picture the whole frame is hidden, not just
// the image in it.
void AgeGateViewUi::ShowAppImage(Texture* image, Texture* mask)
{
	for (const auto& each : _appImages)
	{
		each->SetTexture(image);
		SceneObject& frame = *each->Owner().Parent();
		frame.SetActive(image);
		// Without a mask the frame keeps its present shape, which may be that of an earlier call.
		if (!mask) continue;
		auto& shape = frame.Need<Image>();
		shape.SetSprite(Sprite::New(mask, 1));
		shape.SetEnabled(false); // only cuts: it has colours of its own
	}
}

void AgeGateViewUi::DoFailFeedback()
{
	if (_ageGateFailShakeTransform) Tween::PunchMove(_ageGateFailShakeTransform, {30, 0, 0}, 0.7f, 10, 0.3f);
}

void AgeGateViewUi::ChangeToLayer(const std::string& name)
{
	const int number = Layers::Number(name);
	// A negative number means that the name is unknown; the gate then stays in its layer.
	if (number < 0) Log::Error(fmt::format("\"{}\" can't be found in the list of layers.", name));
	else Owner().SetLayerOfAll(number);
}

// Only the button component is switched off; its object stays active.
void AgeGateViewUi::SetFullScreenCloseButtonEnabled(bool isEnabled) { if (_fullScreenCloseButton) _fullScreenCloseButton->SetEnabled(isEnabled); }
void AgeGateViewUi::SetShowExitGateESRBLogo(bool isVisible) { SetActive(_exitGateESRBLogo, isVisible); }

void AgeGateViewUi::SetShowChallengeMessage(bool isVisible)
{
	_showChallengeMessage = isVisible;
	Refresh();
}

void AgeGateViewUi::SetShowCloseButton(bool isVisible)
{
	_showCloseButton = isVisible;
	Refresh();
}

void AgeGateViewUi::SetShowLeavingAppDisclaimer(bool isVisible)
{
	_showLeavingAppDisclaimer = isVisible;
	Refresh();
}

void AgeGateViewUi::SetShowTitle(bool isVisible)
{
	_showTitle = isVisible;
	Refresh();
}

}
