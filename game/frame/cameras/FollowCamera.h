#pragma once
#include <engine/drawing/Camera.h>

namespace RadazTrovapark
{

// Takes the camera along with a hero. The scene shows how the two stand to each other, and that is kept:
//
//     <object name="Camera" position="0 5.5 -9.6"><Camera .../><FollowCamera m_Target="#hero" m_Share="1 0 1"/></object>
//
// Without a camera on its object or below, the app's main one goes along. All that lies below the object does too: sky,
// weather, the place where obstacles appear. It moves in physics steps, as its target should, so all is drawn smoothly and
// feels the same at any frame rate.
//
// A game whose camera looks elsewhere derives from it and says where: Goal(). In another way of getting there: Next().
class FollowCamera : public Component
{
public:
	void Follow(SceneObject* target); // none: it stays where it is
	void Jump();                      // it is there at once: the hero is back at his start
	void JumpToStart() { JumpTo(m_Start); } // to where the scene put it
	void JumpTo(glm::vec3 place);
	void Move(glm::vec3 by) { Put(Owner().Position() + by); } // for a game that passes by itself, in physics steps
	void Shake(glm::vec3 by, float seconds, int swings = 3); // with all that it carries

	void SetSmoothTime(float seconds) { m_SmoothTime = seconds; }
	void SetCatchUp(float share) { m_CatchUp = share; }
	void SetLead(glm::vec3 lead) { m_Lead = lead; }
	void SetLimits(glm::vec3 lowest, glm::vec3 highest) { m_Lowest = lowest, m_Highest = highest; }

protected:
	virtual std::optional<glm::vec3> Goal() const;           // none: it stays where it is
	virtual glm::vec3 Next(glm::vec3 place, glm::vec3 goal); // one physics step on

	void OnWake() override;
	void OnEnable() override;
	void OnPhysicsStep() override;
	void OnDisable() override;

	SceneObject* Target() const { return m_Target; }
	glm::vec3 Start() const { return m_Start; }
	glm::vec3 Lead() const { return m_Lead; }

private:
	void KeepDistance();
	void Put(glm::vec3 place);
	glm::vec3 WithinLimits(glm::vec3 place) const { return glm::clamp(place, m_Lowest, m_Highest); }

	Ref<SceneObject> m_Target;
	glm::vec3 m_Share{1, 1, 0};              // of the target's way: it goes along with 1, not at all with 0
	glm::vec3 m_Lead{0};                     // how much further ahead it looks than in the scene
	float m_SmoothTime = 0.15f;              // seconds that it lags behind, like a spring that never swings over
	float m_MaxSpeed = 1e9f;                 // units a second
	float m_CatchUp = 0;                     // or the share of its way that it goes in a second: off quickly, slow to arrive
	glm::vec3 m_Lowest{-1e9f}, m_Highest{1e9f}; // places for it

	Ref<SceneObject> m_MainCamera;           // none: it has one of its own
	glm::vec3 m_MainCameraPlace{0};          // before it was taken along
	glm::vec3 m_Start{0}, m_Velocity{0};
	std::optional<glm::vec3> m_Distance;     // from the target

	FIELDS(m_Target, m_Share, m_Lead, m_SmoothTime, m_MaxSpeed, m_CatchUp, m_Lowest, m_Highest)
};

}
