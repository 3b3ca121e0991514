#pragma once
#include <Radaz.Sprites/Sway.h>
#include <game/frame/faces/Gaze.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark
{

// Guests, each an object below its own, that bob along with the show and jump when there is something to cheer about. Those
// who have a Gaze can follow somebody with their eyes, those with a Mood can be startled.
class Audience : public Component
{
public:
	void Cheer(float strength); // 1: as high as they can
	void LookAt(SceneObject* target);
	void Show(std::string_view mood);

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	float m_Period = 1.2f; // seconds, of their bobbing

	std::vector<Ref<Radaz::Sprites::Sway>> m_Guests;
	std::vector<Ref<Gaze>> m_Eyes;
	std::vector<Ref<Mood>> m_Faces;
	float m_Joy = 0;

	FIELDS(m_Period)
};

}
