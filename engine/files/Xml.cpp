/*
 * Reads XML with pugixml and hands out light handles to its elements. The constructor does all the
 * checking, so a document that exists has passed it. Handles hold a pugixml node and a pointer to
 * the document, which they need for the name and line in error messages. Names and attribute
 * values are views into the document's memory and end with it. Children and their iterators rest
 * on SkipToElement, which passes over text and other nodes.
 */
#include "Xml.h"
#include "FileAccess.h"
#include "Unicode.h"
#include <algorithm>
#include <fmt/format.h>
#include <pugixml.hpp>
#include <set>

namespace Engine
{

namespace
{

constexpr int MostElementLevels = 200;

// Tests the given node first, so to move on a caller passes the next sibling. An empty name fits
// every element, and the answer is a null node when none is left.
pugi::xml_node SkipToElement(pugi::xml_node node, std::string_view name)
{
	while (node && (node.type() != pugi::node_element || (!name.empty() && node.name() != name))) node = node.next_sibling();
	return node;
}

}

// Defined here so that the header needs no pugixml. The line ends are offsets into the decoded
// text, in rising order, as LineAt's search requires.
struct XmlDocument::Content
{
	pugi::xml_document document;
	std::vector<ptrdiff_t> lineEnds;
};

// ---- documents ----

XmlDocument::XmlDocument(std::string text, std::string name) : m_Name(std::move(name)), m_Content(std::make_unique<Content>())
{
	// Decoded before anything is counted, since the offsets pugixml reports refer to this text.
	// The line ends must be there before parsing and Check, which both may need LineAt for a
	// message.
	text = DecodedText(std::move(text));
	for (size_t end = text.find('\n'); end != text.npos; end = text.find('\n', end + 1)) m_Content->lineEnds.push_back(ptrdiff_t(end));
	// pugixml's strings end at a zero, so a zero inside the text can't be allowed.
	if (!IsUtf8(text) || text.find('\0') != text.npos) throw XmlError(m_Name + ": this is no text in Unicode");

	const auto result = m_Content->document.load_buffer(text.data(), text.size(), pugi::parse_default, pugi::encoding_utf8);
	if (!result) throw XmlError(fmt::format("{}:{}: {}", m_Name, LineAt(result.offset), result.description()));
	if (!m_Content->document.document_element()) throw XmlError(m_Name + ": there is no element");
	Check();
}

// Must return the new document directly: moving is deleted, so a named local couldn't be returned.
XmlDocument XmlDocument::FromFile(const std::filesystem::path& file) { return XmlDocument(ReadFile(file), file.string()); }
XmlDocument::~XmlDocument() = default;
XmlElement XmlDocument::Root() const { return {m_Content->document.document_element().internal_object(), *this}; }

int XmlDocument::LineAt(ptrdiff_t offset) const
{
	const auto& ends = m_Content->lineEnds;
	return 1 + int(std::lower_bound(ends.begin(), ends.end(), offset) - ends.begin());
}

// Goes through all elements without calling itself, since nobody knows yet how deep they are nested.
void XmlDocument::Check() const
{
	const pugi::xml_node top = m_Content->document;
	int level = 0;
	for (pugi::xml_node node = top.first_child(); node && node != top;)
	{
		// A new set for each node, as names may repeat between elements but not within one.
		std::set<std::string_view> names;
		for (const auto attribute : node.attributes())
			if (!names.insert(attribute.name()).second)
				XmlElement(node.internal_object(), *this).Fail(fmt::format("{} has {} twice", node.name(), attribute.name()));
		if (node.first_child())
		{
			node = node.first_child();
			// The outermost element is level 0, and text inside an element counts as a level too.
			// Level 200 passes and 201 throws.
			if (++level > MostElementLevels) throw XmlError(fmt::format("{}:{}: elements are nested too deeply", m_Name, LineAt(node.offset_debug())));
			continue;
		}
		// Climbs until there is a sibling to go on with, taking back one level for each step.
		// Arriving at the top ends the walk.
		while (node && node != top && !node.next_sibling())
		{
			node = node.parent();
			--level;
		}
		if (node != top) node = node.next_sibling();
	}
}

// ---- elements ----

std::string_view XmlElement::Name() const { return pugi::xml_node(m_Node).name(); }

// Joins the pieces between child elements and leaves out the children's own text: "a<b>x</b>c"
// gives "ac".
std::string XmlElement::Text() const
{
	std::string text;
	for (const pugi::xml_node child : pugi::xml_node(m_Node).children())
		if (child.type() == pugi::node_pcdata || child.type() == pugi::node_cdata) text += child.value();
	return text;
}

std::optional<std::string_view> XmlElement::Find(std::string_view name) const
{
	for (const auto attribute : pugi::xml_node(m_Node).attributes()) if (attribute.name() == name) return attribute.value();
	return {};
}

// A missing attribute and an empty one look the same here; Has and Find tell them apart.
std::string_view XmlElement::operator[](std::string_view attribute) const { return Find(attribute).value_or(std::string_view()); }
bool XmlElement::Has(std::string_view attribute) const { return Find(attribute).has_value(); }

std::vector<std::pair<std::string_view, std::string_view>> XmlElement::Attributes() const
{
	std::vector<std::pair<std::string_view, std::string_view>> all;
	for (const auto attribute : pugi::xml_node(m_Node).attributes()) all.emplace_back(attribute.name(), attribute.value());
	return all;
}

XmlElement::Range XmlElement::Children() const { return Children({}); }

XmlElement::Range XmlElement::Children(std::string_view name) const
{
	Range range;
	range.m_Begin.m_Name = name;
	// With no such child this stays empty, which equals end(), so the loop doesn't run.
	range.m_Begin.m_Element = Child(name);
	return range;
}

XmlElement::Range::Iterator XmlElement::Range::begin() const { return m_Begin; }
XmlElement::Range::Iterator XmlElement::Range::end() const { return {}; }

XmlElement::Range::Iterator::Iterator() = default;
XmlElement XmlElement::Range::Iterator::operator*() const { return *m_Element; }
// The names are not compared, since end() has none and must still equal an iterator that ran out.
bool XmlElement::Range::Iterator::operator==(const Iterator& other) const { return m_Element == other.m_Element; }

XmlElement::Range::Iterator XmlElement::Range::Iterator::operator++(int)
{
	Iterator before = *this;
	++*this;
	return before;
}

XmlElement::Range::Iterator& XmlElement::Range::Iterator::operator++()
{
	// Needs an element to start from, so an iterator at the end must not be moved on.
	const pugi::xml_node next = SkipToElement(pugi::xml_node(m_Element->m_Node).next_sibling(), m_Name);
	if (next) m_Element->m_Node = next.internal_object();
	else m_Element.reset();
	return *this;
}

std::optional<XmlElement> XmlElement::Child(std::string_view name) const
{
	const pugi::xml_node found = SkipToElement(pugi::xml_node(m_Node).first_child(), name);
	if (!found) return {};
	return XmlElement(found.internal_object(), *m_Document);
}

std::optional<XmlElement> XmlElement::Parent() const
{
	const pugi::xml_node parent = pugi::xml_node(m_Node).parent();
	// The outermost element's parent is the document node, which is no element, so the answer is
	// none.
	if (parent.type() != pugi::node_element) return {};
	return XmlElement(parent.internal_object(), *m_Document);
}

int XmlElement::Line() const { return m_Document->LineAt(pugi::xml_node(m_Node).offset_debug()); }
std::string XmlElement::Where() const { return fmt::format("{}:{}: ", m_Document->Name(), Line()); }
void XmlElement::Fail(const std::string& what) const { throw XmlError(Where() + what); }

}
