#pragma once
#include <engine/core/Class.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::MainMenu
{

// Shows only what of its object lies below the height of another one. Its material is one with _ClipTop.
class CutAbove : public Component
{
protected:
	void OnWake() override { m_Renderer = &Need<MeshRenderer>(); }
	void OnLateFrame() override;

private:
	Ref<MeshRenderer> m_Renderer;
	Ref<SceneObject> m_Edge;
	float m_Below = 0; // units
	float m_Height = 0;

	FIELDS(m_Edge, m_Below)
};

}
