#pragma once
#include "Utilities/CanvasElementEvents.h"
#include "VUIText.h"
#include <Radaz.Patterns/Pooling/SceneObjectPool.h>

namespace Radaz::UI
{

struct FontData
{
	Ref<Engine::Font> font; // none: the main one
	float fontSize = 36, smallestSize = 0;
	Engine::FontStyle fontStyle = FontStyle::Normal;
	TextAnchor alignment = TextAnchor::UpperLeft;
	float lineSpacing = 1;
	bool wraps = true, richText = true;

	FIELDS(font, fontSize, smallestSize, fontStyle, alignment, lineSpacing, wraps, richText)
};

namespace Utilities::Pooling
{

// Texts that are used again and again, all with one look.
class VUITextPool : public Patterns::Pooling::SceneObjectPool
{
public:
	const UI::FontData& FontData() const { return _fontData; }
	void SetFontData(const UI::FontData& data) { _fontData = data; } // of those that are still to be made
	const Color& TextColor() const { return _color; }

protected:
	void OnWake() override;

private:
	void OnMade(SceneObject* object);

	UI::FontData _fontData;
	Color _color;
	bool _raycastTarget = false; // fingers touch it
	float _fillInterval = 0.1f;
	int _fillCount = 0;
	std::string _instanceName = "Text";

	FIELDS(_fontData, _color, _raycastTarget, _fillInterval, _fillCount, _instanceName)
};

class VUIImagePool : public Patterns::Pooling::SceneObjectPool
{
protected:
	void OnWake() override;

private:
	void OnMade(SceneObject* object);

	bool _preserveAspect = true;
	bool _raycastTarget = false;
	float _fillInterval = 0.1f;
	int _fillCount = 0;
	std::string _instanceName = "Image";

	FIELDS(_preserveAspect, _raycastTarget, _fillInterval, _fillCount, _instanceName)
};

}

// A long text, a child for each of its lines. A line that has a picture shows only that: <img src="ui/icon-star.png"/> is a drawing
// of the app, and any other picture of its files is as large as its pixels, unless the text is narrower.
// Where a paragraph has several lines, its first one is their heading, which may have a colour and a size of its own.
class VUITextContent : public Component
{
public:
	Event<> LayoutCompleted; // after new content

	void SetContent(const std::string& value);
	void SetFontData(const UI::FontData& data);
	void ResetFontAlignment() { _fontData.alignment = _textAlignment; }

protected:
	void OnWake() override;
	void OnEnable() override;
	void OnDisable() override;

private:
	void AddLine(const std::string& line, bool isHeading);
	void AddPicture(const std::string& path);
	SceneObject* Place(SceneObject* line) const;
	void OnLayoutCompleted() { LayoutCompleted(); }

	TextAnchor _textAlignment = TextAnchor::MiddleCenter;
	UI::FontData _fontData;
	Ref<Utilities::Pooling::VUIImagePool> _imagePool;
	Ref<Utilities::Pooling::VUITextPool> _textPool;
	Color m_HeadingColor = Color::Clear; // clear: that of all lines
	float m_HeadingSize = 0;    // 0: as large as all lines
	float m_Gap = 1;            // how high an empty line is, counted in others

	Ref<Utilities::CanvasElementEvents> _canvasElementEvents;

	FIELDS(_textAlignment, _fontData, _imagePool, _textPool, m_HeadingColor, m_HeadingSize, m_Gap)
};

}
