#pragma once
#include "GameScrollController.h"
#include "GridBackground.h"
#include <game/frame/motion/BackgroundLightController.h>
#include <game/frame/turning/StageCameraController.h>

namespace RadazTrovapark::MainMenu
{

// What is built on the menu's stage: the wheel that comes out of its dais, the lights, and the camera before it all.
class MenuStage : public Component
{
public:
	static constexpr float FocusTime = 0.6f; // seconds

	void Initialize(); // the wheel waits in the dais
	GameScrollController& Wheel() const { return *m_Scroller; }
	bool IsWheelIn() const { return m_IsWheelIn; }
	void LetWheelComeSpinning() { m_WheelComesSpinning = true; } // next time

	void SlideInWheel(const Callback<>& onDone = {}, bool enableTouch = true);
	void SlideOutWheel(const Callback<>& onDone = {});
	void WheelTouchToggle(bool isEnabled);
	void FocusStage(const Callback<>& onDone = {}); // the camera goes up to the podium
	void DeFocusStage();

	BackgroundLightController& Lights() const { return *m_Lights; }
	void OpenLights(); // like fans, for a moment
	void Darken(bool isDark, float seconds = 0.3f); // the stage with its lights, but neither the desk nor what stands before the wheel
	void SetNight(bool isNight, float seconds);     // the same, but the lights stay as they are
	bool IsDark() const { return m_Night->IsActive(); }
	void ShowDais(bool isShown);
	void BlastGrid(float seconds, const Callback<>& onDone = {}) { m_Grid->Blast(seconds, onDone); }
	void ThrowConfetti(); // from the middle

private:
	void SlideWheel(float height, const Callback<>& onDone);
	void SetWheelSeen(bool isSeen);

	Ref<GameScrollController> m_Scroller;
	Ref<SceneObject> m_WheelAnchor, m_Drum, m_WheelTouch, m_Camera;
	Ref<SceneObject> m_Lid; // closes the hole that the wheel leaves
	std::vector<Ref<SceneObject>> m_Dais; // its parts
	Ref<GridBackground> m_Grid;
	Ref<BackgroundLightController> m_Lights;
	Ref<SceneObject> m_Night, m_Confetti;
	Ref<StageCameraController> m_StageCameraController; // may be missing
	float m_WheelOffScreenPosition = -1160; // units below its place, where the dais hides it
	float m_WheelRevealSpeed = 0.5f;        // seconds

	float m_AnchorHeight = 0, m_DrumHeight = 0; // of the wheel in its place
	float m_CameraPlace = 0;
	bool m_IsWheelIn = false;
	bool m_WheelComesSpinning = false;

	FIELDS(m_Scroller, m_WheelAnchor, m_Drum, m_WheelTouch, m_Camera, m_Lid, m_Dais, m_Grid, m_Lights, m_Night, m_Confetti, m_StageCameraController, m_WheelOffScreenPosition, m_WheelRevealSpeed)
};

}
