/*
 * Reads field values from text and child elements, writes them back as text, and copies records.
 * Simple types share ReadNumber and ReadNumbers, which report bad input through the source's Fail,
 * so that the message says where it stands. Lists and records pass each item or field on to the
 * reader of its own type, which lets them nest. References are looked up by id, template or asset
 * path. The functions that take void pointers do the common work for the templates in
 * ValueTypes.h.
 */
#include "Values.h"
#include "Asset.h"
#include "Class.h"
#include "Component.h"
#include "Resources.h"
#include <charconv>
#include <engine/files/Unicode.h>
#include <fmt/format.h>

namespace Engine
{

namespace
{

constexpr std::string_view Blanks = " \t\r\n";

// The whole text must be one number that fits the type: "12px" fails because something is left
// over, and "300" fails for a uint8_t. The value is unchanged on failure.
template <class T> void ReadNumber(T& value, const ValueSource& source)
{
	const std::string_view text = TrimBlanks(source.Text());
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
	if (error != std::errc() || end != text.data() + text.size() || text.empty())
		source.Fail("expected a number, found \"" + std::string(source.Text()) + "\"");
}

template <class Vector> std::string WriteNumbers(const Vector& value)
{
	std::string text;
	for (int i = 0; i < Vector::length(); ++i) text += (i ? " " : "") + Value<typename Vector::value_type>::Write(value[i]);
	return text;
}

}

ValueSource::~ValueSource() = default;
void ValueSource::Fail(const std::string& what) const { throw std::runtime_error(Where() + what); }

// The words are views into the given text, which must outlive them. " 1  2 " gives "1" and "2",
// since runs of blanks count as one gap.
std::vector<std::string_view> Words(std::string_view text)
{
	std::vector<std::string_view> words;
	for (size_t begin = text.find_first_not_of(Blanks); begin != text.npos; begin = text.find_first_not_of(Blanks))
	{
		text.remove_prefix(begin);
		words.push_back(text.substr(0, text.find_first_of(Blanks)));
		text.remove_prefix(words.back().size());
	}
	return words;
}

std::vector<std::string_view> SplitAtCommas(std::string_view text)
{
	std::vector<std::string_view> parts;
	// Blank text is an empty list, not a list with one empty part.
	if (TrimBlanks(text).empty()) return parts;
	for (size_t comma = text.find(','); comma != text.npos; comma = text.find(','))
	{
		parts.push_back(text.substr(0, comma));
		text.remove_prefix(comma + 1);
	}
	// What follows the last comma is a part even when empty, so "0 0," has two, and the second
	// then fails as a point.
	parts.push_back(text);
	return parts;
}

void ReadNumbers(float* values, int count, const ValueSource& source)
{
	const auto words = Words(source.Text());
	// Checked before anything is written. A bad word further on still leaves the numbers before it
	// changed.
	if (int(words.size()) != count) source.Fail(fmt::format("expected {} numbers, found \"{}\"", count, source.Text()));
	// The values must lie next to each other in memory; callers pass the address of a vector's
	// first component.
	for (int i = 0; i < count; ++i) ReadNumber(values[i], PartSource(words[i], source));
}

void Value<bool>::Read(bool& value, const ValueSource& source)
{
	const std::string_view text = TrimBlanks(source.Text());
	if (text != "true" && text != "false") source.Fail("expected true or false, found \"" + std::string(text) + "\"");
	value = text == "true";
}

// Taken as it stands, with its blanks.
void Value<std::string>::Read(std::string& value, const ValueSource& source) { value = source.Text(); }
void Value<int>::Read(int& value, const ValueSource& source) { ReadNumber(value, source); }
void Value<int64_t>::Read(int64_t& value, const ValueSource& source) { ReadNumber(value, source); }
void Value<uint8_t>::Read(uint8_t& value, const ValueSource& source) { ReadNumber(value, source); }
void Value<uint32_t>::Read(uint32_t& value, const ValueSource& source) { ReadNumber(value, source); }
void Value<float>::Read(float& value, const ValueSource& source) { ReadNumber(value, source); }
void Value<double>::Read(double& value, const ValueSource& source) { ReadNumber(value, source); }
void Value<glm::vec2>::Read(glm::vec2& value, const ValueSource& source) { ReadNumbers(&value.x, 2, source); }
void Value<glm::vec4>::Read(glm::vec4& value, const ValueSource& source) { ReadNumbers(&value.x, 4, source); }

void Value<glm::ivec2>::Read(glm::ivec2& value, const ValueSource& source)
{
	const auto words = Words(source.Text());
	if (words.size() != 2) source.Fail("expected 2 numbers, found \"" + std::string(source.Text()) + "\"");
	for (int i = 0; i < 2; ++i) ReadNumber(value[i], PartSource(words[i], source));
}

void Value<glm::vec3>::Read(glm::vec3& value, const ValueSource& source)
{
	// ReadNumbers won't touch z when only two are given.
	value.z = 0;
	// Any count but 2 is read as 3, so the message for a wrong one asks for 3.
	ReadNumbers(&value.x, Words(source.Text()).size() == 2 ? 2 : 3, source);
}

void Value<glm::quat>::Read(glm::quat& value, const ValueSource& source)
{
	// Read into a local first, so a bad angle leaves the rotation as it was.
	glm::vec3 angles;
	ReadNumbers(&angles.x, 3, source);
	value = RotationFromAngles(angles);
}

std::string Value<bool>::Write(const bool& value) { return value ? "true" : "false"; }
std::string Value<std::string>::Write(const std::string& value) { return value; }
std::string Value<int>::Write(const int& value) { return std::to_string(value); }
std::string Value<int64_t>::Write(const int64_t& value) { return std::to_string(value); }
// to_string takes it as an int, so 65 is written "65" and not as a letter.
std::string Value<uint8_t>::Write(const uint8_t& value) { return std::to_string(value); }
std::string Value<uint32_t>::Write(const uint32_t& value) { return std::to_string(value); }
// The shortest text that reads back as the same number: "0.1", where to_string would give
// "0.100000".
std::string Value<float>::Write(const float& value) { return fmt::format("{}", value); }
std::string Value<double>::Write(const double& value) { return fmt::format("{}", value); }
std::string Value<glm::ivec2>::Write(const glm::ivec2& value) { return WriteNumbers(value); }
std::string Value<glm::vec2>::Write(const glm::vec2& value) { return WriteNumbers(value); }
std::string Value<glm::vec3>::Write(const glm::vec3& value) { return WriteNumbers(value); }
std::string Value<glm::vec4>::Write(const glm::vec4& value) { return WriteNumbers(value); }
// Written as angles, the form that Read expects.
std::string Value<glm::quat>::Write(const glm::quat& value) { return WriteNumbers(AnglesFromRotation(value)); }

namespace
{

SceneObject& ReadObject(const ValueSource& source)
{
	const std::string_view text = source.Text();
	const bool isId = text.starts_with('#');
	SceneObject* found = isId ? source.ObjectWithId(text.substr(1)) : Resources::Load<SceneObject>(text);
	// A hint for a forgotten '#': the text is no template, but an object has it as its id.
	if (!found && !isId && source.ObjectWithId(text)) source.Fail(fmt::format("expected \"#{0}\" for the object with this id, found \"{0}\"", text));
	if (!found) source.Fail(fmt::format("there is no {} \"{}\"", isId ? "object with the id" : "template", text));
	return *found;
}

}

Object* ReadReference(const ValueSource& source, const ReferenceType& type)
{
	const std::string_view text = source.Text();
	if (text.empty() || text == "none") return nullptr; // as it is written
	// Set for assets only. They are found by path alone, so "#id" has no special meaning for them.
	if (type.load)
	{
		if (Object* found = type.load(text)) return found;
		source.Fail(fmt::format("there is no {} \"{}\"", SimpleName(type.type), text));
	}
	SceneObject& object = ReadObject(source);
	if (type.type == typeid(SceneObject)) return &object;
	// The first component that fits wins, and one of a derived class fits too.
	for (Component* component : object.Components()) if (type.fits(*component)) return component;
	source.Fail(fmt::format("\"{}\" is no {}", text, SimpleName(type.type)));
}

// None tells the caller to keep the original: a Ref to something outside the copied objects still
// points there afterwards.
Object* CopyOf(const Object* object, const CopiedObjects& copied)
{
	const auto found = copied.find(object);
	return found == copied.end() ? nullptr : found->second;
}

// Works for vectors of any type, since only `add` knows what `list` is. Child elements go before
// text, which is read only when there are none. "0 0, 10 5" gives two items for points, but four
// words otherwise.
void ReadList(const ValueSource& source, bool isOfPoints, void* list, void (*add)(void* list, const ValueSource& item))
{
	bool hasChildren = false;
	source.ForEachChild([&](std::string_view, const ValueSource& child)
	{
		add(list, child);
		hasChildren = true;
	});
	if (hasChildren) return;
	for (const std::string_view item : isOfPoints ? SplitAtCommas(source.Text()) : Words(source.Text())) add(list, PartSource(item, source));
}

std::string WriteReference(const Object* object)
{
	if (const auto* sceneObject = dynamic_cast<const SceneObject*>(object)) return sceneObject->Path();
	// A component is written as the path of its owner, so the text doesn't tell which component
	// was meant.
	if (const auto* component = dynamic_cast<const Component*>(object)) return component->Owner().Path();
	if (const auto* asset = dynamic_cast<const Asset*>(object)) return asset->Path().empty() ? asset->Name() : asset->Path();
	return object ? SimpleName(typeid(*object)) : "none";
}

void FailWithoutName(const ValueSource& source, const std::type_info& enumeration, const std::string& names)
{
	source.Fail(fmt::format("\"{}\" is no {}; there are {}", source.Text(), SimpleName(enumeration), names));
}

// Fields that the source doesn't name keep the value they had. One given both as attribute and as
// child is read twice, and the child's value stays.
void ReadRecord(void* record, const Class& type, const ValueSource& source)
{
	bool hasFields = false;
	const auto read = [&](std::string_view name, const ValueSource& value)
	{
		const Class::Field* field = type.FindField(name);
		if (!field) value.Fail(type.WithoutField(name));
		field->type->read(field->In(record), value);
		hasFields = true;
	};
	source.ForEachAttribute(read);
	source.ForEachChild(read);
	// Bare text where fields belong is an error; an entirely empty element is a record left as it
	// was.
	if (!hasFields && !TrimBlanks(source.Text()).empty())
		source.Fail(fmt::format("expected an element with the fields of {}, found only \"{}\"", type.name, source.Text()));
}

std::string WriteRecord(const void* record, const Class& type)
{
	std::string text = "{";
	// More than the brace means that a field came before, so two fields give "{a=1 b=2}".
	for (const Class::Field& field : type.fields)
		text += (text.size() > 1 ? " " : "") + std::string(field.name) + "=" + field.type->write(field.In(const_cast<void*>(record)));
	return text + "}";
}

void CopyRecord(void* to, const void* from, const Class& type, const CopiedObjects& copied)
{
	// Each field is copied by its own type's rule, which is how references inside records are
	// turned to the copied objects. What the class doesn't list is not copied.
	for (const Class::Field& field : type.fields) field.type->copy(field.In(to), field.In(const_cast<void*>(from)), copied);
}

}
