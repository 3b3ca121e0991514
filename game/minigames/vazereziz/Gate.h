#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::VazeReziz
{

// Two stars with a line of light between them, where the next level begins. Dots run up the line until it is passed.
class Gate : public Component
{
public:
	void Place(glm::vec3 top, glm::vec3 bottom);
	void Hide();
	bool Test(glm::vec2 ball); // true when the ball has just passed it

protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	Ref<Mood> m_Top, m_Bottom;
	Ref<SceneObject> m_Dots;  // one that is copied
	Ref<Burst> m_Sparks;
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Line;
	float m_Length = 0;
	float m_Light = 1;
	bool m_IsPassed = true;

	FIELDS(m_Top, m_Bottom, m_Dots, m_Sparks)
};

}
