/*
 * Writes every scene as an indented tree: an object's line, its components with their fields, then
 * its children in the same way. Fields go through the same write function as in the script's
 * checks, so a value can be copied from here into a check.
 */
#include "Dump.h"
#include <engine/core/Class.h>
#include <engine/core/Scenes.h>
#include <fmt/format.h>

namespace Engine
{

namespace
{

void Dump(const SceneObject& object, int depth, std::string& text)
{
	const std::string indent(size_t(depth) * 2, ' ');
	text += fmt::format("{}{}{} at {}", indent, object.Name(), object.IsActive() ? "" : " (hidden)", Value<glm::vec3>::Write(object.LocalPosition()));
	// Compared exactly, so the slightest turn is written, and so is (-1, 0, 0, 0), though it turns
	// nothing.
	if (object.LocalRotation() != glm::quat(1, 0, 0, 0)) text += " angles " + Value<glm::vec3>::Write(object.LocalAngles());
	if (object.LocalScale() != glm::vec3(1)) text += " scale " + Value<glm::vec3>::Write(object.LocalScale());
	text += "\n";
	for (Component* component : object.Components())
	{
		text += fmt::format("{}  <{}", indent, SimpleName(typeid(*component)));
		// A component without a Class still gets its line, only without fields.
		if (const Class* type = Class::FindOf(*component))
			for (const Class::Field& field : type->fields) text += fmt::format(" {}=\"{}\"", field.name, field.type->write(field.In(type->Self(*component))));
		text += component->IsEnabled() ? ">\n" : " enabled=\"false\">\n";
	}
	for (const SceneObject* child : object.Children()) Dump(*child, depth + 1, text);
}

}

std::string DumpScenes()
{
	std::string text;
	for (const Scene* scene : Scenes::All())
	{
		text += "scene " + scene->Name() + "\n";
		// Depth 1 sets the roots two spaces in, below their scene's line.
		for (const SceneObject* root : scene->Roots()) Dump(*root, 1, text);
	}
	return text;
}

}
