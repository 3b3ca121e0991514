#pragma once
#include <engine/core/Class.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::RiroZArar
{

// The wide old tunnel round the tube: rims of rock that the drill passes, darker the farther away they are. What the camera
// has passed comes again at the far end, each time with another of the things that lie below it.
class OldTunnel : public Component
{
public:
	void SetColors(const Color& near, const Color& far) { m_Near = near, m_Far = far; }

protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	struct Rim
	{
		Ref<SceneObject> object;
		Ref<Material> material;
		float y = -1;
	};

	static void ShowThing(const SceneObject& rim, int lap);

	Ref<Camera> m_Camera;
	float m_Spacing = 3.36f;

	std::vector<Rim> m_Rims;
	Color m_Near, m_Far;

	FIELDS(m_Camera, m_Spacing)
};

}
