#pragma once
#include "LayoutGroup.h"

namespace Engine
{

// Makes its element as large as the content wants while it is on; when it is switched off, the element keeps the size that it
// has. One that never changes its mind says size="640 auto" instead.
//
//     <ContentSizeFitter axes="High"/>
class ContentSizeFitter : public CanvasPart
{
protected:
	void EnterWorld() override;
	void LeaveWorld() override;

private:
	bool Fits(int axis) const { return int(axes) & (axis + 1); }

	Expand axes = Expand::All;

	FIELDS(axes)
};

// Keeps the shape of its element, whatever room that gets: the picture of a film.
//
//     <AspectRatioFitter ratio="1.7778"/>                   as high as its width asks for
//     <AspectRatioFitter ratio="1.7778" from="Height"/>     the other way round
class AspectRatioFitter : public CanvasPart
{
public:
	enum class Side { Width, Height };

	float Ratio() const { return ratio; }
	void SetRatio(float value);

protected:
	void EnterWorld() override { Fit(); }
	void OnRectangleChanged() override { Fit(); }

private:
	void Fit();

	float ratio = 1; // width / height
	Side from = Side::Width;

	FIELDS(ratio, from)
};

}
