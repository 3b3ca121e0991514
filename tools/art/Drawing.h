#pragma once
#include <filesystem>
#include <map>
#include <pugixml.hpp>
#include <set>
#include <string>
#include <vector>

// A group that becomes a sprite, and what its marks say about cutting it.
struct Part
{
	std::string name;
	float largestShown = 1;    // data-scale
	float repeatX = 0;         // data-repeat-x: a strip that tiles, and its period
	float repeatY = 0;         // data-repeat-y: the same for one that goes up
	bool isStretched = false;  // data-stretch="x"
	bool hasSliceX = false;    // data-slice
	bool hasSliceY = false;
	bool isLink = false;       // a hose is made of it
	std::string apart;         // seen only with others that say the same
	bool isTinted = false;     // takes its colour from whoever places it, so it is cut white

	// Those that meet their copies or the screen's edge, and soft light, end exactly where they are drawn to end. All
	// others get a clear pixel round them, and strips that go up at their sides.
	bool EndsAtItsEdge() const { return repeatX > 0 || isStretched || largestShown <= 0.25f; }
	bool EndsAtItsEdgeUpwards() const { return EndsAtItsEdge() || repeatY > 0; }
};

// A window onto one part, for a sheet that shows many: the units that are seen, and the pixels they are seen on.
struct Window
{
	std::string part;
	float x = 0, y = 0, width = 0, height = 0;
	int pixelsWide = 0, pixelsHigh = 0;
	int left = 0, top = 0; // on the sheet
};

std::string PartOf(pugi::xml_node use); // the name of what a <use> shows
bool HasClass(pugi::xml_node node, std::string_view name);

// One SVG file. Its parts are groups directly in <defs>, drawn round their pivots; names that begin with "_" are helpers.
class Drawing
{
public:
	// Throws with file and line when it is broken. Copies that are only shown small say how large that is at most.
	Drawing(const std::filesystem::path& file, const std::string& text, float small = 0);

	const std::string& Name() const { return m_Name; }   // for messages
	const std::vector<Part>& Parts() const { return m_Parts; }
	const Part* Find(const std::string& part) const;
	std::vector<pugi::xml_node> Templates() const;        // groups with data-template
	bool HasTexts() const { return m_HasTexts; }

	// An SVG that shows only these parts, each through its window.
	std::string Sheet(const std::vector<Window>& windows, int width, int height) const;

	[[noreturn]] void Fail(pugi::xml_node where, const std::string& what) const;

private:
	void Check(pugi::xml_node node, std::map<std::string, pugi::xml_node>& ids, std::vector<std::pair<std::string, pugi::xml_node>>& used);
	Part ReadPart(pugi::xml_node group) const;

	std::string m_Name;
	std::string m_Text;
	pugi::xml_document m_Document;
	std::set<std::string> m_Links; // parts that hoses are made of
	std::vector<Part> m_Parts;
	std::string m_SheetHead; // the root with its attributes, still open
	std::string m_Shared;    // everything that parts may refer to
	bool m_HasTexts = false;
};
