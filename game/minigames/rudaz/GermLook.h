#pragma once
#include "ViralProgression.h"
#include <engine/drawing/Color.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::Rudaz
{

// What a germ looks like and how it feels: its arms row, its head leans to where it swims, and its eyes are there first.
class GermLook : public Component
{
public:
	static GermLook* New(eVirus skin, SceneObject* parent);

	void SwimTo(float heading) { m_Heading = heading; } // degrees
	void LookTo(glm::vec2 way) { m_Gaze = way; }
	void Feel(std::string_view mood, float seconds = 0) { m_Face->Show(mood, seconds); }
	bool Feels(std::string_view mood) const { return m_Face->Owner().Find(mood)->IsActive(); }
	void Rest() { m_Face->Rest(); }

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void Tint(const Color& color);

	Ref<SceneObject> m_Arms, m_Head, m_Pupils; // some have their eyes shut, and no pupils
	Ref<Mood> m_Face;
	glm::vec3 m_PupilsAhead{0};
	float m_Heading = 0, m_Lean = 0;
	glm::vec2 m_Gaze{0};
	float m_Time = 0;

	FIELDS()
};

}
