#pragma once
#include <engine/core/Component.h>
#include <engine/drawing/MeshRenderer.h>

namespace Radaz::Flow
{

// Darkens what lies behind a popup. Nothing can be touched through it; once the last popup has left, the light comes back slowly,
// but touches at once.
class Veil : public Component
{
public:
	void Show(float depth);
	void Hide();

private:
	float PlaceSeen() const;
	void FadeTo(float darkness);
	void Darken(float darkness, float before);

	Ref<MeshRenderer> m_Sheet;
	Ref<MeshRenderer> m_SheetBefore; // still leaves the place where it lay until now
	Ref<SceneObject> m_Barrier;
	float m_Strength = 0.72f;

	float m_Darkness = 0, m_DarknessBefore = 0; // of both together, and what the second adds to that
	bool m_IsShown = false;

	FIELDS(m_Sheet, m_SheetBefore, m_Barrier, m_Strength)
};

}
