#pragma once
#include "RectTransform.h"

namespace Engine
{

// The base of what works with its object's rectangle and shows nothing itself: groups, wishes, masks. It brings the rectangle.
class CanvasPart : public Component
{
public:
	RectTransform& Rect() const
	{
		if (!m_Rect) m_Rect = &Need<RectTransform>();
		return *m_Rect;
	}

protected:
	void AddNeeded() override
	{
		if (!Get<RectTransform>()) Add<RectTransform>();
	}

private:
	mutable RectTransform* m_Rect = nullptr; // as long as its object

	FIELDS()
};

}
