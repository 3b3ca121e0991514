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
		if (!m_Rect) FindRect();
		return *m_Rect;
	}

protected:
	void AddNeeded() override;

private:
	void FindRect() const;

	mutable RectTransform* m_Rect = nullptr; // as long as its object

	FIELDS()
};

}
