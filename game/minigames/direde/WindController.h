#pragma once
#include "ArrowsConfig.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <game/frame/faces/Mood.h>
#include <game/frame/stage/PopIn.h>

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

protected:
	void OnWake() override;

private:
	void SetWindUI();
	void MoveCloud(glm::vec2 place);
	void ShowGusts(int count);

	Ref<SceneObject> m_Cloud, m_Gusts;
	Ref<Mood> m_Face;
	Ref<PopIn> m_Dial;                          // while there is wind
	Ref<SceneObject> m_Needle, m_Line, m_Tip;

	int m_CurrentWindLevel = 0, m_CurrentTurn = 0;
	glm::vec2 m_CurrentWindDirection{0};

	FIELDS(m_Cloud, m_Gusts, m_Face, m_Dial, m_Needle, m_Line, m_Tip)
};

}
