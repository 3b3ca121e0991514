#include "TestRun.h"
#include <engine/lines/Line.h>
#include <engine/lines/Trail.h>

namespace
{

float Cross(glm::vec2 a, glm::vec2 b) { return a.x * b.y - a.y * b.x; }

bool Covers(const Mesh& mesh, glm::vec2 place)
{
	const auto& corners = mesh.Triangles();
	for (size_t i = 0; i + 2 < corners.size(); i += 3)
	{
		const glm::vec2 a(mesh.Points()[corners[i]]), b(mesh.Points()[corners[i + 1]]), c(mesh.Points()[corners[i + 2]]);
		if (std::abs(Cross(b - a, c - a)) < 1e-4f) continue;
		const float x = Cross(b - a, place - a), y = Cross(c - b, place - b), z = Cross(a - c, place - c);
		if ((x >= 0 && y >= 0 && z >= 0) || (x <= 0 && y <= 0 && z <= 0)) return true;
	}
	return false;
}

float DistanceTo(const std::vector<glm::vec3>& way, glm::vec2 place)
{
	float nearest = 1e9f;
	for (size_t i = 1; i < way.size(); ++i)
	{
		const glm::vec2 from(way[i - 1]), along = glm::vec2(way[i]) - from;
		const float part = glm::dot(along, along) > 0 ? glm::clamp(glm::dot(place - from, along) / glm::dot(along, along), 0.f, 1.f) : 0;
		nearest = std::min(nearest, glm::distance(from + along * part, place));
	}
	return nearest;
}

}

TEST_CASE("A line covers all that is within half its width, and nothing else, however sharp its corners are")
{
	TestRun run;
	auto* line = SceneObject::New("line")->Add<Line>();
	line->startWidth = line->endWidth = 20;
	const std::vector<std::vector<glm::vec3>> ways{
		{{0, 0, 0}, {100, 0, 0}},
		{{0, 0, 0}, {50, 80, 0}, {60, 0, 0}, {110, 90, 0}},             // sharp
		{{0, 0, 0}, {60, 0, 0}, {0, 0, 0}, {0, 50, 0}},                 // back the same way
		{{0, 0, 0}, {60, 0, 0}, {63, 3, 0}, {60, 6, 0}, {0, 9, 0}},     // pieces shorter than the width
		{{0, 0, 0}, {0, 0, 0}, {40, 5, 0}, {40, 5, 0}, {80, 20, 0}},    // points on one another
	};
	for (size_t i = 0; i < ways.size(); ++i)
	{
		CAPTURE(i);
		line->SetPoints(ways[i]);
		for (float x = -20; x < 140; x += 1.7f)
			for (float y = -20; y < 120; y += 1.7f)
			{
				const float distance = DistanceTo(ways[i], {x, y});
				if (std::abs(distance - 10) > 0.4f && Covers(*line->MeshToDraw(), {x, y}) != (distance < 10)) FAIL_CHECK(x << " " << y << " is " << distance << " away");
			}
	}
	line->SetPoints({{0, 0, 0}, {0, 0, 0}});
	CHECK(line->MeshToDraw()->Triangles().empty());

	line->SetPoints({{1, 2, 0}});
	CHECK(run.Logged("line: a line needs two points or more"));
	CHECK(line->MeshToDraw()->Triangles().empty());
}

TEST_CASE("A picture is repeated along a line in its own proportions")
{
	TestRun run;
	auto* line = SceneObject::New("rope")->Add<Line>();
	line->startWidth = line->endWidth = 10;
	line->hasRoundEnds = false;
	line->picture.length = 2;
	line->SetPoints({{0, 0, 0}, {50, 0, 0}});
	const Mesh& mesh = *line->MeshToDraw();
	std::string places; // along the line, and in the picture
	for (size_t i = 0; i < mesh.Points().size(); i += 4) places += fmt::format("{:.1f} {:.1f}, ", mesh.Points()[i].x, mesh.Places()[i].x);
	CHECK(places == "0.0 0.0, 20.0 1.0, 20.0 0.0, 40.0 1.0, 40.0 0.0, 50.0 0.5, ");
}

TEST_CASE("A trail shows the last moments of its object's way, until it is paused or cleared")
{
	TestRun run;
	SceneObject* comet = SceneObject::New("comet");
	auto* trail = comet->Add<Trail>();
	trail->seconds = 0.5f;
	const auto fly = [&](float seconds) { for (int i = 0; i < int(std::lround(seconds * 60)); ++i) comet->Move({10, 0, 0}), run.Frame(); };
	const auto length = [&] { return trail->Points().empty() ? 0 : trail->Points().front().x - trail->Points().back().x; };
	fly(2);
	CHECK(trail->Points().front() == comet->Position());
	CHECK(length() == doctest::Approx(300).epsilon(0.01)); // 600 a second

	trail->isEmitting = false;
	fly(0.25f);
	CHECK(length() == doctest::Approx(150).epsilon(0.05));
	trail->isEmitting = true;
	fly(0.1f);
	CHECK(length() == doctest::Approx(50).epsilon(0.05)); // without a line across the pause

	trail->Clear();
	comet->Move({5000, 0, 0});
	run.Frame();
	CHECK(length() == 0);
	run.Seconds(3);  // a pause at one place
	fly(0.25f);
	CHECK(length() == doctest::Approx(150).epsilon(0.05));
	comet->SetActive(false);
	comet->Move({5000, 0, 0});
	comet->SetActive(true);
	fly(0.1f);
	CHECK(length() < 60);
}
