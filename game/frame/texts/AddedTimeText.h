#pragma once
#include <Radaz.Colors/Palette.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Curve.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark
{

// A number that rises on the screen, and shrinks away: "+5".
class AddedTimeText : public Component
{
public:
	bool IsAvailable() const { return !m_Timer.IsStarted(); }

	void AddPoints(glm::vec2 from, const SceneObject* target, const Color& color, int points, Callback<> onDone);
	void UpdateText() { m_Timer.Update(); }
	void MakeRoomFor(const AddedTimeText& added); // it shrinks away where one would be read through the other

protected:
	void OnWake() override;

private:
	struct Area { glm::vec2 middle{0}, half{0}; };

	Area Written() const; // number and words
	void KeepInPicture();
	void OnTimerUpdate();
	void OnTimerDone();
	void SetOpacity(float opacity);

	float m_MoveTime = 1;      // seconds
	float m_Rise = 50;         // how far, when it doesn't fly somewhere
	float m_Punch = 0.35f;     // by which it is larger for a moment
	float m_PunchTime = 0.25f; // seconds
	Curve m_MoveCurve = Curve::Straight();
	Curve m_ColorCurve;        // of the opacity
	std::vector<Ref<Radaz::UI::Components::Text::LocalizedText>> m_Texts; // words that come along with the number

	Ref<Radaz::UI::Components::Text::BoundedText> m_Text; // below it
	glm::vec3 m_StartPosition{0}, m_TargetPosition{0};
	Callback<> m_OnDone;
	Radaz::Utilities::Timer m_Timer;

	FIELDS(m_MoveTime, m_Rise, m_Punch, m_PunchTime, m_MoveCurve, m_ColorCurve, m_Texts)
};

// Several of them, for numbers that follow each other quickly. They begin where the place is seen, and stay in the picture.
// Gain.h does this and all else that goes with a gain.
class AddTimeTextController : public Component
{
public:
	bool AddTime(glm::vec3 startPosition, int points, Callback<> onDone = {}); // false when none is free: then it isn't shown

protected:
	void OnFrame() override;

private:
	AddedTimeText* FreeText(); // none while all are under way

	std::vector<Ref<AddedTimeText>> m_TextPool;
	bool m_IsGrowing = false;  // it makes another one when all are under way
	Ref<Camera> m_GameCamera;  // none: the one that shows the world
	Ref<SceneObject> m_Target; // on the screen, where the numbers fly; none: straight up
	glm::vec2 m_Beside{0};     // on the screen, from the place: towards the middle of the picture, and up
	Color m_TextColor = Radaz::Colors::Palette::Amber;

	FIELDS(m_TextPool, m_IsGrowing, m_GameCamera, m_Target, m_Beside, m_TextColor)
};

}
