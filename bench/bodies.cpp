/*
 * Builds scenes out of hundreds of bodies and times whole frames of them on a headless screen. For
 * each load, Measure starts the app on a new virtual clock, seeds the random numbers so that the
 * scene is the same in each run, calls the builder and draws ten frames untimed before it
 * measures. The builders only fill the scene; Spinner and Flies move it afterwards, in OnFrame.
 */
#include "Measure.h"
#include <cstdlib>
#include <engine/core/App.h>
#include <engine/core/GlobalRandom.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>
#include <engine/drawing/Lighting.h>
#include <engine/drawing/MeshRenderer.h>
#include <fmt/format.h>
#include <glm/gtc/constants.hpp>
#include <GLES3/gl3.h>

// How fast games in 3D are drawn without a graphics card, at 540 x 960: hundreds of bodies that the camera sees from
// somewhere else in each frame. `bench-bodies tower` measures one of them; with SAVE_PICTURES set it also shows it.

namespace
{

std::shared_ptr<VirtualClock> s_Clock;

struct Spinner : Component
{
	glm::vec3 speed{0};
	void OnFrame() override { Owner().Turn(speed); }
};

struct Flies : Component
{
	float speed = -0.08f, way = 0.84f * 2; // after which the view is the same again
	void OnFrame() override
	{
		glm::vec3 place = Owner().Position();
		m_Gone += speed;
		place.y += speed;
		// copysign gives way the sign of the motion, so the jump goes against it: at a speed of
		// -0.08, subtracting -1.68 lifts the object by 1.68. So the flight can go on without end
		// through a scene of limited length.
		if (std::abs(m_Gone) > way) place.y -= std::copysign(way, speed), m_Gone = 0;
		Owner().SetPosition(place);
	}

private:
	float m_Gone = 0;
};

SceneObject* AddBody(const std::string& mesh, Material* material, glm::vec3 position, glm::vec3 angles = glm::vec3(0), SceneObject* parent = nullptr)
{
	SceneObject* object = SceneObject::New("Body", parent);
	object->SetLocalPosition(position);
	object->SetLocalAngles(angles);
	object->Add<MeshFilter>()->SetMesh(&Resources::Need<Mesh>("Shapes/" + mesh));
	object->Add<MeshRenderer>()->SetSharedMaterial(material);
	return object;
}

Camera* AddCamera(glm::vec3 position, glm::vec3 angles, float fieldOfView, SceneObject* parent = nullptr)
{
	SceneObject* object = SceneObject::New("Camera", parent);
	object->SetLocalPosition(position);
	object->SetLocalAngles(angles);
	auto* camera = object->Add<Camera>();
	camera->fieldOfView = fieldOfView;
	camera->nearPlane = 0.1f;
	camera->farPlane = 200;
	return camera;
}

// A tower of six-sided blocks, seven columns and some ledges, round which the camera turns.
void BuildTower()
{
	Material* solid = &Resources::Need<Material>("Materials/Solid");
	SceneObject* pivot = SceneObject::New("Pivot");
	pivot->Add<Spinner>()->speed = {0, 0.5f, 0};
	AddCamera({0, 0.75f, -2.75f}, {25, 0, 0}, 45.2f, pivot)->background = Color::FromHex(0xFFC93A);
	static constexpr const char* Colors[] = {"Orange", "Coral", "Amber", "Red"};
	// Layers count downwards: layer 19 lies at about -2.85 and layer -3 at about 0.45. The angle
	// is in degrees, and a distance of 0 gives the middle column whatever the angle.
	const auto add = [&](float angle, float distance, int layer)
	{
		const float turn = glm::radians(angle);
		AddBody(fmt::format("dovozodevo/Block{}{}", Colors[GlobalRandom::Range(0, 4)], GlobalRandom::Range(0, 2) ? "Dots" : ""), solid,
			{std::sin(turn) * distance, float(layer) * -0.1502f, std::cos(turn) * distance});
	};
	// Column 0 stands in the middle with its top at layer 1. Columns 1 to 6 stand round it at 60
	// to 360 degrees, with random tops and two ledges each, twice as far out.
	for (int column = 0; column < 7; ++column)
	{
		const int top = column ? GlobalRandom::Range(-3, 3) : 1;
		for (int layer = top; layer < 20; ++layer) add(float(column) * 60, column ? 0.286f : 0, layer);
		for (int ledge = 0; column && ledge < 2; ++ledge) add(float(column) * 60, 0.572f, GlobalRandom::Range(0, 20));
	}
}

// A tube of rings of wall pieces in the rock, flown through.
void BuildTunnel()
{
	Lighting::Current().fog = {true, 12, 21, Color::FromHex(0x2A0B3A)};
	SceneObject* drill = SceneObject::New("Drill");
	drill->Add<Flies>();
	AddCamera({0, 9.9f, 2.35f}, {101, 0, 0}, 74, drill)->background = Color::FromHex(0x2A0B3A);
	const auto solid = [](uint32_t color)
	{
		Material* material = Material::New(Resources::Need<Material>("Materials/Solid"));
		material->SetColor("_Color", Color::FromHex(color));
		return material;
	};
	Material* const pieces[] = {solid(0x00FFAE), solid(0x00DFFC)};
	Material* const rock[] = {solid(0xF23DB8), solid(0x5E1A63)};
	// The rims come in pairs: the integer division gives both of a pair the same turn, and the odd
	// one lies 0.12 lower in the other colour. Rims 2 and 3 lie at -3.36 and -3.48.
	for (int rim = 0; rim < 12; ++rim) AddBody("rirozarar/Rim", rock[rim & 1], {0, float(rim / 2) * -3.36f - (rim & 1 ? 0.12f : 0.f), 0}, {0, float(rim / 2) * 50, 0});
	for (int ring = -1; ring < 24; ++ring)
		for (int piece = 0; piece < 12; ++piece)
		{
			// Odd rings are turned by half a step, 15 degrees, so the pattern of the pieces
			// repeats after two rings, the 1.68 of Flies. For ring -1 the & 1 still gives 1, where
			// % 2 would give -1.
			const float angle = float(piece) * 30 + float(ring & 1) * 15, turn = glm::radians(angle);
			AddBody("rirozarar/Piece", pieces[(piece + ring) & 1], {std::sin(turn) * 2.96f, float(ring) * -0.84f, std::cos(turn) * 2.96f}, {0, angle, 0});
		}
}

// A slab of so many blocks on the mat, with a piece of the picture in it and the rest of the picture in its frame.
void BuildSlab(int blocks)
{
	Material* solid = &Resources::Need<Material>("Materials/Solid");
	AddCamera({12, 64, -16}, {60, 0, 0}, 42)->background = Color::FromHex(0xF6A53A);
	AddBody("ravozuza/Mat", solid, {12, 0, 18});
	AddBody("ravozuza/Frame", solid, {12, 0, 43});
	SceneObject* slab = SceneObject::New("Slab");
	auto* flies = slab->Add<Flies>();
	flies->speed = 0.01f, flies->way = 0.5f;
	std::vector<glm::ivec2> cells;
	for (int row = 0; row < 37; ++row) for (int column = 0; column < 25; ++column) cells.emplace_back(column, row);
	const auto fromMiddle = [](glm::ivec2 cell) { return glm::distance(glm::vec2(cell), {12, 18}); };
	// The nearest cells come first, so a smaller slab is a roughly round patch about the middle.
	// The stable sort keeps equally distant cells in row order. There are 37 * 25 = 925 cells, and
	// blocks must not be more than that.
	std::stable_sort(cells.begin(), cells.end(), [&](glm::ivec2 a, glm::ivec2 b) { return fromMiddle(a) < fromMiddle(b); });
	static constexpr const char* Kinds[] = {"Block", "Block", "Block", "Block", "BlockPale"};
	static constexpr std::string_view PictureKinds = "ABCEGLMNOPRSUVW"; // its colours
	const auto pictureBlock = [](int i) { return fmt::format("ravozuza/Cell{}", PictureKinds[size_t(i) % PictureKinds.size()]); };
	for (int i = 0; i < blocks; ++i)
		AddBody(i < 25 ? pictureBlock(i) : std::string("ravozuza/") + Kinds[GlobalRandom::Range(0, 5)], solid, {cells[i].x, i < 25 ? 0.5f : 0, cells[i].y}, glm::vec3(0), slab);
	for (int i = 0; i < 96; ++i) AddBody(pictureBlock(i), solid, {7 + i % 11, 0, 38 + i / 11});
	const auto addSaw = [&](const char* name, glm::vec3 place) { AddBody(name, solid, place)->Add<Spinner>()->speed = {0, 3, 0}; };
	addSaw("ravozuza/SawLarge", {21, 0, 22});
	addSaw("ravozuza/SawSmall", {4, 0, 6});
	addSaw("ravozuza/SawSmall", {22, 0, 32});
	addSaw("ravozuza/Wheel", {20, 0, 5});
}

struct Load
{
	std::string name;
	std::function<void()> build;
	const char* allowed;
};

void Measure(const Load& load)
{
	s_Clock = std::make_shared<VirtualClock>();
	App::Begin(s_Clock);
	Headless::Begin(540, 960);
	GlobalRandom::Seed(1);
	load.build();
	const auto frame = []
	{
		s_Clock->Advance(1 / 60.);
		App::Frame();
		// Waits until the drawing is done; without it the time could end while OpenGL still has
		// work queued.
		glFinish();
	};
	for (int i = 0; i < 10; ++i) frame();
	if (std::getenv("SAVE_PICTURES")) Drawing::ReadScreen().Write("build/bench-" + load.name + ".png");
	Print(load.name, QuietMedian(frame), "ms", load.allowed);
	Print("  processor time for it", s_Work, "ms");
	Print("  of its main thread", s_OwnWork, "ms");
	std::fflush(stdout);
	App::End();
}

}

int main(int count, char** words)
{
	const Load loads[] = {{"tower", &BuildTower, "8 or less"}, {"tunnel", &BuildTunnel, "8 or less"}, {"slab of 130 blocks", [] { BuildSlab(130); }, "8 or less"},
		{"slab of 925 blocks", [] { BuildSlab(925); }, ""}};
	// The count is checked first, as words[1] can be read only with an argument. The start of a
	// name is enough: "slab" measures both slabs.
	for (const Load& load : loads) if (count < 2 || load.name.starts_with(words[1])) Measure(load);
}
