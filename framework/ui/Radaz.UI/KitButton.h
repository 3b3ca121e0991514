#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Color.h>

namespace Radaz::UI
{

// What a screen says about a button of the interface kit, wherever it stands: in the world (ButtonLook) or on a canvas (PillLook).
class KitButton : public Component
{
public:
	void SetColor(const std::string& color); // amber, white, pink, violet, coral: as the form is drawn
	void SetText(const std::string& text);   // the same in all languages
	void SetKey(const std::string& key);     // of the string tables
	void SetIcon(const std::string& icon);   // ui/icon-NAME; empty: none

protected:
	virtual void Show() = 0;
	const Color& PrintColor() const; // of text and icon, to be read well on the face

	std::string color = "amber", key, text, icon;

	FIELDS(color, key, text, icon)
};

}
