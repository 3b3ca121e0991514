/*
 * Times frames of turning sprites, of a screen at rest and of two scenes, and sets the first
 * beside the same work done by LÖVE in a process of its own. Each measurement in this app calls
 * Begin, fills the scene, takes the median of Frame and ends the app before it returns. Frame
 * waits with glFinish, so the drawing itself is in the time and not only its commands.
 */
#include "Measure.h"
#include <array>
#include <cstdlib>
#include <engine/core/App.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Scenes.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/text/TextMesh.h>
#include <filesystem>
#include <GLES3/gl3.h>

// How fast pictures are drawn without a graphics card, at 540 x 960. `bench-drawing` compares with the sprite batches of
// LÖVE.

namespace
{

constexpr int Width = 540, Height = 960;

std::shared_ptr<VirtualClock> s_Clock;

struct Spinner : Component
{
	float speed = 1;
	void OnFrame() override { Owner().Turn({0, 0, speed}); }
};

void Begin()
{
	s_Clock = std::make_shared<VirtualClock>();
	App::Begin(s_Clock);
	Headless::Begin(Width, Height);
}

void AddCamera()
{
	auto* camera = SceneObject::New("Camera")->Add<Camera>();
	camera->Owner().SetPosition({0, 0, -1000});
	camera->isOrthographic = true;
	// Half the height, 480, makes one unit one pixel; the turning sprites are spread over -270 to
	// 270 and -480 to 480 to match.
	camera->orthographicSize = Height / 2;
}

void Frame()
{
	s_Clock->Advance(1 / 60.);
	App::Frame();
	glFinish();
}

// Draws a round spot with a soft rim. With a page it fills a picture of page x page with spots, as
// x % size begins anew: 1024 by 64 gives 16 in a row. Without one the picture is a single spot.
Texture* Blob(int size, int page = 0)
{
	Picture blob(page ? page : size, page ? page : size);
	for (int y = 0; y < blob.height; ++y)
		for (int x = 0; x < blob.width; ++x)
		{
			// Measured from pixel centres: at size 64 the middle is 31.5. The cover is 31 less the
			// distance, so it is full up to 30 and gone at 31, as in the Lua script below.
			const float fromMiddle = std::hypot(float(x % size) - float(size) / 2 + 0.5f, float(y % size) - float(size) / 2 + 0.5f);
			const float cover = std::clamp(float(size) / 2 - 1 - fromMiddle, 0.f, 1.f);
			blob.Set(x, y, {255, uint8_t(x * 255 / blob.width), uint8_t(y * 255 / blob.height), uint8_t(cover * 255)});
		}
	return Texture::New(blob);
}

void AddSprite(Mesh* mesh, Material* material, glm::vec3 position, float angle, float speed = 0)
{
	SceneObject* object = SceneObject::New("Sprite");
	object->SetPosition(position);
	object->SetAngles({0, 0, angle});
	object->Add<MeshFilter>()->SetMesh(mesh);
	object->Add<MeshRenderer>()->SetSharedMaterial(material);
	if (speed != 0) object->Add<Spinner>()->speed = speed;
}

double SpritesPerSecond(int count)
{
	Begin();
	AddCamera();
	Mesh* quad = Mesh::NewQuad({-32, -32, 64, 64});
	Material* material = Material::New(nullptr, Blob(64));
	GlobalRandom::Seed(1);
	for (int i = 0; i < count; ++i)
		AddSprite(quad, material, {GlobalRandom::Range(-270.f, 270.f), GlobalRandom::Range(-480.f, 480.f), 0}, GlobalRandom::Range(0.f, 360.f), 1);
	const double median = QuietMedian(&Frame);
	App::End();
	// Milliseconds for a frame become sprites a second: 2500 in 5 ms are 500,000.
	return count / median * 1000;
}

// The same sprites through LÖVE's SpriteBatch, in a window on a virtual display.
double LovesSpritesPerSecond(int count)
{
	const auto folder = std::filesystem::temp_directory_path() / "bench-drawing-love";
	std::filesystem::create_directories(folder);
	// Without vsync the frames are not held to the display's rate. The unnamed streams close at
	// the end of their statements, so both files are complete before LÖVE starts.
	std::ofstream(folder / "conf.lua") << "function love.conf(t) t.window.width = 540 t.window.height = 960 t.window.vsync = 0 t.audio.mixwithsystem = false t.modules.audio = false t.modules.sound = false end";
	// The script turns by 0.017 radians a frame, about the one degree of Spinner. It takes the
	// middle time of 60 frames twelve times and prints the rate of the best; its times are in
	// seconds, hence no factor of 1000.
	std::ofstream(folder / "main.lua") << "local count = " << count << R"(
local data = love.image.newImageData(64, 64)
data:mapPixel(function(x, y)
	local cover = math.max(0, math.min(1, 31 - math.sqrt((x - 31.5) ^ 2 + (y - 31.5) ^ 2)))
	return 1, x / 64, y / 64, cover
end)
local batch = love.graphics.newSpriteBatch(love.graphics.newImage(data), count, 'stream')
local sprites, times, angle, best, bursts = {}, {}, 0, 1e9, 0
for i = 1, count do sprites[i] = {love.math.random() * 540, love.math.random() * 960, love.math.random() * 6.28} end
function love.run()
	return function()
		love.event.pump()
		local begin = love.timer.getTime()
		angle = angle + 0.017
		batch:clear()
		for _, s in ipairs(sprites) do batch:add(s[1], s[2], s[3] + angle, 1, 1, 32, 32) end
		love.graphics.origin()
		love.graphics.clear(0, 0, 0)
		love.graphics.draw(batch)
		love.graphics.present()
		times[#times + 1] = love.timer.getTime() - begin
		if #times == 60 then
			table.sort(times)
			best, bursts, times = math.min(best, times[31]), bursts + 1, {}
			if bursts == 12 then
				print(count / best)
				return 0
			end
		end
	end
end
)";
	FILE* love = popen(("xvfb-run -a -s '-screen 0 1280x1024x24' love " + folder.string() + " 2>/dev/null").c_str(), "r");
	double found = 0;
	// 0 stands for no result, as when the program is absent or prints no number; main then leaves
	// the comparison out.
	if (!love || std::fscanf(love, "%lf", &found) != 1) found = 0;
	if (love) pclose(love);
	std::filesystem::remove_all(folder);
	return found;
}

// 20 texts of 11 letters with rims, the scene's own among them, and 100 particles: what a game lays over its scenery.
void AddTextsAndParticles()
{
	Texture* letters = Blob(64, 1024);
	Material* particles = Material::New(nullptr, Blob(64));
	GlobalRandom::Seed(1);
	// Starts at the number of texts the scene has, so that there are 20 together; if it has 20 or
	// more, none is added.
	for (size_t text = Scenes::FindAll<TextMesh>().size(); text < 20; ++text)
	{
		Mesh* line = Mesh::New();
		for (const bool isRim : {true, false})
			for (int letter = 0; letter < 11; ++letter)
			{
				// 0.0625 is a sixteenth of the page, one spot of 64 in 1024. The rims are appended
				// before the letters, so the letters lie over them. Quads of 32 set 20 apart
				// overlap.
				Mesh* quad = Mesh::NewQuad({float(letter) * 20, 0, 32, 32}, {0, 0, 0.0625f, 0.0625f});
				quad->SetLetterEdges(std::vector(4, isRim ? 0.2f : 0.5f));
				quad->SetColor(isRim ? Color::Black : Color::White);
				line->Append(*quad);
			}
		AddSprite(line, Material::New(nullptr, letters), {GlobalRandom::Range(-380.f, 150.f), GlobalRandom::Range(-680.f, 640.f), -10}, 0);
	}
	for (int i = 0; i < 100; ++i)
		AddSprite(Mesh::NewQuad({-8, -8, 16, 16}), particles, {GlobalRandom::Range(-380.f, 380.f), GlobalRandom::Range(-680.f, 680.f), -20}, 0, 3);
}

// A whole frame of the app.
double SceneFrame(const char* name)
{
	Begin();
	Scenes::Load(name);
	AddTextsAndParticles();
	const double median = QuietMedian(&Frame);
	if (std::getenv("SAVE_PICTURES")) Drawing::ReadScreen().Write(std::string("bench-") + name + ".png");
	App::End();
	return median;
}

// What a frame costs in which nothing changes, as a share of one core at 60 frames a second.
double StillScene()
{
	Begin();
	AddCamera();
	Material* art = Material::New(nullptr, Blob(128));
	// Sprites i and i + 500 share an x, but each has its own z. With no speed they get no Spinner,
	// so nothing moves.
	for (int i = 0; i < 1000; ++i) AddSprite(Mesh::NewQuad({-32, -32, 64, 64}), art, {i % 500 - 250, i / 2 - 250, float(i)}, 0);
	const double median = QuietMedian(&Frame);
	App::End();
	// 0.5 ms a frame are 30 ms in a second, which is 3 % of a core.
	return median * 60 / 1000 * 100;
}

}

int main(int count, char** words)
{
	const auto isWanted = [&](const std::string& name) { return count < 2 || name == words[1]; };
	if (isWanted("sprites"))
	{
		const double ours = SpritesPerSecond(2500);
		Print("64 x 64 sprites, turning", ours, "a second");
		Print("  work of all cores for 2500", s_Work, "ms");
		if (count < 2)
		{
			const double loves = LovesSpritesPerSecond(2500);
			Print("the same through LOVE's sprite batch", loves, "a second");
			if (loves > 0) Print("ours for one of theirs", ours / loves, "", "0.9 or more");
		}
	}
	if (isWanted("still")) Print("still screen with 1000 sprites", StillScene(), "% core", "3 or less");
	for (const char* scene : {"gallery-sea", "gallery-moves"})
	{
		if (!isWanted(scene)) continue;
		Print(std::string(scene) + " with 20 texts and 100 particles", SceneFrame(scene), "ms", "4 or less");
		Print("  work of all cores", s_Work, "ms");
	}
}
