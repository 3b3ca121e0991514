#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/MeshRenderer.h>

namespace Radaz::Platforms::Dialogs
{

// A ring of running lamps above everything else. Nothing can be touched while it is there; what is over soon never shows it.
class BusyBox : public Component
{
public:
	static BusyBox* Show(bool darkens); // until its object is destroyed

protected:
	void OnWake() override;
	void OnDestroy() override;
	void OnFrame() override;

private:
	Ref<Camera> m_Camera;
	Ref<MeshRenderer> m_Veil;
	Ref<SceneObject> m_Ring;
	Ref<MeshFilter> m_Lamps;
	Ref<Mesh> m_Mesh;
	float m_Time = 0;
	bool m_Darkens = true;

	FIELDS(m_Camera, m_Veil, m_Ring, m_Lamps)
};

}
