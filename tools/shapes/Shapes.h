#pragma once
#include "Body.h"
#include <engine/files/Xml.h>
#include <map>
#include <set>
#include <string>

// Reads the bodies of one file in assets/shapes/. Each is made of forms:
//
//     <shapes>
//       <shape name="RingCyan"><copy of="_Ring" color="#00DFFC"/></shape>      names with "_" are helpers only
//       <shape name="_Ring">
//         <box size="1 1 1" rounding="0.1"/>       <sphere radius="0.5"/>      <cylinder radius="0.5" height="1" rounding="0.1"/>
//         <ring radius="0.5" thickness="0.2"/>     a round bar, bent
//         <turned outline="0 1, 0.5 1 0.2, 0.5 0, 0 0"/>                       round the y axis, from top to bottom; colors="...":
//                                                                              one side after the other, in turn
//         <extruded outline="..." depth="0.2" rounding="0.02"/>                a closed outline, counter-clockwise
//         <disc radius="0.1" depth="0.05"/>        a flat lamp or eye, sunk into the forms above it
//       </shape>
//       <shape name="Jelly" becomes="_Tall _Flat">...</shape>                  shapes made of the same forms: MeshBlend.h
//     </shapes>
//
// Each body is also made with fewer faces, for when it is seen small; nobody has to ask for that.
//
// Colours lie beside each other, not on top: of two faces in one plane neither wins, and they flicker. A spot is a disc that
// stands out a little, or a form of its own.
//
// Outline.h tells how outlines are written. Round forms take `sides` round their axis and `steps` for each rounded corner:
// triangles cost more time than pixels. All forms know position, angles and scale; around="18", so many copies in a circle
// round the y axis; color, else the copy's; light and shade, a share of white or night in it. Faces that look up are lighter
// and those that look down darker, unless tones="false".
class Shapes
{
public:
	explicit Shapes(XmlElement root); // whose document must live on

	std::vector<std::string> Names() const; // without the helpers, which begin with "_"
	Engine::MeshFile Make(const std::string& name) const;

private:
	Body Make(const std::string& name, const Engine::Color& color) const;
	Body MakePart(XmlElement part, const Engine::Color& inherited) const;
	Body MakeForm(XmlElement part, const Engine::Color& color) const;

	void AddLeaner(Engine::MeshFile& file, const std::string& name, const Body& body) const;
	int SidesNeeded(int sides, float radius) const;

	std::map<std::string, XmlElement> m_ByName;
	float m_Tolerance = 0; // how far surfaces may lie from where they belong; 0: as described
	mutable std::map<int, float> m_Radii; // the largest that is made of so many sides: what fits together stays so with fewer
	mutable std::set<std::string> m_Open; // being made: a shape can't hold itself
};
