/*
 * Runs the shapes tool on short descriptions in XML and measures the meshes it makes: their
 * volume, number of triangles, colours, leaner forms and blends. Make writes a description into
 * the folder of a TestRun, starts the tool and answers its errors; a body is then loaded as
 * Shapes/test/ and its name. As the file is the same for each description, every case has a
 * TestRun of its own.
 */
#include "TestRun.h"
#include <engine/drawing/MeshBlend.h>
#include <fmt/format.h>
#include <set>

namespace
{

// Lets the tool make the bodies of one description; answers its errors.
std::string Make(TestRun& run, const std::string& shapes)
{
	run.AddFile("shapes/test.xml", "<shapes>" + shapes + "</shapes>");
	const auto folder = AssetFiles::Roots().front(), tool = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "shapes";
	// Reads from shapes and writes to Shapes, two folders that differ only in the capital letter.
	const std::string command = fmt::format("'{0}' '{1}/shapes' '{1}/Shapes' 2>'{1}/errors'", tool.string(), folder.string());
	const bool isFine = std::system(command.c_str()) == 0;
	const std::string errors = AssetFiles::Read(folder / "errors");
	CHECK(isFine == errors.empty());
	return errors;
}

// Right only if the body has no holes and all faces look outwards.
float VolumeOf(const Mesh& mesh)
{
	// Adds up the pyramids between the origin and each triangle; those that look towards the
	// origin count as negative. A box of size 1 around the origin has 12 triangles of 1/12 each,
	// together 1. Faces turned inwards would give -1.
	float volume = 0;
	const auto& points = mesh.Points();
	const auto& corners = mesh.Triangles();
	for (size_t i = 0; i < corners.size(); i += 3)
		volume += glm::dot(points[corners[i]], glm::cross(points[corners[i + 1]], points[corners[i + 2]])) / 6;
	return volume;
}

}

TEST_CASE("Each form becomes a closed body that looks outwards")
{
	// The volumes come from the usual formulas. The mirrored box has 1 * 2 * 1 = 2 and would be
	// negative if its faces weren't turned back. The ring has 2 * pi² * 2 * 0.5², so its thickness
	// is a diameter. The disc with a depth of 3 has pi * 3 / 3, the volume of a cone. The last
	// form is four boxes around the middle.
	const std::pair<const char*, float> cases[] = {
		{R"(<box size="2 3 4"/>)", 24},
		{R"(<box size="2 2 2" rounding="1" steps="16"/>)", 4.19f}, // nothing is left but a ball
		{R"(<box size="1 1 1" position="3 0 0" scale="-1 2 1"/>)", 2},
		{R"(<sphere radius="1" sides="64" steps="16"/>)", 4.19f},
		{R"(<cylinder radius="1" height="2" sides="64"/>)", 6.28f},
		{R"(<ring radius="2" thickness="1" sides="64" steps="16"/>)", 9.87f},
		{R"(<turned outline="0 1, 1 0, 0 -1" sides="64"/>)", 2.09f},
		{R"(<extruded outline="0 0, 3 0, 3 1, 1 1, 1 3, 0 3" depth="2"/>)", 10}, // an L
		{R"(<disc radius="1" depth="3" sides="64"/>)", 3.14f},
		{R"(<box position="2 0 0" around="4"/>)", 4},
	};
	for (const auto& [form, volume] : cases)
	{
		CAPTURE(form);
		TestRun run;
		CHECK(Make(run, fmt::format("<shape name=\"Body\">{}</shape>", form)) == "");
		const Mesh* mesh = Resources::Load<Mesh>("Shapes/test/Body");
		REQUIRE(mesh);
		// Round forms made of flat faces hold a little less than true ones, hence the tolerance.
		CHECK(VolumeOf(*mesh) == doctest::Approx(volume).epsilon(0.02));
	}
}

TEST_CASE("What nobody can see of a body is left out")
{
	// A plain box has 12 triangles. Of two stacked ones, 24 - 2 = 22 are left, because the upper
	// one loses its underside. The lamp adds only its front to the wall, a hexagon of four
	// triangles, and the open pipe has two for each of its four sides.
	const std::tuple<const char*, const char*, size_t> cases[] = {
		{"a box in a box", R"(<box/><box size="0.5 0.5 0.5"/>)", 12},
		{"a box that stands on another", R"(<box size="3 1 3"/><box position="0 1 0"/>)", 22}, // without what it stands on
		{"a lamp, without what is sunk into the wall", R"(<box/><disc radius="0.1" sides="6" depth="0.1" position="0 0 -0.501"/>)", 16},
		{"a pipe, which is seen from inside, too", R"(<turned outline="1 1, 1 -1" sides="4"/>)", 8},
		{"rounded corners, however small", R"(<box rounding="0.01" steps="1"/>)", 60},
	};
	for (const auto& [what, forms, triangles] : cases)
	{
		CAPTURE(what);
		TestRun run;
		CHECK(Make(run, fmt::format("<shape name=\"Body\">{}</shape>", forms)) == "");
		const Mesh& mesh = Resources::Need<Mesh>("Shapes/test/Body");
		CHECK(mesh.Triangles().size() / 3 == triangles);
		// Only the pipe, told here by its 8 triangles, is open and must be drawn from both sides.
		CHECK(mesh.IsSeenFromFront() == (triangles != 8));
	}
}

TEST_CASE("Each body has leaner forms, the more they differ the fewer faces they have")
{
	TestRun run;
	CHECK(Make(run, R"(<shape name="Ball"><sphere radius="1" sides="48" steps="12"/></shape>)") == "");
	const Mesh& ball = Resources::Need<Mesh>("Shapes/test/Ball");
	size_t triangles = ball.Triangles().size();
	float difference = 0;
	for (const Mesh::Leaner& leaner : ball.LeanerOnes())
	{
		// Each form is compared with the one before it, not with the full ball, so the numbers
		// fall by at least a quarter every time.
		CHECK(leaner.mesh->Triangles().size() <= triangles * 3 / 4);
		CHECK(leaner.difference > difference);
		// The more a form admits to differ, the more its volume may be off.
		CHECK(VolumeOf(*leaner.mesh) == doctest::Approx(4.19f).epsilon(leaner.difference * 3));
		triangles = leaner.mesh->Triangles().size();
		difference = leaner.difference;
	}
	// Without this a ball with no leaner forms would pass, as the loop would have nothing to
	// check.
	CHECK(ball.LeanerOnes().size() >= 2);
}

TEST_CASE("Faces take their tone from where they look, copies colour what has no colour of its own")
{
	TestRun run;
	// The copy stands before what it copies, so the order in the file doesn't matter. The name
	// with an underscore can be copied but becomes no mesh.
	CHECK(Make(run, R"(<shape name="Red"><copy of="_Box" color="#FF0000"/></shape><shape name="_Box"><box/></shape>)") == "");
	CHECK_FALSE(Resources::Load<Mesh>("Shapes/test/_Box"));
	const Mesh* mesh = Resources::Load<Mesh>("Shapes/test/Red");
	REQUIRE(mesh);
	std::set<std::tuple<int, int, int>> colors;
	// Rounded to whole steps of 255 and put in a set, the colours of all vertices come down to
	// three tones.
	for (const Color& each : mesh->Colors()) colors.insert({std::lround(each.r * 255), std::lround(each.g * 255), std::lround(each.b * 255)});
	CHECK(colors == std::set<std::tuple<int, int, int>>{{255, 0, 0}, {255, 115, 115}, {191, 4, 17}});
}

TEST_CASE("A body goes over into other forms and past its own")
{
	TestRun run;
	CHECK(Make(run, R"(<shape name="Jelly" becomes="_Tall _Moved"><box/></shape>
		<shape name="_Tall"><box size="1 3 1"/></shape><shape name="_Moved"><box position="4 0 0"/></shape>)") == "");
	SceneObject* jelly = SceneObject::New("Jelly");
	auto* blend = jelly->Add<MeshBlend>();
	blend->SetMesh(Resources::Load<Mesh>("Shapes/test/Jelly"));
	const auto* renderer = jelly->Add<MeshRenderer>();
	CHECK(renderer->WorldBounds().Size() == glm::vec3(1));
	// Half of the way from height 1 to height 3 gives 2. Minus a hundred percent of a shift by 4
	// moves the box to -4, the opposite way.
	blend->SetPercentage(0, 50);
	blend->SetPercentage(1, -100);
	CHECK(renderer->WorldBounds().Size() == glm::vec3(1, 2, 1));
	CHECK(renderer->WorldBounds().Centre() == glm::vec3(-4, 0, 0));
	CHECK_THROWS_WITH_AS(blend->SetPercentage(2, 1), "Jelly has no blend shape 2", std::out_of_range);
}

TEST_CASE("A lamp trails behind as far as the body on which it sits")
{
	TestRun run;
	CHECK(Make(run, R"(<shape name="Flying">
		<turned outline="1 1, 1 -1" sides="4" pulls="2"/>
		<disc radius="0.1" depth="0.01" position="0.5 0 0.5" angles="0 225 0" color="#FF0000"/>
	</shape>)") == "");
	const Mesh* mesh = Resources::Load<Mesh>("Shapes/test/Flying");
	REQUIRE(mesh);
	// The lamp's vertices are recognised by having no green. Their pull must be twice their x, as
	// on the body beneath: about 1 at x = 0.5. With another pull the lamp would come off the body.
	for (size_t i = 0; i < mesh->Points().size(); ++i)
		if (mesh->Colors()[i].g == 0) CHECK(mesh->Places(1)[i].x == doctest::Approx(2 * mesh->Points()[i].x).epsilon(0.02));
}

TEST_CASE("Mistakes in shapes are errors that name the file")
{
	// The outline in the fifth case is a bow tie whose lines meet in the middle. In the last, a
	// box and a sphere don't match point by point.
	const std::pair<const char*, const char*> cases[] = {
		{R"(<shape name="A"><cube/></shape>)", "cube"},
		{R"(<shape name="A"><box radius="1"/></shape>)", "a box has no \"radius\""},
		{R"(<shape name="A"><copy of="B"/></shape>)", "no shape \"B\""},
		{R"(<shape name="A"><copy of="A"/></shape>)", "holds itself"},
		{R"(<shape name="A"><extruded outline="0 0, 1 1, 1 0, 0 1"/></shape>)", "crosses itself"},
		{R"(<shape name="A" becomes="B"><box/></shape><shape name="B"><sphere/></shape>)", "go over into"},
	};
	for (const auto& [shapes, expected] : cases)
	{
		TestRun run;
		const std::string errors = Make(run, shapes);
		CHECK_MESSAGE(errors.find(expected) != errors.npos, errors);
		CHECK(errors.find("test.xml") != errors.npos);
	}
}
