#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Color.h>
#include <engine/drawing/MeshRenderer.h>

namespace Engine { class FlatShapes; }

namespace RadazTrovapark
{

// Light in one colour that fills much of the screen. As flat shapes it costs next to nothing, while a picture that is mostly
// empty takes as long as a full one.
class FlatLight : public Component, public IMeshSource
{
public:
	const Mesh* MeshToDraw() const override { return m_Mesh; }

protected:
	void AddNeeded() override;
	void OnWake() override;
	void OnDestroy() override;
	virtual void Draw(FlatShapes& shapes) const = 0;

	Color m_Color;
	float m_Softness = 2; // of the edges, in units

private:
	Ref<Mesh> m_Mesh;

	FIELDS(m_Color, m_Softness)
};

// Rays all round, the first one to the right:       <RaysOfLight m_Color="#8E6CF221" m_Count="12"/>
// Those that grow out of nothing are brightest at some distance, and weaker at their ends.
class RaysOfLight : public FlatLight
{
	void Draw(FlatShapes& shapes) const override;

	int m_Count = 12;
	float m_Angle = 12;    // how wide each opens, in degrees
	float m_Length = 1100;
	float m_BrightestAt = 0; // 0: everywhere alike
	float m_EndStrength = 1;

	FIELDS(m_Count, m_Angle, m_Length, m_BrightestAt, m_EndStrength)
};

class RingOfLight : public FlatLight
{
	void Draw(FlatShapes& shapes) const override;

	float m_Radius = 366;
	float m_Width = 34;

	FIELDS(m_Radius, m_Width)
};

// From a lamp downwards, wider and weaker on the way:    <BeamOfLight m_Color="#FFFFFF57" m_Length="940" m_Width="30" m_EndWidth="240"/>
class BeamOfLight : public FlatLight
{
public:
	BeamOfLight() { m_Softness = 11; }

private:
	void Draw(FlatShapes& shapes) const override;

	float m_Length = 940;
	float m_Width = 30;
	float m_EndWidth = 240;

	FIELDS(m_Length, m_Width, m_EndWidth)
};

}
