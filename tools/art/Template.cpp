/*
 * Turns a group marked with data-template into XML text of nested objects with sprites and hoses.
 * WriteContents and WriteObject call each other down the tree, and a <use> ends in WriteSprite;
 * colour and opacity travel down in a Look. On each level the links are gathered first and become
 * one Hose, which refers to the object it carries by an id. The text grows in m_Text in the order
 * of these calls, and mistakes leave through Drawing::Fail with the line of the node.
 */
#include "Template.h"
#include "Transform.h"
#include <cmath>
#include <engine/drawing/Color.h>
#include <fmt/format.h>
#include <map>
#include <set>

namespace
{

using Node = pugi::xml_node;

std::string Rounded(double value)
{
	const double rounded = std::round(value * 1000) / 1000;
	// -0.0004 rounds to minus zero, which would be printed as "-0".
	return fmt::format("{}", rounded == 0 ? 0 : rounded);
}

struct Look
{
	std::string color = "#FFFFFF";
	double opacity = 1;
};

class TemplateWriter
{
public:
	TemplateWriter(const Drawing& drawing, std::string atlas, const FindPart& findPart) : m_Drawing(drawing), m_Atlas(std::move(atlas)), m_FindPart(findPart) {}

	std::string Write(Node group)
	{
		m_Text = "<template uses=\"Engine Radaz.Sprites\">\n";
		Open(1, fmt::format("object name=\"{}\"", group.attribute("data-template").value()));
		m_Text += "\t\t<DrawnAsOne/>\n";
		// The group's own transform is not read, so its place in the drawing does not matter; its
		// contents stand relative to its origin.
		WriteContents(group, 2, {});
		Close(1);
		return m_Text + "</template>\n";
	}

private:
	void Open(int depth, const std::string& element) { m_Text += std::string(depth, '\t') + "<" + element + ">\n"; }
	void Close(int depth) { m_Text += std::string(depth, '\t') + "</object>\n"; }

	void WriteContents(Node group, int depth, const Look& look);
	void WriteObject(Node node, const std::string& name, int depth, Look look, const std::string& id);
	void WriteSprite(Node use, int depth, const Look& look);
	void WriteHose(const std::vector<Node>& links, Node carried, const std::string& carriedId, int depth);

	Transform TransformOf(Node node) const
	{
		try { return Transform::Read(node.attribute("transform").value()); }
		catch (const std::exception& error) { m_Drawing.Fail(node, error.what()); }
	}

	Pose PoseOf(Node node) const
	{
		try { return Pose::Of(TransformOf(node)); }
		catch (const std::exception& error) { m_Drawing.Fail(node, error.what()); }
	}

	const Part& PartShownBy(Node use) const
	{
		const std::string name = PartOf(use);
		// "_lamp" in a template stands for the part "lamp".
		const Part* part = m_FindPart(name.starts_with('_') ? name.substr(1) : name);
		if (!part) m_Drawing.Fail(use, fmt::format("\"{}\" is no part that becomes a sprite", name));
		return *part;
	}

	const Drawing& m_Drawing;
	const std::string m_Atlas;
	const FindPart& m_FindPart;
	std::string m_Text;
	int m_Carried = 0;
};

std::string NameOf(Node node)
{
	// The id comes first, then the first class, then the part shown: <use class="door left"> is
	// called "door".
	if (node.attribute("id")) return node.attribute("id").value();
	const std::string_view names = node.attribute("class").value();
	if (!names.empty()) return std::string(names.substr(0, names.find(' ')));
	const std::string part = PartOf(node);
	return node.name() != std::string_view("use") ? "group" : part.starts_with('_') ? part.substr(1) : part;
}

// One row of links: where it begins, how far apart they are, and the angle of each (0 hangs, 90 points to the right).
struct Row
{
	std::string part;
	Transform first, last;
	std::vector<double> angles;
	double length = 0;
	Node unevenAt; // the first link that is further from the last one than others, or nearer
};

std::vector<Row> RowsOf(const std::vector<Node>& links, const std::function<Transform(Node)>& transformOf)
{
	std::vector<Row> rows;
	for (const Node link : links)
	{
		const Transform at = transformOf(link);
		if (rows.empty() || rows.back().part != PartOf(link)) rows.push_back({PartOf(link), at, at, {}, 0, {}});
		Row& row = rows.back();
		const double length = std::hypot(at.e - row.last.e, at.f - row.last.f);
		// The second link sets the distance for the row. After links 20 apart, 21.9 passes and
		// 22.5 is noted.
		if (row.angles.size() == 1) row.length = length;
		if (!row.angles.empty() && !row.unevenAt && std::abs(length - row.length) > 0.1 * row.length) row.unevenAt = link;
		// In SVG y points down, and rotate(-90) gives a = 0 and b = -1, hence 90: the link points
		// to the right.
		row.angles.push_back(-std::atan2(at.b, at.a) * 180 / M_PI);
		row.last = at;
	}
	return rows;
}

// Angles that grow over half a turn come out of a transform with a jump.
void Unwind(std::vector<double>& angles)
{
	// 170 followed by -170 differs by -340, which rounds to -1 turn, so the second becomes 190.
	// Each is compared with the corrected one before it, so several turns add up.
	for (size_t i = 1; i < angles.size(); ++i) angles[i] -= 360 * std::round((angles[i] - angles[i - 1]) / 360);
}

void TemplateWriter::WriteHose(const std::vector<Node>& links, Node carried, const std::string& carriedId, int depth)
{
	auto rows = RowsOf(links, [&](Node node) { return TransformOf(node); });
	for (const Row& row : rows)
		if (row.unevenAt) m_Drawing.Fail(row.unevenAt, fmt::format("the links of a hose stand at equal distances, the first two {}", Rounded(row.length)));
	// What stands later in an SVG is painted on top, so the shade is the row before.
	Row& top = rows.back();
	if (top.angles.size() < 2 || rows.size() > 2) m_Drawing.Fail(links.front(), "a hose is a row of several links, and perhaps one of its shade before it");
	Unwind(top.angles);
	const double angle = top.angles.front(), bend = top.angles.back() - angle;
	m_Text += std::string(depth, '\t') + fmt::format("<Hose link=\"{}/{}\" count=\"{}\" length=\"{}\" angle=\"{}\" bend=\"{}\"",
		m_Atlas, PartShownBy(links.back()).name, top.angles.size(), Rounded(top.length), Rounded(angle), Rounded(bend));
	// Height counts upwards here: a shade 2 to the right and 3 below gives "2 -3".
	if (rows.size() == 2)
		m_Text += fmt::format(" shade=\"{}/{}\" shadeShift=\"{} {}\"", m_Atlas, PartShownBy(links.front()).name, Rounded(rows[0].first.e - top.first.e), Rounded(top.first.f - rows[0].first.f));

	std::string kinks;
	bool isKinked = false;
	for (size_t i = 0; i < top.angles.size(); ++i)
	{
		// The bend is spread evenly, and a kink is what a link turns beyond that: 0, 12, 20 has
		// the bend 20, so the middle one is expected at 10 and gets the kink 2. The demand for two
		// links above keeps the divisor from being 0.
		const double kink = top.angles[i] - angle - bend * double(i) / double(top.angles.size() - 1);
		isKinked |= std::abs(kink) > 0.5;
		kinks += (i ? " " : "") + Rounded(std::abs(kink) > 0.5 ? kink : 0);
	}
	if (isKinked) m_Text += fmt::format(" kinks=\"{}\"", kinks);
	if (carried)
	{
		const Pose pose = PoseOf(carried);
		// Unwound angles can exceed half a turn. Against 190, a turn of -170 gives -360, and the
		// remainder is 0, so no carriedTurn is written.
		const double beside = std::remainder(pose.turn - top.angles.back(), 360);
		m_Text += fmt::format(" carried=\"#{}\"", carriedId);
		if (std::abs(beside) > 0.05) m_Text += fmt::format(" carriedTurn=\"{}\"", Rounded(beside));
	}
	m_Text += "/>\n";
}

void TemplateWriter::WriteContents(Node group, int depth, const Look& look)
{
	std::vector<Node> links;
	for (const Node child : group.children()) if (HasClass(child, "link")) links.push_back(child);
	Node carried;
	std::string carriedId;
	if (!links.empty())
	{
		// A single link has no distance: length is 0, nothing is carried, and WriteHose refuses
		// the row.
		const Transform last = TransformOf(links.back()), before = links.size() > 1 ? TransformOf(links[links.size() - 2]) : last;
		const double length = std::hypot(last.e - before.e, last.f - before.f);
		// The hose ends one length further along the last link. The first other element within a
		// quarter of that, 5 for links of 20, hangs on it.
		const Transform end = last * Transform{1, 0, 0, 1, 0, length};
		for (const Node child : group.children())
		{
			if (HasClass(child, "link") || child.type() != pugi::node_element || carried) continue;
			const Transform at = TransformOf(child);
			if (std::hypot(at.e - end.e, at.f - end.f) < length / 4) carried = child;
		}
		// The hose is written before the object it carries, so the id is made here and handed to
		// WriteObject below.
		if (carried) carriedId = fmt::format("carried{}", ++m_Carried);
		WriteHose(links, carried, carriedId, depth);
	}

	std::map<std::string, int> used;
	for (const Node child : group.children())
	{
		const std::string_view kind = child.name();
		if (HasClass(child, "link") || child.type() != pugi::node_element || kind == "text") continue;
		if (kind != "g" && kind != "use") m_Drawing.Fail(child, fmt::format("a template is made of groups and parts, not of <{}>", kind));
		std::string name = NameOf(child);
		// Repeated names are counted: lamp, lamp-2, lamp-3.
		if (const int count = ++used[name]; count > 1) name += fmt::format("-{}", count);
		WriteObject(child, name, depth, look, child == carried ? carriedId : "");
	}
}

void TemplateWriter::WriteObject(Node node, const std::string& name, int depth, Look look, const std::string& id)
{
	const Pose pose = PoseOf(node);
	std::string element = fmt::format("object name=\"{}\"", name);
	if (!id.empty()) element += fmt::format(" id=\"{}\"", id);
	if (pose.x != 0 || pose.y != 0) element += fmt::format(" position=\"{} {}\"", Rounded(pose.x), Rounded(pose.y));
	if (std::abs(pose.turn) > 1e-6) element += fmt::format(" turn=\"{}\"", Rounded(pose.turn));
	if (std::abs(pose.scaleX - pose.scaleY) > 1e-6) element += fmt::format(" scale=\"{} {} 1\"", Rounded(pose.scaleX), Rounded(pose.scaleY));
	else if (std::abs(pose.scaleX - 1) > 1e-6) element += fmt::format(" scale=\"{}\"", Rounded(pose.scaleX));
	if (node.attribute("display").value() == std::string_view("none")) element += " active=\"false\"";
	Open(depth, element);

	// look is a copy, so changes reach the children and not the siblings.
	if (const auto color = node.attribute("color"))
	{
		look.color = color.value();
		// The length matters as well, because WriteSprite appends two digits of opacity.
		if (look.color.size() != 7 || !Engine::Color::FromHex(look.color)) m_Drawing.Fail(node, fmt::format("a colour is written #RRGGBB, not \"{}\"", look.color));
	}
	if (node.attribute("opacity")) look.opacity *= node.attribute("opacity").as_double();
	if (HasClass(node, "upright")) m_Text += std::string(depth + 1, '\t') + "<StaysUpright/>\n";
	if (node.name() == std::string_view("use")) WriteSprite(node, depth + 1, look);
	else WriteContents(node, depth + 1, look);
	Close(depth);
}

void TemplateWriter::WriteSprite(Node use, int depth, const Look& look)
{
	const Part& part = PartShownBy(use);
	m_Text += std::string(depth, '\t') + fmt::format("<RadazSprite _currentSprite=\"{}/{}\"", m_Atlas, part.name);
	const bool hasColor = part.isTinted && look.color != "#FFFFFF";
	// Opacity 0.5 is 127.5 of 255, rounds to 128 and is written as 80, so an untinted sprite gets
	// "#FFFFFF80".
	if (hasColor || look.opacity < 1)
		m_Text += fmt::format(" _color=\"{}{}\"", hasColor ? look.color : "#FFFFFF", look.opacity < 1 ? fmt::format("{:02X}", std::lround(look.opacity * 255)) : "");
	m_Text += "/>\n";
}

}

std::string TemplateText(const Drawing& drawing, Node group, const std::string& atlas, const FindPart& findPart)
{
	// A new writer for each template starts the carried ids at 1 again.
	return TemplateWriter(drawing, atlas, findPart).Write(group);
}
