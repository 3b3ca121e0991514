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

// Colours and clips are named as url(#id).
void AddNamedIn(std::string_view value, Node where, std::vector<std::pair<std::string, Node>>& used)
{
	for (size_t at = value.find("url(#"); at != value.npos; at = value.find("url(#", at + 1))
		used.emplace_back(value.substr(at + 5, value.find(')', at) - at - 5), where);
}

}

std::string PartOf(pugi::xml_node use)
{
	const std::string_view reference = use.attribute("href") ? use.attribute("href").value() : use.attribute("xlink:href").value();
	return std::string(reference.substr(reference.empty() ? 0 : 1));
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
	for (const auto& [id, where] : used) if (!ids.contains(id)) Fail(where, fmt::format("uses \"{}\", which is not drawn", id));

	m_SheetHead = "<svg";
	for (const pugi::xml_attribute attribute : root.attributes())
	{
		const std::string_view name = attribute.name();
		if (name != "viewBox" && name != "width" && name != "height" && name != "id")
			m_SheetHead += fmt::format(" {}=\"{}\"", name, attribute.value());
	}
	for (const Node child : root.children())
	{
		const std::string_view name = child.name();
		if (name == "defs" || name == "clipPath" || name.ends_with("Gradient") || name == "style") m_Shared += Printed(child);
	}
	m_HasTexts = m_Document.select_node("/svg/defs//text"); // captions beside the parts are for people who open the file
	for (const Node defs : root.children("defs"))
		for (const Node group : defs.children("g"))
			if (const std::string_view id = group.attribute("id").value(); !id.empty() && id[0] != '_') m_Parts.push_back(ReadPart(group));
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
		if ((name == "href" || name == "xlink:href") && value.starts_with('#')) used.emplace_back(value.substr(1), node);
		else AddNamedIn(value, node, used);
	}
	for (const Node child : node.children()) Check(child, ids, used);
}

Part Drawing::ReadPart(Node group) const
{
	Part part{.name = group.attribute("id").value()};
	for (const pugi::xml_attribute attribute : group.attributes())
	{
		const std::string_view name = attribute.name(), value = attribute.value();
		if (name == "data-scale") part.largestShown = attribute.as_float();
		else if (name == "data-repeat-x") part.repeatX = attribute.as_float();
		else if (name == "data-stretch" && value == "x") part.isStretched = true;
		else if (name == "data-slice" && (value == "x" || value == "y" || value == "xy"))
		{
			part.hasSliceX = value[0] == 'x';
			part.hasSliceY = value.back() == 'y';
		}
		else if (name.starts_with("data-") && name != "data-repeat-y") Fail(group, fmt::format("what does {}=\"{}\" mean?", name, value));
	}
	if (part.largestShown <= 0 || part.repeatX < 0) Fail(group, "data-scale and data-repeat-x are numbers above 0");
	for (const pugi::xpath_node use : m_Document.select_nodes("//use[@class='link']")) part.isLink |= PartOf(use.node()) == part.name;
	part.isTinted = Printed(group).find("currentColor") != std::string::npos;
	return part;
}

const Part* Drawing::Find(const std::string& name) const
{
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
	for (const Window& window : windows)
		sheet += fmt::format("<svg x=\"{}\" y=\"{}\" width=\"{}\" height=\"{}\" viewBox=\"{:.5f} {:.5f} {:.5f} {:.5f}\" preserveAspectRatio=\"none\">"
			"<use href=\"#{}\" color=\"#fff\"/></svg>", window.left, window.top, window.pixelsWide, window.pixelsHigh,
			window.x, window.y, window.width, window.height, window.part);
	return sheet + "</svg>";
}
