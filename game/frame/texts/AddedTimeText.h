#pragma once
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Curve.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark
{

// A number that rises from where something was gained, and fades: "+5".
class AddedTimeText : public Component
{
public:
	bool IsAvailable() const { return !m_Timer.IsStarted(); }

	void Initialize(SceneObject* target); // once the cameras are there; without a target it rises straight up
	void AddPoints(glm::vec3 startPosition, int points, Callback<> onDone = {}); // from a place in the game's world
	void UpdateText() { m_Timer.Update(); }

protected:
	void OnWake() override;

private:
	void OnTimerUpdate();
	void OnTimerDone();
	void SetOpacity(float opacity);

	Ref<Camera> m_GameCamera;  // none: the main one
	Ref<SceneObject> m_Hoop;   // something as deep in the world as the play is; only for cameras that see in perspective
	float m_MoveTime = 1;      // seconds
	Curve m_MoveCurve = Curve::Straight();
	Curve m_ColorCurve;        // of the opacity
	Color m_TextColor;
	std::vector<Ref<Radaz::UI::Components::Text::LocalizedText>> m_Texts; // words that come along with the number

	Ref<Radaz::UI::Components::Text::BoundedText> m_Text; // below it
	Ref<SceneObject> m_Target;
	float m_GUIToGameCameraSizeRatio = 0; // units of the world, at that depth, to a unit of the screen
	glm::vec3 m_StartPosition{0}, m_TargetPosition{0};
	Callback<> m_OnDone;
	Radaz::Utilities::Timer m_Timer;

	FIELDS(m_GameCamera, m_Hoop, m_MoveTime, m_MoveCurve, m_ColorCurve, m_TextColor, m_Texts)
};

// Several of them, for gains that follow each other quickly.
//
//     m_Gains->AddTime(fruit->Position(), 5);
class AddTimeTextController : public Component
{
public:
	void Initialize();
	bool AddTime(glm::vec3 startPosition, int points, Callback<> onDone = {}); // false while all are under way: then it isn't shown

protected:
	void OnFrame() override;

private:
	std::vector<Ref<AddedTimeText>> m_TextPool;
	Ref<SceneObject> m_Target; // where the numbers fly; none: straight up

	FIELDS(m_TextPool, m_Target)
};

}
