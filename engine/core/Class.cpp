/*
 * Builds the index of registered classes and answers look-ups by name, by full name and by an
 * object's real type. Each Registration links itself into a list as it is constructed; the first
 * look-up walks that list, calls describe on its entries and keeps the result for good. A
 * description is put together from its bases' fields and methods, shifted to where each base lies,
 * and then the class's own. That lets CallByName reach a listed method from nothing but an Object
 * and two texts.
 */
#include "Class.h"
#include "Log.h"
#include <typeindex>
#include <unordered_map>

namespace Engine
{

namespace
{

// Set at compile time, so registrations in other files find it ready whatever order their statics
// are built in.
constinit const Registration* s_First = nullptr;

struct Names
{
	std::vector<const Class*> all;
	std::unordered_multimap<std::string_view, const Class*> byFullName, byName; // those of a name disturb only who asks for it
	std::unordered_map<std::type_index, const Class*> byType;
};

Names Collect()
{
	Names names;
	for (const Registration* each = s_First; each; each = each->next) names.all.push_back(&each->describe());
	std::sort(names.all.begin(), names.all.end(), [](const Class* a, const Class* b) { return a->fullName < b->fullName; });
	for (const Class* each : names.all)
	{
		names.byFullName.emplace(each->fullName, each);
		names.byName.emplace(each->name, each);
		names.byType.emplace(each->type, each);
	}
	return names;
}

const Names& AllNames()
{
	// Collected once: a Registration made after the first look-up is not in here.
	static const Names s_Names = Collect();
	return s_Names;
}

const Class* TheOnly(const std::string& fullName)
{
	const auto [first, last] = AllNames().byFullName.equal_range(fullName);
	if (first == last) return nullptr;
	if (std::next(first) != last) throw std::invalid_argument("two classes are registered as " + fullName);
	return first->second;
}

}

Registration::Registration(const Class& (*describe)()) : describe(describe), next(std::exchange(s_First, this)) {}

Class::Class(std::type_index type, void (*describe)(Class&)) : name(SimpleName(type)), type(type), fullName(FullName(type)) { describe(*this); }

Class::~Class() = default;

void Class::AddBase(const Class& base, ptrdiff_t place)
{
	bases.push_back(&base);
	for (Field field : base.fields)
	{
		// A base that begins 16 bytes in and has a field at 8 gives this class a field at 24.
		field.place += place;
		fields.push_back(field);
	}
	for (Method method : base.methods)
	{
		method.place += place;
		methods.push_back(method);
	}
}

const Class::Field* Class::FindField(std::string_view name) const
{
	for (const Field& field : fields) if (field.name == name) return &field;
	return nullptr;
}

std::string Class::WithoutField(std::string_view missing) const
{
	std::string text = name + " has no field " + std::string(missing) + (fields.empty() ? "; there is none in its FIELDS()" : "; it has ");
	for (const Field& field : fields) text.append(&field == fields.data() ? "" : ", ").append(field.name);
	return text;
}

// The youngest of a name: a derived class may list its own version.
const Class::Method* Class::FindMethod(std::string_view name) const
{
	for (auto method = methods.rbegin(); method != methods.rend(); ++method) if (method->name == name) return &*method;
	return nullptr;
}

bool Class::Is(const Class& other) const
{
	return this == &other || std::any_of(bases.begin(), bases.end(), [&](const Class* base) { return base->Is(other); });
}

const Class* Class::FindOf(const Object& object)
{
	const auto found = AllNames().byType.find(typeid(object));
	return found == AllNames().byType.end() ? nullptr : found->second;
}

const Class& Class::Of(const Object& object)
{
	const Class* found = FindOf(object);
	if (!found) throw std::logic_error(FullName(typeid(object)) + " is not registered: its .cpp needs REGISTER");
	return *found;
}

const std::vector<const Class*>& Class::All() { return AllNames().all; }

const Class* Class::Find(std::string_view name, const std::vector<std::string>& namespaces)
{
	// The namespaces are tried in their order and the first hit wins. With "A" and "B" given,
	// "Lamp" is looked up as "A.Lamp", then "B.Lamp", then as a full name; only then by its simple
	// name, which must be unique.
	for (const std::string& each : namespaces) if (const Class* found = TheOnly(each + "." + std::string(name))) return found;
	if (const Class* found = TheOnly(std::string(name))) return found;

	const auto [first, last] = AllNames().byName.equal_range(name);
	if (first == last) return nullptr;
	if (std::next(first) == last) return first->second;
	throw std::invalid_argument("there are several classes " + std::string(name) + ": " + first->second->fullName + ", "
		+ std::next(first)->second->fullName);
}

void AddField(std::vector<Class::Field>& fields, const Class::Field& field) { fields.push_back(field); }
Class::Method& AddMethod(std::vector<Class::Method>& methods, const Class::Method& method) { return methods.emplace_back(method); }

bool CallByName(Object& object, std::string_view method, std::string_view argument)
{
	const Class& type = Class::Of(object);
	const Class::Method* found = type.FindMethod(method);
	// A method that exists but has no form for text, say one with two arguments, counts as not
	// found, so Calls::Call::Run goes on to the next component.
	if (!found || !found->call) return false;
	found->call(found->Self(type.Self(object)), TextSource(argument));
	return true;
}

}
