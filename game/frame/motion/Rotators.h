#pragma once
#include <engine/animation/Tween.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

// Turns its targets once round, rests, and turns them again.
//
//     <ObjectRotator m_Targets="#wheel" m_RotateLength="1" m_Delay="2" m_PlayOnAwake="true"/>
class ObjectRotator : public Component
{
public:
	void StartRotation(); // once; it goes on by itself

protected:
	void OnWake() override;
	void OnDestroy() override;

private:
	void Show(float degrees);

	std::vector<Ref<SceneObject>> m_Targets;
	float m_RotateLength = 1; // seconds
	float m_Delay = 0;
	bool m_PlayOnAwake = false;
	glm::vec3 m_RotationAxis{0, 0, 1};
	Ease m_EaseType = Ease::InOutCubic;
	Tween m_ActiveTween;

	FIELDS(m_Targets, m_RotateLength, m_Delay, m_PlayOnAwake, m_RotationAxis, m_EaseType)
};

// Turns its object without end, about the object's own axes.
class RotateUpdate : public Component
{
protected:
	void OnFrame() override;

private:
	glm::vec3 m_TurnSpeed{0}; // degrees a second
	bool m_IsHandlingPauseManager = true;

	FIELDS(m_TurnSpeed, m_IsHandlingPauseManager)
};

// Faces the camera, turning about the upright axis only: a flat drawing in a 3D scene.
class Billboard : public Component
{
protected:
	void OnLateFrame() override;

private:
	Ref<SceneObject> m_CameraTransform;

	FIELDS(m_CameraTransform)
};
