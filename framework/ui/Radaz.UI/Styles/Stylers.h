#pragma once
#include "../VUIButton.h"
#include "../VUIImage.h"
#include "VUIStyleResource.h"

// What stands on canvas screens and wears their colours. A missing style, or a missing part, changes nothing.
namespace Radaz::UI::Styles
{

enum class ColorType { Default, Neutral, NeutralInverted, Primary, PrimaryInverted, Text, TextInverted };

class GraphicColorStyler : public Component, public IVUIStylable
{
public:
	static Color GetColor(const VUIStyleResource& style, ColorType type); // whatever has no colour of its own gets that of texts
	void SetStyle(VUIStyleResource* style) override;

private:
	Ref<Graphic> _target;
	ColorType _colorType = ColorType::Default;

	FIELDS(_target, _colorType)
};

class TextFieldStyler : public Component, public IVUIStylable
{
public:
	void SetStyle(VUIStyleResource* style) override;

private:
	Ref<Image> _background;
	Ref<VUIText> _text;

	FIELDS(_background, _text)
};

// Buttons take no colours by themselves: they may have a look of their own.
class ButtonStyler : public Component, public IVUIStylable
{
public:
	void SetStyle(VUIStyleResource* style) override;

private:
	Ref<VUIButton> _button;
	bool _isBackgroundStyled = true, _isForegroundStyled = true;

	FIELDS(_button, _isBackgroundStyled, _isForegroundStyled)
};

}

namespace Radaz::UI
{

// An image in the style's shades of one colour.
class VUIGrayscaleImage : public VUIImage, public Styles::IVUIStylable
{
public:
	void SetStyle(Styles::VUIStyleResource* style) override;

	FIELDS()
};

// The plain area behind a screen. It is switched off and on with its image.
class VUIBackground : public Component, public Styles::IVUIStylable
{
public:
	void SetStyle(Styles::VUIStyleResource* style) override;

protected:
	void OnWake() override;
	void OnEnable() override { ShowImage(true); }
	void OnDisable() override { ShowImage(false); }

private:
	void ShowImage(bool isShown);

	Ref<Styles::VUIStyleResource> _style;
	Ref<Image> _image;

	FIELDS(_style, _image)
};

// Lies over a section that is closed, in the colour of what is behind it.
class VUIExpandableSectionOverlay : public Component, public Styles::IVUIStylable
{
public:
	const Engine::Color& Color() const { return _color; }
	void SetColor(const Engine::Color& color);
	void SetStyle(Styles::VUIStyleResource* style) override;

private:
	std::vector<Ref<Image>> _images;
	Engine::Color _color;

	FIELDS(_images, _color)
};

}
