#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::Direde
{

// A cloud that blows arrows off their way, from another side each time, and harder after every few shots.
class WindController : public Component
{
public:
	Event<> Rises;

	void SetNextWindDirection(); // after a shot
	void ResetWindLevel();
	void Storm(); // one last time, with all its might
	void Sulk();  // somebody has outwitted it

	glm::vec2 CurrentWindDirection() const { return m_CurrentWindDirection; } // how far it carries an arrow
	float Strength() const { return float(m_CurrentWindLevel) / float(m_WindDirectionRadiuses.size() - 1); }

protected:
	void OnWake() override;

private:
	void SetWindUI();
	void ShowGusts(int count);

	std::vector<float> m_WindDirectionRadiuses; // by level, units at the target
	std::vector<float> m_WindUIRadiuses;        // by level, how long the dial's arrow is
	int m_TurnsPerLevel = 4;
	Ref<SceneObject> m_Cloud, m_Gusts;
	Ref<Mood> m_Face;
	Ref<SceneObject> m_Needle, m_Line, m_Tip;   // of the dial

	int m_CurrentWindLevel = 0, m_CurrentTurn = 0;
	glm::vec2 m_CurrentWindDirection{0};

	FIELDS(m_WindDirectionRadiuses, m_WindUIRadiuses, m_TurnsPerLevel, m_Cloud, m_Gusts, m_Face, m_Needle, m_Line, m_Tip)
};

}
