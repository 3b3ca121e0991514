#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::Launch
{

// The maker's name on the phone's screen, where the start screen has left its smile and its ball. The smile throws the ball,
// and it lands as the nose of the name. Then it turns out that the phone is the screen of the host's head.
//
// Clips move the first four values.
class MakersPicture : public Component
{
protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	void Draw();
	void ShowLetters();

	float m_Time = 0;   // seconds since the smile began to throw; after one all is still
	float m_Shrunk = 0; // 1: as small as the host's screen
	float m_Off = 0;    // 1: switched off like an old television, so that his face can be seen
	bool m_HasLostNose = false; // the ball has dropped out of the picture
	Ref<SceneObject> m_Head; // the shell of it; without one there is nothing to shrink to
	Ref<SceneObject> m_Letters;
	Ref<MeshFilter> m_Behind, m_Before; // the letters

	Ref<Mesh> m_Back, m_Front;
	glm::vec4 m_Drawn{-1}; // the values that the picture shows, with the window's height

	FIELDS(m_Time, m_Shrunk, m_Off, m_HasLostNose, m_Head, m_Letters, m_Behind, m_Before)
};

}
