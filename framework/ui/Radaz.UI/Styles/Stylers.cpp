/*
 * Carries the colours of a style, or its material, over to images, texts and buttons. SetStyle is
 * the way in for each class, and it passes on what the style holds at that moment; nothing here
 * watches the style, so a later change in it needs another call.
 */
#include "Stylers.h"

namespace Radaz::UI::Styles
{

REGISTER(GraphicColorStyler)
REGISTER(TextFieldStyler)
REGISTER(ButtonStyler)

Color GraphicColorStyler::GetColor(const VUIStyleResource& style, ColorType type)
{
	// Opacity stays as it is: (0.2, 0.5, 1, 0.4) becomes (0.8, 0.5, 0, 0.4).
	const auto inverted = [](const Color& color) { return Color{1 - color.r, 1 - color.g, 1 - color.b, color.a}; };
	switch (type)
	{
		case ColorType::Neutral: return style.NeutralColor;
		case ColorType::NeutralInverted: return inverted(style.NeutralColor);
		case ColorType::Primary: return style.PrimaryColor;
		case ColorType::PrimaryInverted: return inverted(style.PrimaryColor);
		case ColorType::TextInverted: return inverted(style.TextColor);
		// Default and Text both end here.
		default: return style.TextColor;
	}
}

void GraphicColorStyler::SetStyle(VUIStyleResource* style)
{
	if (style && _target) _target->SetColor(GetColor(*style, _colorType));
}

void TextFieldStyler::SetStyle(VUIStyleResource* style)
{
	if (!style) return;
	if (_background) _background->SetColor(style->NeutralColor);
	if (_text) _text->SetColor(style->TextColor);
}

void ButtonStyler::SetStyle(VUIStyleResource* style)
{
	if (!_button || !style || !ShouldStyleBackground(_button->ActiveStyleMask())) return;
	if (_isBackgroundStyled) _button->SetBackgroundColors(style->ButtonColors);
	if (_isForegroundStyled) _button->SetForegroundColors(style->ButtonTextColors);
}

}

namespace Radaz::UI
{

REGISTER(VUIGrayscaleImage)
REGISTER(VUIBackground)
REGISTER(VUIExpandableSectionOverlay)

void VUIGrayscaleImage::SetStyle(Styles::VUIStyleResource* style)
{
	// A style without such a material leaves the image with the one it has.
	if (style && style->GrayscaleMaterial()) SetSharedMaterial(style->GrayscaleMaterial());
}

void VUIBackground::OnWake()
{
	// An image named in the fields goes before the one on its own object.
	if (!_image) _image = Get<Image>();
	SetStyle(_style);
}

void VUIBackground::SetStyle(Styles::VUIStyleResource* style)
{
	if (!style) return;
	// Kept only when there is one, so a call with null does not forget the former style.
	_style = style;
	if (_image) _image->SetColor(style->BackgroundColor);
}

void VUIBackground::ShowImage(bool isShown)
{
	if (_image) _image->SetEnabled(isShown);
}

void VUIExpandableSectionOverlay::SetColor(const Engine::Color& color)
{
	// Kept apart from the images, so that Color() answers even when there are none.
	_color = color;
	for (const Ref<Image>& image : _images) if (image) image->SetColor(color);
}

void VUIExpandableSectionOverlay::SetStyle(Styles::VUIStyleResource* style)
{
	if (style) SetColor(style->BackgroundColor);
}

}
