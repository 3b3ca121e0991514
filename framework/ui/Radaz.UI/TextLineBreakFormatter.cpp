/*
 * Writes to the log how a text on a canvas was laid out and what its fields hold. The script
 * command finds the scene object by name, takes its CanvasText and hands it to both printing
 * methods; a name that leads to no text fails the script.
 */
#include "TextLineBreakFormatter.h"
#include <algorithm>
#include <engine/core/Class.h>
#include <engine/core/Log.h>
#include <engine/files/Unicode.h>
#include <engine/scripts/Script.h>

namespace Radaz::UI
{

void TextLineBreakFormatter::PrintTextGenerator(const CanvasText& text)
{
	if (!text.GetFont()) return;
	const TextFit& fit = text.ShownFit();
	const glm::vec2 room = text.Rect().Size();
	Log::Info("<color=yellow>===PRINTING TEXT GENERATOR INFO===</color>");
	// Counts UTF-16 units, so an emoji outside the basic plane counts as two.
	Log::Info(fmt::format("Character Count: {}", Utf16Length(text.Text())));
	Log::Info(fmt::format("Character count visible: {}", text.LaidOut().glyphs.size()));
	// The set size times the fit's factor: 40 at a factor of 0.5 is logged as 20.
	Log::Info(fmt::format("Font size used for best fit: {}", text.FontSize() * fit.factor));
	// One more than the line breaks in the fitted text: two breaks make three lines. Empty text is
	// taken out first, or it would count as one line.
	Log::Info(fmt::format("Line count: {}", text.Text().empty() ? 0 : std::ranges::count(fit.text, '\n') + 1));
	Log::Info("Lines: " + fit.text);
	Log::Info(fmt::format("Rect extents: {} x {}", room.x, room.y));
}

void TextLineBreakFormatter::PrintTextGenerationSettings(CanvasText& text)
{
	Log::Info("<color=yellow>===PRINTING TEXT GENERATOR SETTINGS INFO===</color>");
	const Class& type = Class::Of(text);
	// Goes by the class's field table, so a field registered there is logged without a change
	// here.
	for (const Class::Field& field : type.fields) Log::Info(fmt::format("{}: {}", field.name, field.type->write(field.In(type.Self(text)))));
}

static Routine TellLayout(Script&, ScriptLine& line)
{
	const std::string name = line.Text("a text's object");
	const SceneObject* object = Script::Find(name);
	auto* text = object ? object->Get<CanvasText>() : nullptr;
	if (!text) Script::Fail("there is no text on a canvas named " + name);
	TextLineBreakFormatter::PrintTextGenerator(*text);
	TextLineBreakFormatter::PrintTextGenerationSettings(*text);
	co_return;
}
static const ScriptCommand s_Lines("lines", "lines NAME: the log tells how this text on a canvas has found room: its lines, the size of its letters, and its fields", &TellLayout);

}
