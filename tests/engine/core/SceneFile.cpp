/*
 * Loads scenes, templates and data assets from small XML texts and checks the objects that come
 * out. The classes at the top offer one field for each kind of value a file can set, and REGISTER
 * makes them known by name, so the texts can use them as elements. TestRun holds the files: a test
 * adds them first, then loads by path, where "Prefabs/" leads to the templates folder. Later tests
 * follow assets through forgetting, destruction and a change of scene.
 */
#include "TestRun.h"
#include <engine/core/Class.h>
#include <engine/core/Layers.h>

namespace Radaz::Test
{

enum class eMood { Calm, Happy };

// A plain record without registration; in a file it appears as an element inside the component
// that has it.
struct Range
{
	float Min = 0;
	float Max = 1;
	FIELDS(Min, Max)
};

class Bulb : public Component
{
public:
	std::vector<float> m_Levels;
	LayerMask m_Lit;
	FIELDS(m_Levels, m_Lit)
};
REGISTER(Bulb)

struct IShines
{
	virtual ~IShines() = default;
};

class Lamp : public Component, public IShines
{
public:
	Ref<Bulb> m_Bulb;
	Ref<SceneObject> m_Template;
	Range m_Range;
	std::vector<Range> m_Ranges;
	std::vector<std::string> m_Texts;
	eMood m_Mood = eMood::Calm;
	bool hadBulbOnWake = false;
	std::string pressed;

protected:
	// Shows whether references were already filled in when the component woke.
	void OnWake() override { hadBulbOnWake = bool(m_Bulb); }

private:
	void OnPressed(int count) { pressed += std::to_string(count); }

	FIELDS(m_Bulb, m_Template, m_Range, m_Ranges, m_Texts, m_Mood)
	METHODS(OnPressed)
};
REGISTER(Lamp)

class Chain : public Component
{
public:
	std::vector<Ref<Lamp>> m_Lamps;
	FIELDS(m_Lamps)
};
REGISTER(Chain)

class Shelf : public Component
{
	Ref<SceneObject> m_Template;
	Ref<Component> m_Inside;
	Ref<DataAsset> m_Colors;
	FIELDS(m_Template, m_Inside, m_Colors)
};
REGISTER(Shelf)

class BigLamp : public Lamp
{
	float m_Size = 1;
	FIELDS(m_Size)
};
REGISTER(BigLamp)

class Colors : public DataAsset
{
public:
	// Shared by all tests, so it has to be set back before counting.
	static inline int s_Ended = 0;
	glm::vec3 m_First{0};
	void OnDestroy() override { ++s_Ended; }
	FIELDS(m_First)
};
REGISTER(Colors)

class Twin : public Component {};
REGISTER(Twin)

namespace
{
class Twin : public Component {};
// The unnamed namespace doesn't show in the registered name, so this clashes with the class above.
// That is an error once a file asks for a Twin.
REGISTER(Twin)
}

}

using namespace Radaz::Test;

TEST_CASE("A scene file makes objects, sets their fields and changes templates; references point into copies")
{
	TestRun run;
	run.AddFile("templates/Lamps/Small.xml", R"(
		<template uses="Radaz.Test">
			<object name="Small" scale="2">
				<Lamp m_Bulb="#bulb" m_Mood="Happy"><m_Range Min="3"/></Lamp>
				<object id="bulb" position="1 2"><Bulb m_Levels="1 2.5" m_Lit="Default GUI Walls -Walls"/></object>
			</object>
		</template>)");
	// Changes the template in place: what the copy doesn't mention, such as the range's Min of 3,
	// stays as the template says. The elements in m_Ranges may have any name, as their order makes
	// the list, and "in" reaches an object inside the copy by its path.
	run.AddFile("scenes/room.xml", R"(
		<scene uses="Radaz.Test">
			<copy of="Prefabs/Lamps/Small" id="lamp" position="10 0 -2" layer="GUI">
				<Lamp m_Mood="0" m_Template="Prefabs/Lamps/Small">
					<m_Ranges><low Max="2"/><high Min="5" Max="9"/></m_Ranges>
					<m_Texts><text>Hello there</text></m_Texts>
				</Lamp>
				<in path="bulb" active="false"/>
			</copy>
		</scene>)");
	const Scene* scene = Scenes::Load("Room");
	auto* lamp = scene->Roots()[0]->Get<Lamp>();
	REQUIRE(lamp);
	// References are set before anything wakes, even those to objects further down in the file.
	CHECK(lamp->hadBulbOnWake);
	CHECK(lamp->Name() == "Small");
	CHECK(lamp->m_Bulb->Owner().Path() == "Small/bulb");
	CHECK(lamp->m_Bulb->Owner().Layer() == 2);
	CHECK_FALSE(lamp->m_Bulb->Owner().IsActive());
	CHECK(lamp->m_Bulb->m_Levels == std::vector<float>{1, 2.5});
	// A minus takes a layer out again, so Walls is gone.
	CHECK(lamp->m_Bulb->m_Lit == Layers::Mask({"Default", "GUI"}));
	// The scale of 2 turns (1, 2) into (2, 4), and the copy stands at (10, 0, -2).
	CHECK(lamp->m_Bulb->Owner().Position() == glm::vec3(12, 4, -2));
	CHECK(lamp->m_Mood == eMood::Calm);
	CHECK(lamp->m_Range.Min == 3);
	CHECK(lamp->m_Ranges[1].Max == 9);
	CHECK(lamp->m_Texts == std::vector<std::string>{"Hello there"});

	Lamp* copy = Copy(*lamp, {5, 0, 0});
	CHECK(copy->Name() == "Small(Clone)");
	// A reference within the copied tree is moved to the copy's own part, while m_Template points
	// outside and stays the same.
	CHECK(copy->m_Bulb != lamp->m_Bulb);
	CHECK(copy->m_Bulb->Owner().Parent() == &copy->Owner());
	CHECK(copy->m_Template == lamp->m_Template);
	CHECK(copy->Owner().Position().x == 5);
	Scenes::Check("Room");
	CHECK(Scenes::FindAll<IShines>().size() == 2); // the template itself sleeps elsewhere, and what was only checked never wakes

	SceneObject* closed = SceneObject::New("closed");
	closed->SetActive(false);
	const Lamp* asleep = Copy(*lamp->m_Template, closed)->Get<Lamp>();
	// Below a hidden parent the copy sleeps until the parent is shown.
	CHECK_FALSE(asleep->hadBulbOnWake);
	closed->SetActive(true);
	CHECK(asleep->hadBulbOnWake);
	DestroyNow(closed);

	// The text "7" is turned into the int that the method takes; an unknown method gives false.
	CHECK(Scenes::SendMessage("Small", "OnPressed", "7"));
	CHECK(lamp->pressed == "7");
	CHECK_FALSE(Scenes::SendMessage("Small", "OnNothing"));
	// Lamp, and BigLamp, which has the interface through it.
	CHECK(Class::AllWith<IShines>().size() == 2);
}

TEST_CASE("What stands in a row is written once, and lists refer to all of it")
{
	TestRun run;
	run.AddFile("scenes/room.xml", R"(
		<scene uses="Radaz.Test">
			<object name="Lamp" id="lamp" count="3" position="1 2" step="10 0" turn="90" stepTurn="-90"><Lamp/></object>
			<object name="Row"><Chain m_Lamps="#lamp* #lamp1"/></object>
		</scene>)");
	const auto roots = Scenes::Load("Room")->Roots();
	REQUIRE(roots.size() == 4);
	CHECK(roots[2]->Name() == "Lamp3");
	// The third stands two steps on: 1 + 2 * 10 = 21, and 90 - 2 * 90 = -90, read back as 270.
	CHECK(roots[2]->Position() == glm::vec3(21, 2, 0));
	CHECK(roots[2]->Angles().z == doctest::Approx(270));
	const auto& lamps = roots[3]->Get<Chain>()->m_Lamps;
	// The star gives all three in their order, and the single reference adds one of them again.
	REQUIRE(lamps.size() == 4);
	CHECK(&lamps[2]->Owner() == roots[2]);
}

TEST_CASE("Copies of a template stand in the layer of what they are put below, also those that code makes")
{
	TestRun run;
	run.AddFile("templates/Sign.xml", "<template><object name=\"Sign\"><object name=\"Text\"/><object name=\"Wall\" layer=\"Walls\"/></object></template>");
	run.AddFile("scenes/room.xml", "<scene><object name=\"Bar\" layer=\"GUI\"><copy of=\"Prefabs/Sign\"/></object></scene>");
	SceneObject* bar = Scenes::Load("Room")->Roots()[0];
	Copy(Resources::Need<SceneObject>("Prefabs/Sign"), bar);
	REQUIRE(bar->Children().size() == 2);
	// One child came from the file and one from code. The text has no layer of its own and takes
	// the bar's; the wall keeps the one it names.
	for (const SceneObject* sign : bar->Children())
	{
		CHECK(Layers::Name(sign->Find("Text")->Layer()) == "GUI");
		CHECK(Layers::Name(sign->Find("Wall")->Layer()) == "Walls");
	}
}

TEST_CASE("A component of a derived class takes the place of the template's, with all that it says")
{
	TestRun run;
	run.AddFile("templates/Lamp.xml", "<template><object name=\"Lamp\"><Lamp m_Mood=\"Calm\"><m_Range Min=\"3\"/></Lamp></object></template>");
	run.AddFile("scenes/room.xml", "<scene><copy of=\"Prefabs/Lamp\"><BigLamp m_Size=\"2\"/></copy></scene>");
	const auto lamps = Scenes::Load("Room")->Roots()[0]->GetAll<Lamp>();
	// BigLamp replaced the Lamp instead of joining it, and took over the template's values.
	REQUIRE(lamps.size() == 1);
	CHECK(dynamic_cast<BigLamp*>(lamps[0]));
	CHECK(lamps[0]->m_Range.Min == 3);
}

TEST_CASE("Mistakes in a scene file are errors that name file and line")
{
	struct Case { const char* text; const char* error; };
	const Case cases[] = {
		{"<scene>\n<object><Lampe/></object></scene>", "bad.xml:2: there is no class Lampe (did you mean Lamp?)"},
		{"<scene uses=\"Radaz.Test\">\n<object><Lamp/><Twin/></object></scene>", "bad.xml:2: two classes are registered as Radaz.Test.Twin"},
		{"<scene>\n\n<object><Lamp m_Bulp=\"1\"/></object></scene>", "bad.xml:3: Lamp has no field m_Bulp; it has "},
		{"<scene><object><Lamp m_Mood=\"Sad\"/></object></scene>", "bad.xml:1: \"Sad\" is no eMood"},
		{"<scene><object><Bulb m_Levels=\"1 x\"/></object></scene>", "expected a number, found \"x\""},
		{"<scene><object id=\"a\"><Bulb/></object><object><Lamp m_Bulb=\"#b\"/></object></scene>", "no object with the id \"#b\""},
		{"<scene><object id=\"a\"/><object><Lamp m_Bulb=\"a\"/></object></scene>", "expected \"#a\""},
		{"<scene><object id=\"a\"/><object><Lamp m_Bulb=\"#a\"/></object></scene>", "\"#a\" is no Bulb"},
		{"<scene><copy of=\"Prefabs/None\"/></scene>", "there is no template \"Prefabs/None\""},
		{"<scene><object layer=\"Sky\"/></scene>", "there is no layer \"Sky\""},
		{"<scene><object><Bulb m_Lit=\"GUI Sky\"/></object></scene>", "there is no layer \"Sky\""},
		{"<scene><object id=\"a\"/>\n<object id=\"a\"/></scene>", "bad.xml:2: the id \"a\" stands twice"},
		{"<scene><object id=\"a\" count=\"2\"/><object><Lamp m_Bulb=\"#b*\"/></object></scene>", "there is no row \"b\""},
		{"<scene><object></scene>", "bad.xml:1:"},
		{"", "bad.xml:1:"},
	};
	TestRun run;
	for (const Case& each : cases)
	{
		run.AddFile("scenes/bad.xml", each.text);
		CHECK_THROWS_WITH_AS(Scenes::Load("bad"), doctest::Contains(each.error), std::runtime_error);
		// Checking a scene without loading it must find the same mistakes, with the same words.
		CHECK_THROWS_WITH_AS(Scenes::Check("bad"), doctest::Contains(each.error), std::runtime_error);
	}
}

TEST_CASE("A data asset is loaded once and shared; a missing one is none, a broken one an error")
{
	TestRun run;
	run.AddFile("data/Game/Colors.xml", "<Colors m_First=\"1 0 0.5\"/>");
	run.AddFile("Configs/Game.json", "{}");
	const Ref<Colors> colors = Resources::Load<Colors>("Game/Colors");
	REQUIRE(colors);
	CHECK(colors->m_First.z == 0.5f);
	CHECK(colors->Name() == "Colors");
	CHECK(Resources::Load<Colors>("Game/Colors") == colors);
	Colors* copy = Copy(*colors);
	copy->m_First.x = 0.25f;
	// The copy has values of its own, and the change must not reach the shared asset.
	CHECK(copy->m_First == glm::vec3(0.25f, 0, 0.5f));
	CHECK(copy->Name() == "Colors");
	CHECK(colors->m_First.x == 1);
	CHECK(Resources::Load<Colors>("Game/Nothing") == nullptr);
	run.AddFile("data/Game/Broken.xml", "<Colors m_First=\"red\"/>");
	// Twice, because a failure must not be remembered as an asset that is missing.
	for (int i = 0; i < 2; ++i) CHECK_THROWS_WITH(Resources::Load<Colors>("Game/Broken"), doctest::Contains("Broken.xml:1:"));
	run.AddFile("data/Game/Broken.xml", "<Colors/>");
	// Makes the next load read the mended file.
	Resources::Forget("Game/Broken");
	CHECK(Resources::Load<Colors>("Game/Broken") != nullptr);
	// A template that contains itself would never end, so within itself it counts as not there.
	run.AddFile("templates/Snake.xml", "<template><object><copy of=\"Prefabs/Snake\"/></object></template>");
	CHECK_THROWS_WITH(Resources::Load<SceneObject>("Prefabs/Snake"), doctest::Contains("there is no template \"Prefabs/Snake\""));
	CHECK(Resources::Load<TextAsset>("Configs/Game")->text == "{}");
	// Going up out of the folder finds nothing, though the file exists.
	CHECK(Resources::Load<TextAsset>("../Configs/Game") == nullptr);
	Resources::ForgetAll();
	// Another object is made from the file, while the old one lives on in the reference held here.
	CHECK(Resources::Load<Colors>("Game/Colors") != colors);
	Resources::TakeBackForgetAll();
	// Undoing it makes the earlier object the shared one again, not the one loaded in between.
	CHECK(Resources::Load<Colors>("Game/Colors") == colors);
	DestroyNow(colors);
	CHECK_FALSE(colors);
	// A destroyed asset is not handed out again; it is read anew.
	CHECK(Resources::Load<Colors>("Game/Colors") != nullptr);
}

TEST_CASE("With a scene goes what it alone held, one after the other; all else keeps its state")
{
	TestRun run;
	for (const char* name : {"Left", "Held", "Kept"}) run.AddFile(std::string("data/Game/") + name + ".xml", "<Colors/>");
	// m_Inside points to a part of the template itself, and such a reference must not keep the
	// template alive.
	run.AddFile("templates/Box.xml", "<template><object><Shelf m_Inside=\"#bulb\" m_Colors=\"Game/Left\"/><object id=\"bulb\"><Bulb/></object></object></template>");
	run.AddFile("templates/Lamp.xml", "<template><object><Bulb/></object></template>");
	run.AddFile("scenes/game.xml", "<scene><object><Shelf m_Template=\"Prefabs/Box\" m_Colors=\"Game/Held\"/></object></scene>");
	run.AddFile("scenes/menu.xml", "<scene><object name=\"Menu\"/></scene>");
	Scenes::Load("game");
	run.Frames(10);
	const Ref<Colors> held = Resources::Load<Colors>("Game/Held");
	// A value that isn't in the file, so a fresh load would give it away.
	held->m_First.x = 0.25f;
	// A reference to one component is enough to keep its whole template.
	const Ref<Bulb> partOfTemplate = Resources::Load<Bulb>("Prefabs/Lamp");
	// Has no file to come back from, so it must survive without any holder.
	Resources::Add(std::make_unique<Colors>(), "Game/Made");
	DataAsset::New<Colors>();
	Colors::s_Ended = 0;
	run.Frame();

	Scenes::Load("menu");
	// Assets go one after the other, so it takes several frames until all are gone.
	run.Frames(10);
	CHECK(Colors::s_Ended == 2); // the template's, and the one that nobody ever held
	CHECK(Resources::Load<Colors>("Game/Held")->m_First.x == 0.25f);
	CHECK(partOfTemplate);
	CHECK(Resources::Load<Colors>("Game/Made") != nullptr);
	// The template went with the scene, and loading it again brings it back complete with its
	// child.
	CHECK(Resources::Load<SceneObject>("Prefabs/Box")->Children().size() == 1);
}
