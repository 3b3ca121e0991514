#include "SceneFile.h"
#include "Class.h"
#include "Component.h"
#include "Layers.h"
#include "Lifecycle.h"
#include "Resources.h"
#include <fmt/format.h>
#include <pugixml.hpp>

namespace Engine
{

namespace
{

using Element = pugi::xml_node;

// One file while it is read. First all objects and components are made, then their fields are set, so that references
// may point forwards.
class SceneReader
{
public:
	explicit SceneReader(const std::filesystem::path& file) : m_File(file), m_Text(AssetFiles::Read(file))
	{
		const auto result = m_Document.load_buffer(m_Text.data(), m_Text.size());
		if (!result) Fail(result.offset, result.description());
		for (const std::string_view name : Words(Root().attribute("uses").value())) m_Namespaces.emplace_back(name);
	}

	Element Root() const { return m_Document.document_element(); }
	void ExpectRoot(std::string_view name) const
	{
		if (Root().name() != name) Fail(Root(), fmt::format("expected <{}>, found <{}>", name, Root().name()));
	}

	SceneObject* ReadObject(Element element, SceneObject* parent);
	void SetFields();
	void SetRecord(Element element, Object& object, const Class& type) const;
	const Class& FindClass(Element element) const;
	SceneObject* ObjectWithId(std::string_view id) const;
	std::string Where(ptrdiff_t offset) const;

	[[noreturn]] void Fail(Element element, const std::string& what) const { Fail(element.offset_debug(), what); }
	[[noreturn]] void Fail(ptrdiff_t offset, const std::string& what) const { throw std::runtime_error(Where(offset) + what); }

private:
	void SetAttributes(Element element, SceneObject& object);
	void ReadContents(Element element, SceneObject& object);
	SceneObject* CopyTemplate(Element element, SceneObject* parent) const;

	const std::filesystem::path m_File;
	const std::string m_Text;
	pugi::xml_document m_Document;
	std::vector<std::string> m_Namespaces;
	std::map<std::string, SceneObject*, std::less<>> m_Ids;
	std::vector<std::pair<Element, Component*>> m_Components; // whose fields are still to be set
};

class AttributeSource : public ValueSource
{
public:
	AttributeSource(std::string_view text, Element element, const SceneReader& reader) : m_Value(text), m_Element(element), m_Reader(reader) {}

	std::string_view Text() const override { return m_Value; }
	SceneObject* ObjectWithId(std::string_view id) const override { return m_Reader.ObjectWithId(id); }
	std::string Where() const override { return m_Reader.Where(m_Element.offset_debug()); }

protected:
	std::string_view m_Value;
	Element m_Element;
	const SceneReader& m_Reader;
};

class ElementSource : public AttributeSource
{
public:
	ElementSource(Element element, const SceneReader& reader) : AttributeSource(element.text().get(), element, reader) {}

	void ForEachAttribute(const Visitor& visit) const override
	{
		for (const auto attribute : m_Element.attributes()) visit(attribute.name(), AttributeSource(attribute.value(), m_Element, m_Reader));
	}

	void ForEachChild(const Visitor& visit) const override
	{
		for (const Element child : m_Element.children()) if (child.type() == pugi::node_element) visit(child.name(), ElementSource(child, m_Reader));
	}
};

const Class& SceneReader::FindClass(Element element) const
{
	const Class* found = nullptr;
	try { found = Class::Find(element.name(), m_Namespaces); }
	catch (const std::invalid_argument& error) { Fail(element, error.what()); }
	if (!found || !found->make) Fail(element, fmt::format("there is no class {}", element.name()));
	return *found;
}

SceneObject* SceneReader::ObjectWithId(std::string_view id) const
{
	const auto found = m_Ids.find(id);
	return found == m_Ids.end() ? nullptr : found->second;
}

std::string SceneReader::Where(ptrdiff_t offset) const
{
	const auto end = m_Text.begin() + std::clamp<ptrdiff_t>(offset, 0, m_Text.size());
	return fmt::format("{}:{}: ", m_File.string(), 1 + std::count(m_Text.begin(), end, '\n'));
}

SceneObject* SceneReader::ReadObject(Element element, SceneObject* parent)
{
	const std::string_view kind = element.name();
	SceneObject* object = nullptr;
	if (kind == "object") object = Lifecycle::NewAsleep(parent);
	else if (kind == "copy") object = CopyTemplate(element, parent);
	else Fail(element, fmt::format("expected <object> or <copy>, found <{}>", kind));
	if (!parent) Lifecycle::Place(*object, nullptr, Keep::Local); // the scene owns it, even if a mistake follows
	SetAttributes(element, *object);
	ReadContents(element, *object);
	return object;
}

SceneObject* SceneReader::CopyTemplate(Element element, SceneObject* parent) const
{
	const char* path = element.attribute("of").value();
	const SceneObject* original = Resources::Load<SceneObject>(path);
	if (!original) Fail(element, fmt::format("there is no template \"{}\"", path));
	return Lifecycle::CopyAsleep(*original, parent);
}

void SceneReader::SetAttributes(Element element, SceneObject& object)
{
	for (const auto attribute : element.attributes())
	{
		const std::string_view name = attribute.name();
		const AttributeSource source(attribute.value(), element, *this);
		const auto read = [&]<class T>(T value) { Value<T>::Read(value, source); return value; };

		if (name == "name") object.SetName(attribute.value());
		else if (name == "position") object.SetLocalPosition(read(object.LocalPosition()));
		else if (name == "angles") object.SetLocalAngles(read(glm::vec3()));
		else if (name == "turn") object.SetLocalAngles({0, 0, read(0.f)});
		else if (name == "scale") object.SetLocalScale(Words(source.Text()).size() == 1 ? glm::vec3(read(0.f)) : read(glm::vec3()));
		else if (name == "active") object.SetActive(read(true));
		else if (name == "tag") object.SetTag(attribute.value());
		else if (name == "order") object.SetSiblingIndex(read(0));
		else if (name == "layer")
		{
			if (Layers::Number(attribute.value()) < 0) Fail(element, fmt::format("there is no layer \"{}\"", attribute.value()));
			object.SetLayerOfAll(Layers::Number(attribute.value()));
		}
		else if (name == "id")
		{
			if (!m_Ids.emplace(attribute.value(), &object).second) Fail(element, fmt::format("the id \"{}\" stands twice", attribute.value()));
			if (!element.attribute("name") && element.name() == std::string_view("object")) object.SetName(attribute.value());
		}
		else if (name != "of" && name != "path") Fail(element, fmt::format("an object has no \"{}\"", name));
	}
}

void SceneReader::ReadContents(Element element, SceneObject& object)
{
	std::vector<Component*> present = object.Components(); // of the template, or needed by others: to be changed, each once
	for (const Element child : element.children())
	{
		const std::string_view kind = child.name();
		if (child.type() != pugi::node_element) continue;
		if (kind == "object" || kind == "copy")
		{
			ReadObject(child, &object);
			continue;
		}
		if (kind == "in")
		{
			SceneObject* inner = object.Find(child.attribute("path").value());
			if (!inner) Fail(child, fmt::format("{} has no object \"{}\" below it", object.Name(), child.attribute("path").value()));
			SetAttributes(child, *inner);
			ReadContents(child, *inner);
			continue;
		}
		const Class& type = FindClass(child);
		const auto found = std::find_if(present.begin(), present.end(), [&](Component* each) { return &Class::Of(*each) == &type; });
		Component* component = nullptr;
		if (found != present.end())
		{
			component = *found;
			present.erase(found);
		}
		else
		{
			auto made = type.make();
			component = dynamic_cast<Component*>(made.get());
			if (!component) Fail(child, fmt::format("{} is no component", type.name));
			made.release();
			const size_t before = object.Components().size();
			Lifecycle::AddAsleep(object, component);
			present.insert(present.end(), object.Components().begin() + before, std::prev(object.Components().end()));
		}
		m_Components.emplace_back(child, component);
	}
}

void SceneReader::SetFields()
{
	for (const auto& [element, component] : m_Components) SetRecord(element, *component, Class::Of(*component));
}

void SceneReader::SetRecord(Element element, Object& object, const Class& type) const
{
	void* self = type.self(object);
	const auto read = [&](std::string_view name, const ValueSource& value)
	{
		const Class::Field* field = type.FindField(name);
		auto* component = dynamic_cast<Component*>(&object);
		if (field) field->type->read(field->in(self), value);
		else if (component && name == "enabled") component->SetEnabled(value.Text() != "false");
		else if (name != "uses") value.Fail(fmt::format("{} has no field {}", type.name, name));
	};
	const ElementSource source(element, *this);
	source.ForEachAttribute(read);
	source.ForEachChild(read);
}

}

void ReadScene(const std::filesystem::path& file)
{
	SceneReader reader(file);
	reader.ExpectRoot("scene");
	for (const Element child : reader.Root().children())
		if (child.type() == pugi::node_element) reader.ReadObject(child, nullptr);
	reader.SetFields();
}

SceneObject* ReadTemplate(const std::filesystem::path& file)
{
	SceneReader reader(file);
	reader.ExpectRoot("template");
	SceneObject* object = nullptr;
	for (const Element child : reader.Root().children())
	{
		if (child.type() != pugi::node_element) continue;
		if (object) reader.Fail(child, "a template is one object; put the others below it");
		object = reader.ReadObject(child, nullptr);
	}
	if (!object) reader.Fail(reader.Root(), "the template is empty");
	reader.SetFields();
	return object;
}

std::unique_ptr<DataAsset> ReadDataAsset(const std::filesystem::path& file)
{
	SceneReader reader(file);
	const Class& type = reader.FindClass(reader.Root());
	auto made = type.make();
	auto* asset = dynamic_cast<DataAsset*>(made.get());
	if (!asset) reader.Fail(reader.Root(), type.name + " is no data asset");
	reader.SetRecord(reader.Root(), *asset, type);
	made.release();
	return std::unique_ptr<DataAsset>(asset);
}

void ReadXml(const std::filesystem::path& file, std::string_view rootName, const std::function<void(const ValueSource& root)>& read)
{
	const SceneReader reader(file);
	reader.ExpectRoot(rootName);
	read(ElementSource(reader.Root(), reader));
}

}
