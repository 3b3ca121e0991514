#pragma once
#include <engine/canvas/CanvasText.h>

namespace Radaz::UI
{

class TextLineBreakFormatter
{
public:
	static void PrintTextGenerator(const CanvasText& text); // tells the log how its letters and lines have found room
	static void PrintTextGenerationSettings(CanvasText& text); // and how it is set
};

}
