#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::MainMenu
{

// The background of a stage round which a camera goes: layers that pass without an end, the first one the fastest, what
// stands before them, and a texture that moves along.
//
//     <BackgroundCameraController m_BackgroundPanLayerMultiplier="-0.3">
//         <m_BGLayers><item m_BackgroundParent="#hills" m_BackgroundOne="#hills1" m_BackgroundTwo="#hills2"/></m_BGLayers>
//     </BackgroundCameraController>
class BackgroundCameraController : public Component
{
public:
	void PanBackground(float movement); // degrees that the camera has turned in this frame

protected:
	void OnWake() override;

private:
	struct BackgroundLayer
	{
		Ref<SceneObject> m_BackgroundParent;
		Ref<SceneObject> m_BackgroundOne, m_BackgroundTwo; // below it, side by side

		FIELDS(m_BackgroundParent, m_BackgroundOne, m_BackgroundTwo)
	};

	float m_BackgroundWidth = 1024;
	float m_BackgroundPanFactor = -1;         // units for each degree; negative: to the left
	float m_BackgroundPanLayerMultiplier = 0; // that each further layer has less
	std::vector<BackgroundLayer> m_BGLayers;
	Ref<MeshRenderer> m_BackgroundRenderer;   // may be missing
	glm::vec2 m_MaterialScrollDirection{0};
	float m_BGMaterialScrollFactor = -1;      // of that, in a sixtieth of a second
	Ref<SceneObject> m_ForegroundParent;      // may be missing
	Ref<SceneObject> m_ForegroundOne, m_ForegroundTwo;
	float m_ForegroundWidth = 1024;
	float m_ForegroundPanFactor = -1;         // of the last layer's way; negative: along with it

	Ref<Material> m_BackgroundMaterial;

	FIELDS(m_BackgroundWidth, m_BackgroundPanFactor, m_BackgroundPanLayerMultiplier, m_BGLayers, m_BackgroundRenderer, m_MaterialScrollDirection, m_BGMaterialScrollFactor,
		m_ForegroundParent, m_ForegroundOne, m_ForegroundTwo, m_ForegroundWidth, m_ForegroundPanFactor)
};

// Turns a stage slowly round, or the camera round the stage, and lets the background pass.
//
//     <StageCameraController m_RotatingPivot="#pivot" m_RotateAxis="0 1 0" m_RotateSpeed="4" m_RotateOnAwake="true" BackgroundCameraController="#background"/>
class StageCameraController : public Component
{
public:
	void PlayRotation() { m_IsRotating = true; }
	void PauseRotation() { m_IsRotating = false; }

protected:
	void OnWake() override { m_IsRotating = m_RotateOnAwake; }
	void OnFrame() override;

private:
	Ref<SceneObject> m_RotatingPivot;
	glm::vec3 m_RotateAxis{0};
	float m_RotateSpeed = 0; // degrees a second
	bool m_RotateOnAwake = false;
	Ref<MainMenu::BackgroundCameraController> BackgroundCameraController; // may be missing

	bool m_IsRotating = false;

	FIELDS(m_RotatingPivot, m_RotateAxis, m_RotateSpeed, m_RotateOnAwake, BackgroundCameraController)
};

}
