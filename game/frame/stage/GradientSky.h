#pragma once
#include <engine/drawing/Gradient.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark
{

// A sky whose colours, from the bottom to the top, go over into others.
//
//     <GradientSky m_Colors="0 #6A3DC8 0.5 #32207A 1 #1A0F3C"/>            sky->FadeTo(morning, 2);
class GradientSky : public Component, public IMeshSource
{
public:
	void SetColors(const Gradient& colors);
	void FadeTo(const Gradient& colors, float seconds);
	const Gradient& Colors() const { return m_Colors; }
	const Mesh* MeshToDraw() const override { return m_Mesh; }

protected:
	void AddNeeded() override;
	void OnWake() override;
	void OnDestroy() override;

private:
	void Show(const Gradient& colors);

	Gradient m_Colors;
	glm::vec2 m_Size{768, 1366};
	Ref<Mesh> m_Mesh;

	FIELDS(m_Colors, m_Size)
};

}
