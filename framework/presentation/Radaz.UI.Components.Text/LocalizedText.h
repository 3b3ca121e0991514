#pragma once
#include "BoundedText.h"
#include <Radaz.Localization/Locales/Locale.h>

namespace Radaz::UI::Components::Text
{

// Shows a text of the string tables, and follows when the player changes the language.
//
//     <TextMesh fontSize="76" anchor="MiddleCenter"/><LocalizedText LocalizedKey="MM_TILE_PLAY_BTN" Box="300 90"/>
class LocalizedText : public BoundedText
{
public:
	std::string LocalizedKey;
	std::string DefaultText; // where no language has the key; at first what the TextMesh says

	virtual void SetKey(const std::string& key);
	virtual void RefreshText(); // leaves the text alone while there is no key

protected:
	void OnWake() override;
	void OnStart() override;

private:
	void OnLocaleUpdated(const Localization::Locales::Locale&) { RefreshText(); }

	bool m_HasKey = false; // has had one

	FIELDS(LocalizedKey, DefaultText)
};

class LocalizedTextUtility
{
public:
	static std::string GetLocalizedText(std::string_view key, std::string_view defaultValue); // the default while there is no localisation
};

// Prints numbers and texts into a TextMesh. Derived views write them in their own way.
class DataInfoTextView : public Component
{
public:
	void UpdateView(int value) { UpdateText(FormatData(value)); }
	void UpdateView(float value) { UpdateText(FormatData(value)); }
	void UpdateView(const std::string& value) { UpdateText(FormatData(value)); }
	void UpdateText(const std::string& text) { m_TextMesh->text = text; }

protected:
	virtual std::string FormatData(int value) const;
	virtual std::string FormatData(float value) const;
	virtual std::string FormatData(const std::string& value) const { return value; }

private:
	Ref<TextMesh> m_TextMesh;

	FIELDS(m_TextMesh)
};

}
