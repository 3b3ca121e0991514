#pragma once
#include "../Picture.h"
#include "FramePlan.h"

namespace Engine
{

// Draws plans. The screen's picture is kept in a texture of its own, whatever the window does, and copied to the window
// when it is finished.
class Painter
{
public:
	static void SetSize(int width, int height);
	static glm::ivec2 Size();

	// The graphics library translates a program when it is first drawn with, anew for each way of drawing, and that takes
	// as long as several frames. This does it ahead of time, once for each; it draws nothing.
	static void Prepare(const Program& program, Ink ink, bool hasSolids);

	// Clears the screen to black. At most one older picture may still be in the making: without a window nothing else holds
	// the app back, and what queues up in the graphics library takes much memory.
	static void BeginPicture();
	static void Draw(const FramePlan& plan);
	static void ShowInWindow(int width, int height);
	static Picture Read();

	static void CopyTarget(uint32_t from, glm::ivec2 size, uint32_t to); // textures of that size; 0 is the screen
	static void Forget(uint32_t texture);                               // one that could be drawn into is being deleted
};

}
