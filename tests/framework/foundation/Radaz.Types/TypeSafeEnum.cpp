#include "TestRun.h"
#include <Radaz.Patterns/GameEvents/GameEvents.h>
#include <Radaz.Types/TypeSafeEnumJson.h>
#include <engine/core/Class.h>

using namespace Radaz;
using Patterns::GameEvents::EventArguments;
using Patterns::GameEvents::GameEvents;
using Types::TypeSafeEnum;
namespace Framework = Patterns::GameEvents;

namespace
{

class eColor : public TypeSafeEnum
{
public:
	static const eColor RED, DARK_RED;
	const int shade;

private:
	eColor(std::string name, int shade) : TypeSafeEnum(std::move(name)), shade(shade) {}
};
TYPE_SAFE_VALUE(eColor, RED, 1)
TYPE_SAFE_VALUE(eColor, DARK_RED, 2)

class GameEvent : public Framework::GameEvent
{
public:
	using Framework::GameEvent::GameEvent;
	static const GameEvent OnHostDialogueShown;
};
TYPE_SAFE_VALUE(GameEvent, OnHostDialogueShown)

class Menu : public Component
{
public:
	std::string heard;

private:
	void OnHostDialogueShown(Object*, const EventArguments& args) { heard += std::any_cast<std::string>(args.at(0)); }
	FIELDS()
	METHODS(OnHostDialogueShown)
};
REGISTER(Menu)

}

TEST_CASE("A value's text is its name, and the text leads back to the same value")
{
	CHECK(eColor::DARK_RED.Value() == "DARK_RED");
	CHECK(&TypeSafeEnum::CastedImplicitOperator<eColor>("DARK_RED") == &eColor::DARK_RED);
	CHECK(TypeSafeEnum::TryGetCastedValue<eColor>("dark_red") == nullptr);
	CHECK_THROWS_AS(TypeSafeEnum::CastedImplicitOperator<Framework::GameEvent>("OnHostDialogueShown"), InvalidCastError);
	CHECK(&TypeSafeEnum::ImplicitOperator("OnHostDialogueShown") == &GameEvent::OnHostDialogueShown);
	CHECK(eColor::RED.Values() == std::vector<const TypeSafeEnum*>{&eColor::RED, &eColor::DARK_RED});
}

TEST_CASE("Firing an event calls the method of its name, once for each registration")
{
	TestRun run;
	auto* menu = SceneObject::New("menu")->Add<Menu>();
	GameEvents::Register(GameEvent::OnHostDialogueShown, menu);
	GameEvents::Register(GameEvent::OnHostDialogueShown, menu);
	GameEvents::Fire(GameEvent::OnHostDialogueShown, nullptr, {std::string("hi")});
	CHECK(menu->heard == "hihi");
	GameEvents::Unregister(GameEvent::OnHostDialogueShown, menu);
	GameEvents::Fire(GameEvent::OnHostDialogueShown, nullptr, {std::string("!")});
	CHECK(menu->heard == "hihi!");
	GameEvents::Register(Framework::GameEvent::OnGameEventExample1, menu);
	CHECK(run.Logged("Object Menu doesn't handle the game event OnGameEventExample1"));
	DestroyNow(menu);
	GameEvents::Fire(GameEvent::OnHostDialogueShown, nullptr);
}

TEST_CASE("Values are written into documents by their names")
{
	const std::map<const eColor*, int> counts{{&eColor::RED, 3}};
	CHECK(ToJson(counts).Write() == R"({"RED":3})");
	CHECK(FromJson<std::map<const eColor*, int>>(JsonValue::Read(R"({"RED":3})")) == counts);
	CHECK_THROWS_AS(FromJson<const eColor*>(JsonValue("BLUE")), JsonError);
}
