#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::Launch
{

// The picture of the loading screen: the wall of hexagons that covers the screen between two views has a hole, and behind it
// the host juggles those that are missing, and hums. Lamps run round it.
class HexagonRoom : public Component
{
protected:
	void OnWake() override;
	void OnEnable() override;
	void OnDisable() override;
	void OnLateFrame() override;

private:
	void Draw(int lamp);
	void Juggle();

	float m_Opened = 0; // how far the hole is, 0 to 1; clips move it
	Ref<Camera> m_Camera;
	Ref<MeshFilter> m_Room, m_Wall; // behind the host, and before him
	std::vector<Ref<SceneObject>> m_Tokens;

	Ref<Mesh> m_Mesh;
	float m_Time = 0;
	glm::vec3 m_Drawn{-1}; // opened, lamp, height

	FIELDS(m_Opened, m_Camera, m_Room, m_Wall, m_Tokens)
};

}
