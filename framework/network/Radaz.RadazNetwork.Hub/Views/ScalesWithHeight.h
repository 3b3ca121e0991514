#pragma once
#include <engine/canvas/CanvasPart.h>

namespace Radaz::RadazNetwork::Hub
{

// Makes what is drawn for a certain height smaller where there is less room. It stands on the lower edge of its element.
//
//     <ScalesWithHeight m_Content="#stage" m_Height="664"/>
class ScalesWithHeight : public CanvasPart
{
protected:
	void OnRectangleChanged() override { m_Content->SetLocalScale(std::min(Rect().Size().y / m_Height, 1.f)); }

private:
	Ref<SceneObject> m_Content;
	float m_Height = 0;

	FIELDS(m_Content, m_Height)
};

}
