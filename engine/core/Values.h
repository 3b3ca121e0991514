#pragma once
#include "EnumNames.h"
#include "Object.h"
#include "TypeName.h"
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>
#include <map>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

// How the values of fields are read from content files, written as text and copied. Numbers, texts, vectors, turns,
// references, enumerations, records with FIELDS, and lists, optionals and dictionaries of these are known. A type of
// your own joins them beside its declaration:
//
//     template <> struct Engine::Value<Color> : PlainValue<Color>
//     {
//         static void Read(Color& value, const ValueSource& source);     // source.Text() is "#F9B700"
//         static std::string Write(const Color& value);
//     };
namespace Engine
{

class Asset;
class Class;
class Component;
class SceneObject;

// What stands in the file for one value: an attribute's text, or an element with attributes and children.
class ValueSource
{
public:
	using Visitor = std::function<void(std::string_view name, const ValueSource&)>;

	virtual ~ValueSource();
	virtual std::string_view Text() const = 0;                        // of an element: the text in it
	virtual void ForEachAttribute(const Visitor&) const {}
	virtual void ForEachChild(const Visitor&) const {}
	virtual SceneObject* ObjectWithId(std::string_view id) const = 0; // none when there is none
	virtual std::string Where() const { return {}; }                  // "scenes/dozevorez.xml:12: "

	[[noreturn]] void Fail(const std::string& what) const;
};

// A text by itself, perhaps with its place for what is wrong with it.
class TextSource : public ValueSource
{
public:
	explicit TextSource(std::string_view text, std::string_view where = {}) : m_Text(text), m_Where(where) {}
	std::string_view Text() const override { return m_Text; }
	SceneObject* ObjectWithId(std::string_view) const override { return nullptr; }
	std::string Where() const override { return std::string(m_Where); }

private:
	std::string_view m_Text, m_Where;
};

// Part of another source's text.
class PartSource : public ValueSource
{
public:
	PartSource(std::string_view part, const ValueSource& whole) : m_Part(part), m_Whole(whole) {}
	std::string_view Text() const override { return m_Part; }
	SceneObject* ObjectWithId(std::string_view id) const override { return m_Whole.ObjectWithId(id); }
	std::string Where() const override { return m_Whole.Where(); }

private:
	std::string_view m_Part;
	const ValueSource& m_Whole;
};

// Which copy stands for which original, while an object is copied with all below it.
using CopiedObjects = std::unordered_map<const Object*, Object*>;

// One C++ type, seen from the outside.
struct ValueType
{
	void (*read)(void* value, const ValueSource& source);
	std::string (*write)(const void* value);
	void (*copy)(void* to, const void* from, const CopiedObjects& copied);
};

template <class T> struct PlainValue
{
	static constexpr bool IsKnown = true;
	static void Copy(T& to, const T& from, const CopiedObjects&) { to = from; }
};

template <class T> struct Value; // enumerations and records; all others are specialised

template <class T> inline constexpr ValueType ValueTypeOf{
	[](void* value, const ValueSource& source) { Value<T>::Read(*static_cast<T*>(value), source); },
	[](const void* value) { return Value<T>::Write(*static_cast<const T*>(value)); },
	[](void* to, const void* from, const CopiedObjects& copied) { Value<T>::Copy(*static_cast<T*>(to), *static_cast<const T*>(from), copied); },
};

// Numbers with blanks between, exactly as many as wanted; and the pieces of a text between its blanks.
void ReadNumbers(float* values, int count, const ValueSource& source);
std::vector<std::string_view> Words(std::string_view text);
std::vector<std::string_view> SplitAtCommas(std::string_view text); // of an empty text nothing

}

#include "ValueTypes.h"
