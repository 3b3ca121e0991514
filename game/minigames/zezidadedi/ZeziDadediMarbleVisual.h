#pragma once
#include <engine/core/Class.h>
#include <engine/audio/AudioClip.h>
#include <engine/drawing/Camera.h>
#include <game/frame/faces/Gaze.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::ZeziDadedi
{

// What is seen of a marble: the ball rolls, and the picture of its face on the glass always looks out of the screen.
class ZeziDadediMarbleVisual : public Component
{
public:
	void Follow(const SceneObject& marble); // the body that rolls
	void StandAt(glm::vec3 place);          // and waits
	void PopUp(float delay);                // where it stands
	void Leave();                           // it is gone
	void LeapFrom(glm::vec3 place, float seconds); // in a high arc to where its marble already is
	void LookAt(ZeziDadediMarbleVisual& other);
	void Squeeze(glm::vec3 way); // flat that way for a blink, and round again
	void Crouch(float seconds);  // deeper, and up again
	Mood& Face() const { return *m_Mood; }
	bool IsFalling() const { return m_IsFalling; }

protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	void Lean(float speed);
	void TurnFaceToCamera();
	void ShowBall(bool isRound);
	void Flatten(glm::vec3 way, float seconds, float depth);
	void ShowFalling(bool isFalling);

	Ref<Camera> m_Camera;
	Ref<SceneObject> m_Ball, m_Picture;
	Ref<SceneObject> m_Squeezed; // holds both
	Ref<SceneObject> m_Whistle;  // lines above it, as it falls
	Ref<AudioClip> m_FallsSFX;
	Ref<SceneObject> m_Flat;     // a picture of the ball, as long as it only stands there: that costs less

	Ref<const SceneObject> m_Marble;
	Ref<Mood> m_Mood;
	glm::quat m_Aslant{1, 0, 0, 0}; // how the ball lies at rest
	glm::vec3 m_Apart{0};           // from the marble, while it leaps
	float m_Spin = 0;               // and as it whirls meanwhile
	float m_Lean = 0;
	bool m_IsFalling = false;

	FIELDS(m_Camera, m_Ball, m_Picture, m_Squeezed, m_Whistle, m_FallsSFX, m_Flat)
};

}
