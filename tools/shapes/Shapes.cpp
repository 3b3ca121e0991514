/*
 * Makes meshes from shapes described in XML. The public Make builds a body part by part: MakePart
 * reads colour and placement, MakeForm builds the geometry, and a "copy" leads back into Make for
 * another shape. AddLeaner then repeats all this with growing tolerances for versions with fewer
 * faces. The exact build has to come first, because it fills m_Radii, from which SidesNeeded works
 * out the smaller numbers of sides.
 */
#include "Shapes.h"
#include "Outline.h"
#include "Sight.h"
#include <engine/core/Placement.h>
#include <engine/core/Values.h>
#include <fmt/format.h>
#include <glm/gtc/constants.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <memory>

using Engine::Color;

namespace
{

constexpr int UsualSides = 24;
const Color Night = Color::FromHex(0x1A0F3C);

template <class T> T Read(XmlElement part, std::string_view name, T usual)
{
	if (const auto text = part.Find(name)) Engine::Value<T>::Read(usual, Engine::TextSource(*text));
	return usual;
}

std::string Corner(float x, float y, float rounding) { return fmt::format("{} {} {}", x, y, rounding); }

// Makes a misspelt attribute an error, where Read would quietly take the usual value. The common
// ones are those that MakePart reads for every form.
void CheckAttributes(XmlElement part, const std::set<std::string_view>& own)
{
	static const std::set<std::string_view> s_Common{"position", "angles", "scale", "color", "light", "shade", "tones", "around"};
	for (const auto& [name, text] : part.Attributes())
		if (!own.contains(name) && !s_Common.contains(name)) part.Fail(fmt::format("a {} has no \"{}\"", part.Name(), name));
}

}

Shapes::Shapes(XmlElement root)
{
	for (const XmlElement shape : root.Children("shape"))
		if (!m_ByName.emplace(shape["name"], shape).second) shape.Fail(fmt::format("there are two shapes \"{}\"", shape["name"]));
}

// Shapes whose names begin with an underscore get no mesh of their own, but a copy can still use
// them.
std::vector<std::string> Shapes::Names() const
{
	std::vector<std::string> names;
	for (const auto& [name, shape] : m_ByName) if (!name.starts_with('_')) names.push_back(name);
	return names;
}

Engine::MeshFile Shapes::Make(const std::string& name) const
{
	std::vector<Body> otherForms;
	const XmlElement shape = m_ByName.at(name);
	for (const std::string& form : Read(shape, "becomes", std::vector<std::string>())) otherForms.push_back(Make(form, Color::White));
	try
	{
		Body body = Make(name, Color::White);
		// Faces of all forms are matched by their index, so here none may be removed as unseen,
		// and no leaner versions are made.
		if (!otherForms.empty()) return body.File(otherForms);
		const bool isSeenFromFront = KeepWhatIsSeen(body);
		Engine::MeshFile file = body.File();
		file.isSeenFromFront = isSeenFromFront;
		AddLeaner(file, name, body);
		return file;
	}
	catch (const XmlError&) { throw; }
	catch (const std::exception& error) { shape.Fail(error.what()); }
}

void Shapes::AddLeaner(Engine::MeshFile& file, const std::string& name, const Body& body) const
{
	Engine::Bounds bounds;
	for (const auto& point : file.points) bounds.Add(point.place);
	size_t faces = body.faces.size();
	for (const float part : {0.005f, 0.011f, 0.02f, 0.035f})
	{
		// The copy takes m_Radii along from the exact build; a fresh Shapes would know no radii to
		// reckon with.
		Shapes rough(*this);
		rough.m_Tolerance = glm::length(bounds.Size()) * part;
		Body leaner;
		try { leaner = rough.Make(name, Color::White); }
		catch (const XmlError&) { return; } // its thin parts would cross each other
		const bool isSeenFromFront = KeepWhatIsSeen(leaner);
		// Each version must save at least a quarter of the faces of the one kept before: after 400
		// it may have 300, then 225.
		if (leaner.faces.size() * 4 > faces * 3) continue; // hardly worth it
		faces = leaner.faces.size();
		// A kept version that differs as much or more is dropped, since the new one has fewer
		// faces. So the differences in the list rise while the faces fall.
		const float difference = Difference(body, leaner);
		while (!file.leaner.empty() && file.leaner.back().difference >= difference) file.leaner.pop_back();
		file.leaner.push_back({leaner.File(), difference});
		file.leaner.back().file.isSeenFromFront = isSeenFromFront;
	}
}

// Round forms whose sides meet must have equally many, so the largest of them decides.
int Shapes::SidesNeeded(int sides, float radius) const
{
	if (m_Tolerance <= 0)
	{
		m_Radii[sides] = std::max(m_Radii[sides], radius);
		return sides;
	}
	// With 24 sides, a largest radius of 0.5 and a tolerance of 0.02, one side may span 0.568,
	// which makes 12 sides. Below 4 it goes only if fewer were asked for.
	const float widest = 2 * std::acos(std::max(1 - m_Tolerance / m_Radii[sides], 0.f));
	return std::min(sides, std::max(int(std::ceil(glm::two_pi<float>() / widest)), 4));
}

Body Shapes::Make(const std::string& name, const Color& color) const
{
	const auto found = m_ByName.find(name);
	if (found == m_ByName.end()) throw std::runtime_error("there is no shape \"" + name + "\"");
	if (!m_Open.insert(name).second) throw std::runtime_error("the shape \"" + name + "\" holds itself");
	// The deleter runs even for a null pointer, and on exceptions too. So the name is free again
	// afterwards, and a shape can be copied several times as long as it isn't inside itself.
	const std::shared_ptr<void> closer(nullptr, [&](void*) { m_Open.erase(name); });
	Body body;
	for (const XmlElement part : found->second.Children())
	{
		try
		{
			Body made = MakePart(part, color);
			// At this time the body holds only the parts before this one, so a disc has to be
			// listed after what it sits on; as the first part it gets no pull.
			if (part.Name() == "disc") made.TrailAlongWith(body);
			body.Append(made, glm::mat4(1));
		}
		catch (const XmlError&) { throw; } // names its place already
		catch (const std::exception& error) { part.Fail(error.what()); }
	}
	return body;
}

Body Shapes::MakePart(XmlElement part, const Color& inherited) const
{
	Color color = Read(part, "color", inherited);
	color = Blend(color, Color::White, Read(part, "light", 0.f));
	color = Blend(color, Night, Read(part, "shade", 0.f));
	const Body form = MakeForm(part, color);

	Body body;
	// Scale acts first, then angles, then position. The turns for "around" come last and go round
	// the y axis of the whole shape: 4 means 0, 90, 180 and 270 degrees. A copy keeps the colours
	// that its own parts were painted with, even when it is turned over.
	const glm::mat4 place = glm::translate(glm::mat4(1), Read(part, "position", glm::vec3(0)))
		* glm::mat4_cast(Engine::RotationFromAngles(Read(part, "angles", glm::vec3(0)))) * glm::scale(glm::mat4(1), Read(part, "scale", glm::vec3(1)));
	const int around = Read(part, "around", 1);
	for (int i = 0; i < around; ++i)
		body.Append(form, glm::mat4_cast(Engine::RotationFromAngles({0, 360 * float(i) / float(around), 0})) * place);

	// No light is computed when it is drawn: what looks up is lighter, what looks down darker.
	if (part.Name() != "copy") body.Paint([&](glm::vec3 normal)
	{
		if (const auto colors = Read(part, "colors", std::vector<Color>()); !colors.empty())
		{
			// The radius 0 leaves m_Radii as it is and gives the same number of sides that the
			// form was built with.
			const float side = glm::two_pi<float>() / float(SidesNeeded(Read(part, "sides", UsualSides), 0));
			// The normal points to the middle of its side, well away from the borders: with 24
			// sides the third one lies at 37.5 degrees, 37.5 / 15 gives 2, and of two colours it
			// gets the first.
			return colors[size_t(std::floor(glm::mod(std::atan2(normal.z, normal.x), glm::two_pi<float>()) / side)) % colors.size()];
		}
		if (!Read(part, "tones", true)) return color;
		// A slope of 45 degrees that looks up has a y of 0.71 and keeps the plain colour; one that
		// looks down has -0.71 and is darkened.
		return normal.y > 0.8f ? Blend(color, Color::White, 0.45f) : normal.y < -0.4f ? Blend(color, Night, 0.28f) : color;
	});
	return body;
}

Body Shapes::MakeForm(XmlElement part, const Color& color) const
{
	const std::string form(part.Name());
	const int sides = Read(part, "sides", UsualSides), allSteps = Read(part, "steps", 4);
	const float radius = Read(part, "radius", 0.5f), depth = Read(part, "depth", 1.f), fullRounding = Read(part, "rounding", 0.f);
	const int steps = StepsNeeded(allSteps, fullRounding, m_Tolerance);
	// With a rounding but no steps, Extruded would have only layers moved in by the whole
	// rounding, and the form would get narrower.
	const float rounding = steps ? fullRounding : 0;
	const auto turned = [&](const std::vector<glm::vec2>& outline, const std::vector<float>& pulls = {})
	{
		float widest = 0;
		for (const glm::vec2 point : outline) widest = std::max(widest, point.x);
		return Turned(outline, SidesNeeded(sides, widest), pulls);
	};
	if (form == "copy")
	{
		CheckAttributes(part, {"of"});
		return Make(std::string(part["of"]), color);
	}
	if (form == "turned")
	{
		CheckAttributes(part, {"outline", "sides", "steps", "pulls", "colors"});
		const auto pulls = Read(part, "pulls", std::vector<float>()); // one a point
		// Pulls belong to points by their index, so the outline must keep all its points in leaner
		// versions too; only the sides get fewer.
		return turned(ReadOutline(part["outline"], allSteps, false, pulls.empty() ? m_Tolerance : 0), pulls);
	}
	if (form == "extruded")
	{
		CheckAttributes(part, {"outline", "depth", "rounding", "steps"});
		return Extruded(ReadOutline(part["outline"], allSteps, true, m_Tolerance), depth, rounding, steps);
	}
	if (form == "box")
	{
		CheckAttributes(part, {"size", "rounding", "steps"});
		const glm::vec3 size = Read(part, "size", glm::vec3(1)), half = size / 2.f;
		const std::string outline = Corner(-half.x, -half.z, rounding) + "," + Corner(half.x, -half.z, rounding) + "," + Corner(half.x, half.z, rounding) + "," + Corner(-half.x, half.z, rounding);
		Body box; // upright, so that the borders between its tones run level round the rounded edges
		// The outline lies in x and z and rounds the four upright edges; Extruded rounds the other
		// eight.
		box.Append(Extruded(ReadOutline(outline, allSteps, true, m_Tolerance), size.y, rounding, steps), glm::mat4_cast(Engine::RotationFromAngles({90, 0, 0})));
		return box;
	}
	if (form == "sphere")
	{
		CheckAttributes(part, {"radius", "sides", "steps"});
		// Two quarter circles that meet at the equator. With 4 steps 12 points arise, of which
		// ReadOutline drops 3 repeated ones.
		return turned(ReadOutline(fmt::format("0 {0}, {0} {0} {0}, {0} -{0} {0}, 0 -{0}", radius), allSteps, false, m_Tolerance));
	}
	if (form == "cylinder")
	{
		CheckAttributes(part, {"radius", "height", "rounding", "sides", "steps"});
		const float half = Read(part, "height", 1.f) / 2;
		return turned(ReadOutline(fmt::format("0 {1}, {0} {1} {2}, {0} -{1} {2}, 0 -{1}", radius, half, fullRounding), allSteps, false, m_Tolerance));
	}
	if (form == "ring") // of a round bar
	{
		CheckAttributes(part, {"radius", "thickness", "sides", "steps"});
		const float half = Read(part, "thickness", 0.2f) / 2;
		std::vector<glm::vec2> bar;
		// At least one step a quarter, so the bar never gets thinner than a square one.
		const int around = std::max(StepsNeeded(allSteps, half, m_Tolerance), 1) * 4;
		for (int i = 0; i <= around; ++i)
		{
			// Starts at the inside and goes over the top, so that the outer half runs downwards as
			// Turned needs it, and the inner half upwards to face the axis.
			const float angle = glm::radians(180 - 360 * float(i % around) / float(around));
			bar.push_back(glm::vec2(radius, 0) + glm::vec2(std::cos(angle), std::sin(angle)) * half);
		}
		return turned(bar);
	}
	if (form == "disc")
	{
		CheckAttributes(part, {"radius", "sides", "depth"});
		return Disc(radius, SidesNeeded(sides, radius), depth);
	}
	throw std::runtime_error("a shape knows no \"" + form + "\"");
}
