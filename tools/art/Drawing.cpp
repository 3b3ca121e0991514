/*
 * Parses one SVG text into the parts that become sprites, and builds sheets that show chosen parts
 * through windows. The constructor works in a fixed order: it loads the text, walks the tree with
 * Check to collect ids, references and links, prints the root tag and the shared definitions, and
 * then reads the parts. ReadPart asks m_Links, which Check fills, so the walk has to come first.
 * Afterwards the document stays unchanged.
 */
#include "Drawing.h"
#include <algorithm>
#include <fmt/format.h>
#include <sstream>

namespace
{

using Node = pugi::xml_node;

std::string Printed(Node node)
{
	std::ostringstream text;
	node.print(text, "", pugi::format_raw | pugi::format_no_declaration);
	return std::move(text).str();
}

// Check accepts these anywhere in a file and refuses other data- names, so a typing error stops
// the build instead of being ignored. ReadPart accepts fewer: data-small or data-template on a
// part fails there.
const std::set<std::string_view> Marks{"data-apart", "data-repeat-x", "data-repeat-y", "data-scale", "data-slice", "data-small", "data-stretch", "data-template"};

// Colours and clips are named as url(#id).
void AddNamedIn(std::string_view value, Node where, std::vector<std::pair<std::string, Node>>& used)
{
	// In "url(#shine)" the name begins 5 behind the find and ends at the bracket at 10, so 5
	// letters are taken. One value can hold several, as a style does.
	for (size_t at = value.find("url(#"); at != value.npos; at = value.find("url(#", at + 1))
		used.emplace_back(value.substr(at + 5, value.find(')', at) - at - 5), where);
}

}

std::string PartOf(pugi::xml_node use)
{
	const std::string_view reference = use.attribute("href") ? use.attribute("href").value() : use.attribute("xlink:href").value();
	// "#lamp" becomes "lamp". Without a reference the name is empty, and substr(1) would throw on
	// it.
	return std::string(reference.substr(reference.empty() ? 0 : 1));
}

bool HasClass(pugi::xml_node node, std::string_view name)
{
	// With blanks at both ends a name matches whole words: "link" is not found in "link-end".
	const std::string all = fmt::format(" {} ", node.attribute("class").value());
	return all.find(fmt::format(" {} ", name)) != all.npos;
}

Drawing::Drawing(const std::filesystem::path& file, const std::string& text, float small) : m_Name(file.string()), m_Text(text)
{
	const auto result = m_Document.load_buffer(m_Text.data(), m_Text.size(), pugi::parse_default | pugi::parse_ws_pcdata_single);
	const Node root = m_Document.document_element();
	if (!result) throw std::runtime_error(fmt::format("{}:{}: {}", m_Name,
		1 + std::count(m_Text.begin(), m_Text.begin() + std::clamp<ptrdiff_t>(result.offset, 0, m_Text.size()), '\n'), result.description()));
	if (root.name() != std::string_view("svg")) Fail(root, "expected <svg>");

	std::map<std::string, Node> ids;
	std::vector<std::pair<std::string, Node>> used;
	Check(root, ids, used);
	// Waits for the end of the walk, since a drawing may use what is defined further down.
	for (const auto& [id, where] : used) if (!ids.contains(id)) Fail(where, fmt::format("uses \"{}\", which is not drawn", id));

	pugi::xml_document sheet;
	Node head = sheet.append_child("svg");
	for (const pugi::xml_attribute attribute : root.attributes()) head.append_copy(attribute);
	for (const char* name : {"viewBox", "width", "height", "id"}) head.remove_attribute(name);
	m_SheetHead = Printed(head);
	// The printed tag ends in "/>". Cutting at the last slash leaves it open, so that Sheet can
	// add width and height; earlier slashes may belong to namespace names.
	m_SheetHead.erase(m_SheetHead.rfind('/'));
	for (const Node child : root.children())
	{
		const std::string_view name = child.name();
		// Whole <defs> go along, helpers included, so a part finds what it shows. Other things at
		// the top level stay out of the sheets.
		if (name == "defs" || name == "clipPath" || name.ends_with("Gradient") || name == "style") m_Shared += Printed(child);
	}
	m_HasTexts = m_Document.select_node("/svg/defs//text"); // captions beside the parts are for people who open the file
	for (const Node defs : root.children("defs"))
		for (const Node group : defs.children("g"))
			if (const std::string_view id = group.attribute("id").value(); !id.empty() && id[0] != '_') m_Parts.push_back(ReadPart(group));
	if (m_Parts.empty()) Fail(root, "nothing here becomes a sprite; a part is a group with an id, directly in <defs>");
	if (small > 0) for (Part& part : m_Parts) part.largestShown = std::min(part.largestShown, small);
}

void Drawing::Fail(Node where, const std::string& what) const
{
	const auto end = m_Text.begin() + std::clamp<ptrdiff_t>(where.offset_debug(), 0, m_Text.size());
	throw std::runtime_error(fmt::format("{}:{}: {}", m_Name, 1 + std::count(m_Text.begin(), end, '\n'), what));
}

void Drawing::Check(Node node, std::map<std::string, Node>& ids, std::vector<std::pair<std::string, Node>>& used)
{
	for (const pugi::xml_attribute attribute : node.attributes())
	{
		const std::string_view name = attribute.name(), value = attribute.value();
		if (name == "id" && !ids.emplace(value, node).second) Fail(node, fmt::format("the id \"{}\" stands twice", value));
		if (name.starts_with("data-") && !Marks.contains(name)) Fail(node, fmt::format("what does {}=\"{}\" mean?", name, value));
		if (name != "href" && name != "xlink:href") AddNamedIn(value, node, used);
		else if (value.starts_with('#')) used.emplace_back(value.substr(1), node);
		else if (node.name() == std::string_view("image") && !value.starts_with("data:")) Fail(node, fmt::format("the picture {} is another file; embed it", value));
	}
	if (HasClass(node, "link")) m_Links.insert(PartOf(node));
	for (const Node child : node.children()) Check(child, ids, used);
}

Part Drawing::ReadPart(Node group) const
{
	Part part{.name = group.attribute("id").value()};
	part.isLink = m_Links.contains(part.name);
	if (part.name.find(' ') != part.name.npos) Fail(group, fmt::format("the name \"{}\" has a blank", part.name));
	const auto numberOf = [&](pugi::xml_attribute attribute)
	{
		char* end = nullptr;
		const float number = std::strtof(attribute.value(), &end);
		// Text behind the number, as in "2px", leaves end before the closing zero. An empty value
		// reads as 0 and fails the second test, which is turned round so that NaN fails too.
		if (*end || !(number > 0)) Fail(group, fmt::format("{} is a number above 0, not \"{}\"", attribute.name(), attribute.value()));
		return number;
	};
	for (const pugi::xml_attribute attribute : group.attributes())
	{
		const std::string_view name = attribute.name(), value = attribute.value();
		if (name == "data-scale") part.largestShown = numberOf(attribute);
		else if (name == "data-apart") part.apart = value;
		else if (name == "data-repeat-x") part.repeatX = numberOf(attribute);
		else if (name == "data-repeat-y") part.repeatY = numberOf(attribute);
		else if (name == "data-stretch" && value == "x") part.isStretched = true;
		else if (name == "data-slice" && (value == "x" || value == "y" || value == "xy"))
		{
			part.hasSliceX = value[0] == 'x';
			part.hasSliceY = value.back() == 'y';
		}
		else if (name.starts_with("data-")) Fail(group, fmt::format("what does {}=\"{}\" mean?", name, value));
	}
	part.isTinted = Printed(group).find("currentColor") != std::string::npos;
	return part;
}

const Part* Drawing::Find(const std::string& name) const
{
	// The pointer stays valid as long as the drawing, since m_Parts is not changed after the
	// constructor.
	const auto found = std::find_if(m_Parts.begin(), m_Parts.end(), [&](const Part& part) { return part.name == name; });
	return found == m_Parts.end() ? nullptr : &*found;
}

std::vector<Node> Drawing::Templates() const
{
	std::vector<Node> found;
	for (const pugi::xpath_node each : m_Document.select_nodes("//g[@data-template]")) found.push_back(each.node());
	return found;
}

std::string Drawing::Sheet(const std::vector<Window>& windows, int width, int height) const
{
	std::string sheet = m_SheetHead + fmt::format(" width=\"{}\" height=\"{}\">", width, height) + m_Shared;
	// Each window is an <svg> of its own that maps its units to its pixels: -5 to 5 on 20 pixels
	// puts 0 at pixel 10. The aspect ratio is not kept, so that rounded pixel sizes are filled
	// exactly. White is what currentColor turns into.
	for (const Window& window : windows)
		sheet += fmt::format("<svg x=\"{}\" y=\"{}\" width=\"{}\" height=\"{}\" viewBox=\"{:.5f} {:.5f} {:.5f} {:.5f}\" preserveAspectRatio=\"none\">"
			"<use href=\"#{}\" color=\"#fff\"/></svg>", window.left, window.top, window.pixelsWide, window.pixelsHigh,
			window.x, window.y, window.width, window.height, window.part);
	return sheet + "</svg>";
}
