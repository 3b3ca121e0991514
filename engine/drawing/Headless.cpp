/*
 * Makes an OpenGL ES 3 context that needs no window, once in the process, and makes it current on
 * the calling thread. Later calls only tell Drawing the size of the screen.
 */
#include "Headless.h"
#include "Drawing.h"
#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <stdexcept>

namespace Engine
{

void Headless::Begin(int width, int height)
{
	static EGLContext s_Context = EGL_NO_CONTEXT; // one for the whole process
	if (s_Context == EGL_NO_CONTEXT)
	{
		const auto getDisplay = reinterpret_cast<PFNEGLGETPLATFORMDISPLAYEXTPROC>(eglGetProcAddress("eglGetPlatformDisplayEXT"));
		const EGLDisplay display = getDisplay ? getDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr) : EGL_NO_DISPLAY;
		// Without the 0, EGL asks for configs that can draw into windows, which this platform
		// needn't have.
		static constexpr EGLint Wanted[] = {EGL_SURFACE_TYPE, 0, EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT, EGL_NONE};
		static constexpr EGLint Version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
		EGLConfig config = nullptr;
		EGLint count = 0;
		// A missing extension leaves no display, which fails here too and ends in the same
		// message.
		if (!eglInitialize(display, nullptr, nullptr) || !eglBindAPI(EGL_OPENGL_ES_API)
			|| !eglChooseConfig(display, Wanted, &config, 1, &count) || count == 0)
			throw std::runtime_error("there is no graphics library to draw with; is libgl1-mesa-dri installed?");
		s_Context = eglCreateContext(display, config, EGL_NO_CONTEXT, Version);
		if (!eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, s_Context)) throw std::runtime_error("can't draw without a window here");
	}
	Drawing::SetScreen(width, height);
}

}
