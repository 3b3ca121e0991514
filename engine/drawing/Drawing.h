#pragma once
#include "Picture.h"
#include "RenderTexture.h"

namespace Engine
{

class Material;

// The picture as a whole. Cameras and renderers draw themselves in each frame's picture phase. A frame that shows the same
// as the last one costs next to nothing.
//
// Whoever has made a window with a graphics context says so, and shows each new picture in a later step of that phase:
//
//     Drawing::SetScreen(540, 960);
//     if (Drawing::HasNewPicture()) Drawing::ShowInWindow(540, 960), SDL_GL_SwapWindow(window);
class Drawing
{
public:
	static glm::ivec2 ScreenSize();                // in pixels
	static void SetScreen(int width, int height);  // from now on there is something to draw on
	static void SetScreenSize(int width, int height);

	static std::string Processor();                // who draws: "llvmpipe (LLVM 15.0.6, 256 bits)"
	static bool IsProcessorACard();                // or the machine's own processor does it
	static std::string ProcessorVendor();
	static std::string LibraryVersion();           // "OpenGL ES 3.2 Mesa 22.3.6"
	static int ShaderLanguageVersion();            // 320 for 3.20; 0 as long as nothing draws

	static int SetEvery(int nth);                  // draws only every Nth frame; 0: none at all. Answers what held before

	static bool HasNewPicture();                   // since it was last shown
	static void ShowInWindow(int width, int height);
	static void ShowAgain();                       // the window has lost its picture
	static void DrawAgain();                       // something has changed that can't be seen from outside
	static Picture ReadScreen();                   // as it was last drawn

	// Fills a target (none: the screen) with a texture, or with what a material makes of it as its "_MainTex".
	static void Copy(Texture& from, RenderTexture* to, Material* through = nullptr);
};

}
