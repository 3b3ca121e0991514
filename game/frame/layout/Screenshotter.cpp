#include <engine/core/Log.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Picture.h>

// Somewhere in a scene, saves what is on the screen when F6 is pressed, eight times as large: for posters and shops.
class Screenshotter : public Component
{
protected:
	void OnFrame() override
	{
		if (!Keys::WasPressed(Key::F6)) return;
		const std::string file = fmt::format("{}.png", Time::RealSinceStart());
		Capture().Write(file);
		Log::Error(file + " saved!");
	}

private:
	static constexpr int Scale = 8;

	static Picture Capture()
	{
		const glm::ivec2 screen = Drawing::ScreenSize();
		const int scale = std::min(Scale, Picture::LargestSide / std::max(screen.x, screen.y));
		const Ref<RenderTexture> picture = RenderTexture::New(screen.x * scale, screen.y * scale);
		picture->Clear(Color::Black);
		for (Camera* camera : Camera::AllEnabled())
		{
			if (camera->target) continue;
			camera->target = picture;
			camera->Render();
			camera->target = nullptr;
		}
		Picture result = picture->Read();
		Destroy(picture);
		return result;
	}

	FIELDS()
};
REGISTER(Screenshotter)
