#pragma once
#include "VUIToggle.h"
#include "VUIText.h"

namespace Radaz::UI
{

// A toggle with a label that looks pressed while it is on: one language of a list.
//
//     <VUIToggleButton group="#languages" _text="#label"/>
class VUIToggleButton : public VUIToggle
{
public:
	std::string Text() const { return _text ? _text->Value() : std::string(); }
	void SetText(const std::string& text);
	Engine::Font* GetFont() const { return _text ? _text->GetFont() : nullptr; }
	Engine::FontStyle FontStyle() const { return _text ? _text->Style() : Engine::FontStyle::Normal; }
	void SetFontStyle(Engine::FontStyle style);

	void SetStyle(Styles::VUIStyleResource* style) override;

	void OnPointerEnter(const PointerEvent& event) override;
	void OnPointerExit(const PointerEvent& event) override;
	void OnPointerDown(const PointerEvent& event) override;
	void OnPointerUp(const PointerEvent& event) override;
	void OnSelect() override;
	void OnDeselect() override;
	void OnSubmit() override;

protected:
	void OnWake() override;
	void OnEnable() override;
	void OnValueChanged(bool value) override;
	void OnStateChanged(State state, bool isInstant) override;

private:
	void ShowColors(State state, bool isInstant = false);
	void Rest(bool isInstant = false) { ShowColors(IsOn() ? State::Pressed : State::Normal, isInstant); }

	Ref<VUIText> _text;
	ColorBlock _backgroundColors, _textColors = NoColors();

	FIELDS(_text, _backgroundColors, _textColors)
};

}
