/*
 * Turns XML into objects, components and data assets in two passes. A reader holds one document
 * for the length of one call: the first pass walks the elements from the outside in, makes objects
 * and components asleep, notes ids and remembers which element belongs to which component;
 * SetFields then goes through that list and fills the fields. Values reach the fields through
 * sources, small views of an attribute or element that ask the reader back for ids and rows.
 * SetFields therefore has to come after the last object, and an id is known only within its own
 * file.
 */
#include "SceneFile.h"
#include "Class.h"
#include "Component.h"
#include "DidYouMean.h"
#include "Layers.h"
#include "Lifecycle.h"
#include "Resources.h"
#include <engine/files/Xml.h>
#include <fmt/format.h>

namespace Engine
{

namespace
{

// One file while it is read. First all objects and components are made, then their fields are set, so that references
// may point forwards.
class SceneReader
{
public:
	explicit SceneReader(const std::filesystem::path& file) : m_Document(AssetFiles::Read(file), file.string())
	{
		for (const std::string_view name : Words(Root()["uses"])) m_Namespaces.emplace_back(name);
	}

	XmlElement Root() const { return m_Document.Root(); }
	void ExpectRoot(std::string_view name) const
	{
		if (Root().Name() != name) Root().Fail(fmt::format("expected <{}>, found <{}>", name, Root().Name()));
	}

	void ReadObjects(XmlElement element, SceneObject* parent);
	SceneObject* ReadObject(XmlElement element, SceneObject* parent, int number = 0); // 0: it is no row
	void SetFields();
	void SetRecord(XmlElement element, Object& object, const Class& type) const;
	const Class& FindClass(XmlElement element) const;
	SceneObject* ObjectWithId(std::string_view id) const;
	std::string WithRows(XmlElement element, std::string_view text) const; // "#ray*" as "#ray1 #ray2 #ray3"

private:
	void SetAttributes(XmlElement element, SceneObject& object, int number = 0);
	void ReadContents(XmlElement element, SceneObject& object);
	SceneObject* CopyTemplate(XmlElement element, SceneObject* parent) const;

	const XmlDocument m_Document;
	std::vector<std::string> m_Namespaces;
	// Only SetAttributes fills this, so objects inside a copied template are not found here unless
	// an "in" element gives them an id.
	std::map<std::string, SceneObject*, std::less<>> m_Ids;
	std::vector<std::pair<XmlElement, Component*>> m_Components; // whose fields are still to be set
};

class AttributeSource : public ValueSource
{
public:
	AttributeSource(std::string_view text, XmlElement element, const SceneReader& reader) : m_Value(text), m_Element(element), m_Reader(reader)
	{
		// The view then points into m_WithRows of this very source; a copy would still look into
		// the string of the first one, so sources are passed by reference.
		if (text.starts_with('#') && text.find('*') != text.npos) m_Value = m_WithRows = reader.WithRows(element, text);
	}

	std::string_view Text() const override { return m_Value; }
	SceneObject* ObjectWithId(std::string_view id) const override { return m_Reader.ObjectWithId(id); }
	std::string Where() const override { return m_Element.Where(); }

protected:
	std::string_view m_Value;
	std::string m_WithRows;
	XmlElement m_Element;
	const SceneReader& m_Reader;
};

class ElementSource : public AttributeSource
{
public:
	// The base gets an empty text, so no rows are written out: "#ray*" works in attributes, while
	// the text of an element is passed on as it stands.
	ElementSource(XmlElement element, const SceneReader& reader) : AttributeSource({}, element, reader), m_Text(element.Text()) {}

	std::string_view Text() const override { return m_Text; }

	void ForEachAttribute(const Visitor& visit) const override
	{
		// Each source lives only while it is visited, so the visitor has to take what it needs
		// before it returns.
		for (const auto& [name, value] : m_Element.Attributes()) visit(name, AttributeSource(value, m_Element, m_Reader));
	}

	void ForEachChild(const Visitor& visit) const override
	{
		for (const XmlElement child : m_Element.Children()) visit(child.Name(), ElementSource(child, m_Reader));
	}

private:
	const std::string m_Text;
};

const Class& SceneReader::FindClass(XmlElement element) const
{
	const Class* found = nullptr;
	// What Find throws knows nothing of the file; Fail raises it again with the place of the
	// element.
	try { found = Class::Find(element.Name(), m_Namespaces); }
	catch (const std::invalid_argument& error) { element.Fail(error.what()); }
	if (!found)
	{
		std::vector<std::string> names;
		for (const Class* each : Class::All()) names.push_back(each->name);
		element.Fail(fmt::format("there is no class {0}{1}; if that is its name, its .cpp lacks REGISTER({0}) or its folder a CMakeLists.txt",
			element.Name(), DidYouMean(element.Name(), names)));
	}
	// ReadContents and ReadDataAsset call make without asking again, so a class that has none must
	// stop here.
	if (!found->make) element.Fail(fmt::format("{} is abstract", element.Name()));
	return *found;
}

SceneObject* SceneReader::ObjectWithId(std::string_view id) const
{
	const auto found = m_Ids.find(id);
	return found == m_Ids.end() ? nullptr : found->second;
}

std::string SceneReader::WithRows(XmlElement element, std::string_view text) const
{
	std::string references;
	for (const std::string_view word : Words(text))
	{
		if (!word.ends_with('*'))
		{
			references.append(word) += ' ';
			continue;
		}
		// "#ray*" has 5 characters; the 3 after the first give "ray".
		const std::string id(word.substr(1, word.size() - 2));
		if (!ObjectWithId(id + "1")) element.Fail(fmt::format("there is no row \"{}\"", id));
		// Counts up to the first number that is missing: with ray1, ray2 and ray4 the list ends
		// after ray2. Ids read later than this call are not seen, which is no matter for fields,
		// as they are set last.
		for (int number = 1; ObjectWithId(id + std::to_string(number)); ++number) references += fmt::format("#{}{} ", id, number);
	}
	return references;
}

void SceneReader::ReadObjects(XmlElement element, SceneObject* parent)
{
	int count = 0;
	// A count of 0 or less makes nothing. A count of 1 still gives a numbered "Ray1", while an
	// element without count is read as number 0 and keeps its plain name.
	if (element.Has("count")) Value<int>::Read(count, AttributeSource(element["count"], element, *this));
	else ReadObject(element, parent);
	for (int number = 1; number <= count; ++number) ReadObject(element, parent, number);
}

SceneObject* SceneReader::ReadObject(XmlElement element, SceneObject* parent, int number)
{
	const std::string_view kind = element.Name();
	SceneObject* object = nullptr;
	if (kind == "object") object = Lifecycle::NewAsleep(parent);
	else if (kind == "copy") object = CopyTemplate(element, parent);
	else element.Fail(fmt::format("expected <object> or <copy>, found <{}>", kind));
	if (!parent) Lifecycle::Place(*object, nullptr, Keep::Local); // the scene owns it, even if a mistake follows
	// Attributes come before contents: a layer is set for everything below, and would otherwise
	// overwrite the layers that the children name themselves.
	SetAttributes(element, *object, number);
	ReadContents(element, *object);
	return object;
}

SceneObject* SceneReader::CopyTemplate(XmlElement element, SceneObject* parent) const
{
	const std::string_view path = element["of"];
	const SceneObject* original = Resources::Load<SceneObject>(path);
	if (!original) element.Fail(fmt::format("there is no template \"{}\"; \"Prefabs/UI/PillL\" is assets/templates/UI/PillL.xml", path));
	return Lifecycle::CopyAsleep(*original, parent);
}

void SceneReader::SetAttributes(XmlElement element, SceneObject& object, int number)
{
	// Only name and id get the number: row 3 of the id "ray" is "ray3", while tag and layer are
	// the same in all rows.
	const std::string suffix = number ? std::to_string(number) : "";
	// Gathered in the loop and applied after it, so that step may be written before or after
	// position.
	glm::vec3 step{0};
	float stepTurn = 0;
	for (const auto& [name, text] : element.Attributes())
	{
		const AttributeSource source(text, element, *this);
		const auto read = [&]<class T>(T value) { Value<T>::Read(value, source); return value; };
		const std::string numbered = std::string(text) + suffix;

		if (name == "name") object.SetName(numbered);
		else if (name == "step") step = read(step);
		else if (name == "stepTurn") stepTurn = read(stepTurn);
		else if (name == "position") object.SetLocalPosition(read(object.LocalPosition()));
		else if (name == "angles") object.SetLocalAngles(read(glm::vec3()));
		else if (name == "turn") object.SetLocalAngles({0, 0, read(0.f)});
		else if (name == "scale") object.SetLocalScale(Words(source.Text()).size() == 1 ? glm::vec3(read(0.f)) : read(glm::vec3()));
		else if (name == "active") object.SetActive(read(true));
		else if (name == "tag") object.SetTag(std::string(text));
		else if (name == "order") object.SetSiblingIndex(read(0));
		else if (name == "layer")
		{
			if (Layers::Number(text) < 0) element.Fail(fmt::format("there is no layer \"{}\"", text));
			object.SetLayerOfAll(Layers::Number(text));
		}
		else if (name == "id")
		{
			// A second object with the same id would leave references to the first one only, so it
			// is an error.
			if (!m_Ids.emplace(numbered, &object).second) element.Fail(fmt::format("the id \"{}\" stands twice", numbered));
			// An id also names a new object, unless it has a name of its own; asking for the
			// attribute makes this independent of their order. Copies and objects reached by "in"
			// keep their names.
			if (!element.Has("name") && element.Name() == "object") object.SetName(numbered);
		}
		else if (name != "of" && name != "path" && name != "count")
			element.Fail(fmt::format("an object has no \"{}\", but name, id, active, position, angles, turn, scale, order, layer, tag, count, step and stepTurn", name));
	}
	// Row 1 stands where its attributes put it. Row 3 with step="94 0" is moved by 2 * 94 = 188,
	// and with stepTurn="45" turned by 90 degrees. That turn is multiplied from the left, so it
	// goes around the z axis of the parent, on top of the object's own rotation.
	if (number < 2) return;
	object.SetLocalPosition(object.LocalPosition() + step * float(number - 1));
	object.SetLocalRotation(RotationFromAngles({0, 0, stepTurn * float(number - 1)}) * object.LocalRotation());
}

// A template's button becomes a button that can do more, with all that the template says about it.
void TakePlace(Component& better, Component& plainer)
{
	const Class& type = Class::Of(better);
	// The answer of FindField is used unchecked: ReadContents calls this only when the better
	// class is derived from the plainer one and so has its fields.
	for (const Class::Field& field : Class::Of(plainer).fields)
		field.type->copy(type.FindField(field.name)->In(type.Self(better)), field.In(Class::Of(plainer).Self(plainer)), {});
	better.SetEnabled(static_cast<const Component&>(plainer).IsEnabled());
	DestroyNow(&plainer);
}

void SceneReader::ReadContents(XmlElement element, SceneObject& object)
{
	std::vector<Component*> present = object.Components(); // of the template, or needed by others: to be changed, each once
	for (const XmlElement child : element.Children())
	{
		const std::string_view kind = child.Name();
		if (kind == "object" || kind == "copy")
		{
			ReadObjects(child, &object);
			continue;
		}
		if (kind == "in")
		{
			SceneObject* inner = object.Find(child["path"]);
			if (!inner) child.Fail(fmt::format("{} has no object \"{}\" below it", object.Name(), child["path"]));
			// The inner object is changed where it stands, as number 0; an id given here makes it
			// known to the references of this file.
			SetAttributes(child, *inner);
			ReadContents(child, *inner);
			continue;
		}
		const Class& type = FindClass(child);
		// Only the very same class counts. What is found leaves the list, so of two elements of
		// one class, on a template that has one such component, the first changes it and the
		// second adds another.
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
			if (!component) child.Fail(fmt::format("{} is no component", type.name));
			// Until here the pointer frees the component if Fail throws; from now on the object is
			// to own it.
			made.release();
			const size_t before = object.Components().size();
			Lifecycle::AddAsleep(object, component);
			// Adding a component may add others that it needs, and these stand before it at the
			// end of the list. They become present too, so that a later element of their class
			// changes them instead of adding a second one.
			present.insert(present.end(), object.Components().begin() + before, std::prev(object.Components().end()));
			// A component whose class is a base of the new one gives up its place. This happens
			// before SetFields, so what the file says wins over what is taken from the template.
			const auto plainer = std::find_if(present.begin(), present.end(), [&](Component* each) { return type.Is(Class::Of(*each)); });
			if (plainer != present.end())
			{
				TakePlace(*component, **plainer);
				present.erase(plainer);
			}
		}
		m_Components.emplace_back(child, component);
	}
}

void SceneReader::SetFields()
{
	for (const auto& [element, component] : m_Components) SetRecord(element, *component, Class::Of(*component));
}

void SceneReader::SetRecord(XmlElement element, Object& object, const Class& type) const
{
	void* self = type.Self(object);
	const auto read = [&](std::string_view name, const ValueSource& value)
	{
		// A field of the class goes before the built-in "enabled", for which any text but "false"
		// means true. "uses" is passed over because the root of a data asset is read as a record
		// and may carry it for the reader.
		if (const Class::Field* field = type.FindField(name)) field->type->read(field->In(self), value);
		else if (auto* component = dynamic_cast<Component*>(&object); component && name == "enabled") component->SetEnabled(value.Text() != "false");
		else if (name != "uses") value.Fail(type.WithoutField(name));
	};
	const ElementSource source(element, *this);
	// A field given both as attribute and as child element is read twice, the child last.
	source.ForEachAttribute(read);
	source.ForEachChild(read);
}

}

void ReadScene(const std::filesystem::path& file)
{
	SceneReader reader(file);
	reader.ExpectRoot("scene");
	for (const XmlElement child : reader.Root().Children()) reader.ReadObjects(child, nullptr);
	// Only now are all ids known, so the first object may refer to the last.
	reader.SetFields();
}

SceneObject* ReadTemplate(const std::filesystem::path& file)
{
	SceneReader reader(file);
	reader.ExpectRoot("template");
	SceneObject* object = nullptr;
	for (const XmlElement child : reader.Root().Children())
	{
		if (object) child.Fail("a template is one object; put the others below it");
		// This is ReadObject and not ReadObjects, since a count could make several objects where
		// one is to be answered.
		object = reader.ReadObject(child, nullptr);
	}
	if (!object) reader.Root().Fail("the template is empty");
	reader.SetFields();
	return object;
}

std::unique_ptr<DataAsset> ReadDataAsset(const std::filesystem::path& file)
{
	SceneReader reader(file);
	const Class& type = reader.FindClass(reader.Root());
	auto made = type.make();
	auto* asset = dynamic_cast<DataAsset*>(made.get());
	if (!asset) reader.Root().Fail(type.name + " is no data asset");
	// No objects have been read, so there are no ids and "#id" finds none. The asset still belongs
	// to made, which frees it if a field fails.
	reader.SetRecord(reader.Root(), *asset, type);
	made.release();
	return std::unique_ptr<DataAsset>(asset);
}

void ReadXml(const std::filesystem::path& file, std::string_view rootName, const std::function<void(const ValueSource& root)>& read)
{
	const SceneReader reader(file);
	reader.ExpectRoot(rootName);
	// The reader ends with this call, and the sources refer to it: the function must not keep
	// them.
	read(ElementSource(reader.Root(), reader));
}

}
