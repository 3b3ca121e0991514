/*
 * Splits a text at its line breaks and gives each line a child from one of two pools. SetContent()
 * hands the old lines back, then AddLine() sends a line with an image tag to AddPicture() and puts
 * others into a pooled text. Pools give an object its fixed look when it is made; what differs
 * from line to line is set at each use. At the end the layout is rebuilt, and while this part is
 * enabled it passes LayoutCompleted on to its own listeners.
 */
#include "VUITextContent.h"
#include "VUIImage.h"
#include <engine/core/Log.h>

namespace Radaz::UI
{

REGISTER(VUITextContent)

namespace Utilities::Pooling
{

REGISTER(VUITextPool)
REGISTER(VUIImagePool)

void VUITextPool::OnWake()
{
	SceneObjectPool::OnWake();
	SetContainerName("VUITextPool");
	// Must listen before the filling starts, or objects made by then would have no VUIText.
	ActionOnCreate().Add(this, &VUITextPool::OnMade);
	if (_fillCount > 0) TemporalFill(_fillCount, _fillInterval);
}

void VUITextPool::OnMade(SceneObject* object)
{
	object->SetName(_instanceName);
	auto& text = *object->Add<VUIText>();
	text.SetFont(_fontData.font);
	text.SetFontSize(_fontData.fontSize);
	text.SetSmallestSize(_fontData.smallestSize);
	text.SetStyle(_fontData.fontStyle);
	text.SetAlignment(_fontData.alignment);
	text.SetLineSpacing(_fontData.lineSpacing);
	text.SetWraps(_fontData.wraps);
	text.SetRich(_fontData.richText);
	text.SetTouchable(_raycastTarget);
	text.SetColor(_color);
}

void VUIImagePool::OnWake()
{
	SceneObjectPool::OnWake();
	SetContainerName("VUIImagePool");
	ActionOnCreate().Add(this, &VUIImagePool::OnMade);
	if (_fillCount > 0) TemporalFill(_fillCount, _fillInterval);
}

void VUIImagePool::OnMade(SceneObject* object)
{
	object->SetName(_instanceName);
	auto& image = *object->Add<VUIImage>();
	image.SetKeepsAspect(_preserveAspect);
	image.SetTouchable(_raycastTarget);
}

}

namespace
{

// The path in <img src="..."/>, in capitals or not, anywhere in the line.
std::optional<std::string> PictureIn(std::string_view line)
{
	constexpr std::string_view Begin = "<img src=";
	// Only the line's letter is made small, so Begin must be in small letters. The cast is needed
	// because tolower() isn't defined for negative values.
	const auto isSame = [](char a, char b) { return std::tolower(static_cast<unsigned char>(a)) == b; };
	const auto isQuote = [](char character) { return character == '"' || character == '\''; };
	for (auto at = line.begin(); (at = std::search(at, line.end(), Begin.begin(), Begin.end(), isSame)) != line.end(); ++at)
	{
		const auto open = at + Begin.size();
		// When a candidate fails here or below, the search goes on one character later, so a good
		// tag further along still counts.
		if (open == line.end() || !isQuote(*open)) continue;
		const auto close = std::find_if(open + 1, line.end(), isQuote);
		if (close == line.end()) continue;
		const std::string_view rest(close + 1, line.end());
		// Only blanks, tabs and a carriage return may stand between the path and the tag's end; a
		// further attribute makes it no picture.
		if (const size_t end = rest.find_first_not_of(" \t\r"); end != rest.npos && rest.substr(end).starts_with("/>")) return std::string(open + 1, close);
	}
	return {};
}

}

void VUITextContent::OnWake()
{
	_canvasElementEvents = Get<Utilities::CanvasElementEvents>();
	// OnEnable() and OnDisable() use this without a check, so it must exist from here on.
	if (!_canvasElementEvents) _canvasElementEvents = Add<Utilities::CanvasElementEvents>();
	SetFontData(_fontData);
}

void VUITextContent::OnEnable() { _canvasElementEvents->LayoutCompleted.Add(this, &VUITextContent::OnLayoutCompleted); }
void VUITextContent::OnDisable() { _canvasElementEvents->LayoutCompleted.Remove(this, &VUITextContent::OnLayoutCompleted); }

void VUITextContent::SetFontData(const UI::FontData& data)
{
	_fontData = data;
	// The alignment in data is overruled by _textAlignment before the pool gets its copy.
	ResetFontAlignment();
	if (_textPool) _textPool->SetFontData(_fontData);
}

void VUITextContent::SetContent(const std::string& value)
{
	// A copy, since a release may take lines out of the children while the loop runs. Children
	// without a pool tag stay.
	const std::vector<SceneObject*> lines(Owner().Children().begin(), Owner().Children().end());
	for (SceneObject* line : lines) if (auto* tag = line->Get<Patterns::Pooling::SceneObjectPoolTag>()) tag->Release();
	bool isAfterGap = true;
	// An empty value adds no line, while a break at the very end adds an empty one, as begin may
	// equal the size.
	for (size_t begin = 0; !value.empty() && begin <= value.size();)
	{
		const size_t end = std::min(value.find('\n', begin), value.size());
		const std::string line = value.substr(begin, end - begin);
		// The end of the text counts as a gap, too. In "A\nB\n\nC" A is a heading, as B follows it
		// directly; B comes after no gap, and C stands alone.
		const bool isBeforeGap = end + 1 >= value.size() || value[end + 1] == '\n';
		AddLine(line, isAfterGap && !isBeforeGap && !line.empty());
		isAfterGap = line.empty();
		begin = end + 1;
	}
	_canvasElementEvents->ForceRebuild();
}

void VUITextContent::AddLine(const std::string& line, bool isHeading)
{
	if (const auto path = PictureIn(line))
	{
		Log::Guard(this, [&] { AddPicture(*path); }); // a drawing that isn't there costs nobody the rest of the text
		return;
	}
	if (!_textPool) return;
	auto& text = Place(_textPool->Get())->Need<VUIText>();
	// Size and colour are set for plain lines as well, because a pooled text may have been a
	// heading before. An empty line at 36 with a gap of 0.5 gets size 18.
	text.SetFontSize(isHeading && m_HeadingSize > 0 ? m_HeadingSize : _fontData.fontSize * (line.empty() ? m_Gap : 1));
	text.SetColor(isHeading && m_HeadingColor.a > 0 ? m_HeadingColor : _textPool->TextColor());
	text.SetValue(line.empty() ? " " : line);
}

SceneObject* VUITextContent::Place(SceneObject* line) const
{
	line->SetParent(&Owner(), Keep::Local);
	line->SetLayer(Owner().Layer()); // pools have one of their own
	return line;
}

void VUITextContent::AddPicture(const std::string& path)
{
	// Resources are asked for without the ending: "ui/icon-star.png" loads "ui/icon-star", and the
	// object is called "icon-star".
	const std::string name = std::filesystem::path(path).replace_extension().string();
	auto* drawing = name.empty() ? nullptr : Resources::Load<Sprite>(name);
	auto* photo = name.empty() || drawing ? nullptr : Resources::Load<Texture>(name);
	// Checked before Get(), so that a missing picture takes no object from the pool.
	if (!_imagePool || (!drawing && !photo)) return;
	SceneObject* object = Place(_imagePool->Get());
	object->SetName(std::filesystem::path(name).filename().string());
	auto& image = object->Need<VUIImage>();
	if (drawing) image.SetSprite(drawing);
	else image.SetTexture(photo);
}

}
