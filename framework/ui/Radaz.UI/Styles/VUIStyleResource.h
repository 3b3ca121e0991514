#pragma once
#include "../ControlColors.h"
#include <Radaz.Patterns/Singleton/ScriptableSingleton.h>
#include <engine/drawing/Material.h>

namespace Radaz::UI::Styles
{

struct GrayscaleColorBlock
{
	Color BaseColor, HighlightColor, OutlineColor;

	bool operator==(const GrayscaleColorBlock&) const = default;
	FIELDS(BaseColor, HighlightColor, OutlineColor)
};

// The colours of canvas screens, a file in assets/data/. A view hands one to all below it that can wear it (IVUIStylable).
//
//     <VUIStyleResource PrimaryColor="#FFA800"><ButtonColors normal="#FFFFFF" pressed="#FFE2A8"/></VUIStyleResource>
class VUIStyleResource : public DataAsset
{
public:
	Color PrimaryColor = Color::Black;
	Color NeutralColor = Color::White;
	Color DisabledColor = Grey();
	Color TextColor = Color::Black;
	Color BackgroundColor = Color::Black;

	ColorBlock ButtonColors, ToggleButtonColors, ToggleSwitchColors;
	ColorBlock ButtonTextColors = NoColors(), ToggleButtonTextColors = NoColors(); // none: labels keep their own

	GrayscaleColorBlock GrayscaleColors;
	Ref<Shader> GrayscaleShader;
	Material* GrayscaleMaterial() const { return m_GrayscaleMaterial; } // made of the two above; none without a shader

protected:
	void OnEnable() override;
	void OnDisable() override;

private:
	static Color Grey() { return {0.5f, 0.5f, 0.5f, 1}; }

	Ref<Material> m_GrayscaleMaterial;

	FIELDS(PrimaryColor, NeutralColor, DisabledColor, TextColor, BackgroundColor, ButtonColors, ToggleButtonColors, ToggleSwitchColors, ButtonTextColors,
		ToggleButtonTextColors, GrayscaleColors, GrayscaleShader)
};

// The style of all canvas screens that name none.
class VUIStyle : public Patterns::Singleton::ScriptableSingleton<VUIStyle>
{
public:
	static constexpr std::string_view ResourcePath = "UI/VUIStyle";

	VUIStyleResource* Style() const { return _styleResource; }

private:
	Ref<VUIStyleResource> _styleResource;

	FIELDS(_styleResource)
};

// What wears the colours of its screen.
class IVUIStylable
{
public:
	virtual ~IVUIStylable() = default;
	virtual void SetStyle(VUIStyleResource* style) = 0; // none changes nothing
};

}
