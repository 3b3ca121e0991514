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
	void SetLanguage(const Localization::Locales::Locale& language); // of that text, when it isn't the player's
	Engine::Font* GetFont() const { return _text ? _text->GetFont() : nullptr; }
	Engine::FontStyle FontStyle() const { return _text ? _text->Style() : Engine::FontStyle::Normal; }
	void SetFontStyle(Engine::FontStyle style);

	void SetStyle(Styles::VUIStyleResource* style) override;

protected:
	void OnWake() override;
	void OnStateChanged(State state, bool isInstant) override;
	void ShowColors(State state, bool isInstant) override;

private:
	Ref<VUIText> _text;
	ColorBlock _backgroundColors, _textColors = NoColors();

	FIELDS(_text, _backgroundColors, _textColors)
};

}
