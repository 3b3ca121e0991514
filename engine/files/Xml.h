#pragma once
#include "Namespace.h"
#include <filesystem>
#include <iterator>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace pugi { struct xml_node_struct; }

namespace Engine
{

class XmlDocument;

// The message begins with file and line: "scenes/menu.xml:12: expected ...".
class XmlError : public std::runtime_error
{
public:
	using std::runtime_error::runtime_error;
};

// One element of a document that is read. It is a light handle, good as long as the document lives.
//
//     const XmlDocument flow = XmlDocument::FromFile(file);
//     for (const XmlElement view : flow.Root().Children("view"))
//         if (!view.Has("key")) view.Fail("a view needs a key");
class XmlElement
{
public:
	class Range;

	std::string_view Name() const;
	std::string Text() const; // directly in it, as it stands

	bool Has(std::string_view attribute) const;
	std::optional<std::string_view> Find(std::string_view attribute) const;
	std::string_view operator[](std::string_view attribute) const;
	std::vector<std::pair<std::string_view, std::string_view>> Attributes() const;

	Range Children() const;                       // elements only, in their order
	Range Children(std::string_view name) const;
	std::optional<XmlElement> Child(std::string_view name) const; // the first one
	std::optional<XmlElement> Parent() const;

	int Line() const;
	std::string Where() const; // "scenes/menu.xml:12: "
	[[noreturn]] void Fail(const std::string& what) const;

	bool operator==(const XmlElement&) const = default;

private:
	friend class XmlDocument;
	XmlElement(pugi::xml_node_struct* node, const XmlDocument& document) : m_Node(node), m_Document(&document) {}

	pugi::xml_node_struct* m_Node;
	const XmlDocument* m_Document;
};

class XmlElement::Range
{
public:
	class Iterator
	{
	public:
		using value_type = XmlElement;
		using difference_type = ptrdiff_t;

		Iterator();
		XmlElement operator*() const;
		Iterator& operator++();
		Iterator operator++(int);
		bool operator==(const Iterator& other) const;

	private:
		friend class XmlElement;
		std::optional<XmlElement> m_Element;
		std::string m_Name; // empty for all
	};

	Iterator begin() const;
	Iterator end() const;

private:
	friend class XmlElement;
	Iterator m_Begin;
};

// A whole document, read at once. What is no well-formed XML in Unicode, has an attribute twice or elements nested too
// deeply is an error and never a crash. Entities of the document's own are not understood.
class XmlDocument
{
public:
	explicit XmlDocument(std::string text, std::string name = "document"); // throws XmlError
	static XmlDocument FromFile(const std::filesystem::path& file);        // throws FileError too
	XmlDocument(XmlDocument&&) = delete; // elements point to it
	~XmlDocument();

	XmlElement Root() const;
	const std::string& Name() const { return m_Name; }

private:
	friend class XmlElement;
	struct Content;
	int LineAt(ptrdiff_t offset) const;
	void Check() const;

	const std::string m_Name;
	std::unique_ptr<Content> m_Content;
};

}
