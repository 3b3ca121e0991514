/*
 * Covers singletons of three kinds: components in a scene, plain objects, and data assets read
 * from a resource file. A component is made when Instance() finds none, and the tests follow who
 * holds the place as scenes change, holders are destroyed and the app ends.
 */
#include "TestRun.h"
#include <Radaz.Patterns/Singleton/ScriptableSingleton.h>
#include <Radaz.Patterns/Singleton/Singleton.h>
#include <Radaz.Patterns/Singleton/SingletonComponent.h>

using namespace Radaz::Patterns;

namespace
{

class Director : public Singleton::SingletonComponent<Director>
{
	FIELDS()
};
REGISTER(Director)

int s_Goodbyes = 0;

class Clinging : public Singleton::SingletonComponent<Clinging>
{
protected:
	void OnDestroy() override
	{
		SingletonComponent::OnDestroy();
		// The bound ends the chain should each goodbye bring forth a successor. Two are expected:
		// the instance from the test, and the one asked for here while that goes.
		if (++s_Goodbyes < 100) Instance(); // another one
	}

	FIELDS()
};
REGISTER(Clinging)

class CountingSingleton : public Singleton::Singleton<CountingSingleton>
{
public:
	int initialized = 0;

protected:
	// Adds 1 only if Instance() already yields this very object, so a count of 1 shows both that
	// this ran once and that the place was filled before.
	void Initialize() override { initialized += &Instance() == this; }
};

class Style : public Singleton::ScriptableSingleton<Style>
{
public:
	static constexpr std::string_view ResourcePath = "/UI/Style";
	int m_Size = 0;
	FIELDS(m_Size)
};
REGISTER(Style)

}

TEST_CASE("A singleton component is found by name or made, and survives scenes")
{
	TestRun run;
	SceneObject* named = SceneObject::New("Director");
	Director& director = Director::Instance();
	CHECK(&director.Owner() == named);
	Scenes::Register("Next", [] {});
	Scenes::Load("Next");
	run.Frame();
	CHECK(&Director::Instance() == &director);

	auto* younger = SceneObject::New("Other")->Add<Director>(); // takes the place, the older one runs on
	CHECK(&Director::Instance() == younger);
	// The older one's end must leave the place to the younger.
	DestroyNow(&director);
	CHECK(&Director::Instance() == younger);
	DestroyNow(younger);
	CHECK(Director::IsInstanceNull());
	CHECK(Director::Instance().Name() == "Director");

	DestroyNow(&Director::Instance().Owner());
	Scenes::Register("Asking", [] { Director::Instance(); }); // while nothing of the scene is awake yet
	Scenes::Load("Asking");
	CHECK(Director::Instance().IsActiveAndEnabled());
}

TEST_CASE("The app ends, whoever is asked for once more in last hooks")
{
	{
		TestRun run;
		Clinging::Instance();
	}
	CHECK(s_Goodbyes == 2);
}

TEST_CASE("Plain singletons and data assets of which there is one")
{
	TestRun run;
	CHECK(CountingSingleton::Instance().initialized == 1);
	CountingSingleton::Instance().Clear();
	CHECK(CountingSingleton::IsInstanceNull());
	// A miss isn't remembered: once the file is there, the next call finds it.
	CHECK(Style::Instance() == nullptr);
	run.AddFile("data/UI/Style.xml", "<Style m_Size=\"3\"/>");
	CHECK(Style::Instance()->m_Size == 3);
}
