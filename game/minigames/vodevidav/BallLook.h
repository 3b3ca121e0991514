#pragma once
#include "BallColor.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <game/frame/faces/Gaze.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::VodevIdav
{

// What is seen of a ball. It rolls, but its picture always looks out of the screen: only the face slides along a little.
class BallLook : public Component
{
public:
	void Dress(eBallColor color);
	void Appear(float delay);
	void Melt(float seconds);  // hidden so long, then it is there and swells
	void Puff(float seconds);  // holds its breath, and blinks
	void Squash();
	void Hop();                // greets
	void LookAt(SceneObject* target);
	void Feel(std::string_view mood);
	Mood& Face() const { return *m_Face; }

protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	void SlideFace(glm::vec3 place);

	Ref<Radaz::Sprites::RadazSprite> m_Round, m_Flash;
	Ref<SceneObject> m_Picture; // all but the shadow
	Ref<SceneObject> m_Shadow, m_Bomb, m_FaceHolder;
	Ref<Mood> m_Face, m_Character; // the latter are the calm faces, one for each colour

	std::vector<Ref<Gaze>> m_Gazes;
	Ref<SceneObject> m_Target;
	std::string_view m_Feeling;
	glm::vec3 m_LastPlace{0};

	FIELDS(m_Round, m_Flash, m_Picture, m_Shadow, m_Bomb, m_FaceHolder, m_Face, m_Character)
};

}
