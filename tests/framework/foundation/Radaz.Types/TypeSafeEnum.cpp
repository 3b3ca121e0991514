/*
 * Checks enumerations made of objects: a class declares its values as static constants, and text
 * is looked up among them. Identity matters here, which is why addresses are compared: a name
 * leads to the one existing object and not to an equal copy.
 */
#include "TestRun.h"
#include <Radaz.Types/TypeSafeEnumJson.h>

using namespace Radaz;
using Types::TypeSafeEnum;

namespace
{

class eColor : public TypeSafeEnum
{
public:
	static const eColor RED, DARK_RED;
	const int shade;

protected:
	eColor(std::string name, int shade) : TypeSafeEnum(std::move(name)), shade(shade) {}
};
TYPE_SAFE_VALUE(eColor, RED, 1)
TYPE_SAFE_VALUE(eColor, DARK_RED, 2)

class eRareColor : public eColor
{
public:
	// This RED hides the one inherited from eColor. They share a name but are two objects, told
	// apart by the class that is asked.
	static const eRareColor PURPLE, RED;

private:
	using eColor::eColor;
};
TYPE_SAFE_VALUE(eRareColor, PURPLE, 3)
TYPE_SAFE_VALUE(eRareColor, RED, 4)

}

TEST_CASE("A value's text is its name, and the text leads back to the same value")
{
	CHECK(eColor::DARK_RED.Value() == "DARK_RED");
	CHECK(&TypeSafeEnum::CastedImplicitOperator<eColor>("DARK_RED") == &eColor::DARK_RED);
	// The lookup minds case; this form returns null where CastedImplicitOperator throws.
	CHECK(TypeSafeEnum::TryGetCastedValue<eColor>("dark_red") == nullptr);
	CHECK(eColor::DARK_RED.Values() == std::vector<const TypeSafeEnum*>{&eColor::RED, &eColor::DARK_RED});
	CHECK(&eColor::RED.Values() == &eColor::DARK_RED.Values());
}

TEST_CASE("Each class has values of its own, also when it derives from another")
{
	CHECK(&TypeSafeEnum::CastedImplicitOperator<eRareColor>("RED") == &eRareColor::RED);
	CHECK_THROWS_AS(TypeSafeEnum::CastedImplicitOperator<eColor>("PURPLE"), InvalidCastError);
	CHECK(&TypeSafeEnum::ImplicitOperator("RED") == &eRareColor::RED); // of whatever class: the youngest has it
	CHECK_THROWS_AS(TypeSafeEnum::ImplicitOperator("BLUE"), InvalidCastError);
}

TEST_CASE("Values are written into documents by their names")
{
	const std::map<const eColor*, int> counts{{&eColor::RED, 3}};
	CHECK(ToJson(counts).Write() == R"({"RED":3})");
	// Keys are pointers, so the maps are equal only if reading gives back the very same objects.
	CHECK(FromJson<std::map<const eColor*, int>>(JsonValue::Read(R"({"RED":3})")) == counts);
	CHECK_THROWS_AS(FromJson<const eColor*>(JsonValue("BLUE")), JsonError);
}
