#pragma once
#include <Radaz.Sprites/RadazSprite.h>

namespace RadazTrovapark::VodevIdav
{

// Dots that run to where a shot will go. They are the objects below its own.
class AimingGuide : public Component
{
public:
	void Show(glm::vec3 from, glm::vec3 to);
	void Hide() { Owner().SetActive(false); }

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Dots;
	glm::vec3 m_From{0}, m_To{0};
	float m_Run = 0; // parts of a step

	FIELDS()
};

}
