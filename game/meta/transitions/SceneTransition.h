#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::Transitions
{

// Covers the whole screen and uncovers it, with a wall of hexagons or a fade, above everything else.
class SceneTransition : public Component
{
public:
	void Initialize();
	void SetColor(const Color& color) { m_Color = color; } // of the hexagons

	void HideScreenFade(float timeToHide, const Callback<>& onDone = {}) { Begin(true, 1, timeToHide, onDone); }
	void HideScreenHex(float timeToHide, const Callback<>& onDone = {}) { Begin(false, 1, timeToHide, onDone); }
	void ShowScreenFade(float timeToShow, const Callback<>& onDone = {}) { Begin(true, 0, timeToShow, onDone); }
	void ShowScreenHex(float timeToShow, const Callback<>& onDone = {}) { Begin(false, 0, timeToShow, onDone); }
	void HideScreenImmediate() { Begin(false, 1, 0, {}); }
	void ShowScreenImmediate() { Begin(false, 0, 0, {}); }

	bool IsScreenHidden() const { return m_Covered == 1; }
	bool IsRunning() const { return m_Covered != m_Wanted; }
	bool IsHidingScreen() const { return m_Covered < m_Wanted; }

protected:
	void OnFrame() override;

private:
	void Begin(bool isFade, float covered, float time, const Callback<>& onDone);
	void Show();
	void OnTransitionComplete();

	Ref<SceneObject> m_Root; // of all that is seen
	Ref<Camera> m_Camera;
	Ref<SceneObject> m_TouchBlocker;
	Ref<MeshRenderer> m_HexTransitionRenderer, m_FadeTransitionRenderer;

	Color m_Color, m_Night;     // of the hexagons, and of a fade
	float m_OutOfNight = 1;     // when hexagons open what a fade has covered, they first take on their colour
	bool m_IsFadeTransition = false;
	float m_Covered = 0, m_Wanted = 0; // how much of the screen, 0 to 1
	float m_TotalTransitionTime = 0;
	Event<> m_OnTransitionComplete;

	FIELDS(m_Root, m_Camera, m_TouchBlocker, m_HexTransitionRenderer, m_FadeTransitionRenderer)
};

}
