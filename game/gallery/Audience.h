#pragma once
#include <Radaz.Sprites/Sway.h>
#include <engine/core/Class.h>

namespace RadazTrovapark::Gallery
{

// Guests that bob along with the show, and jump when there is something to cheer about. All that sways below its object.
class Audience : public Component
{
public:
	void Cheer(float strength); // 1: as high as they can

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	std::vector<Ref<Radaz::Sprites::Sway>> m_Guests;
	float m_Joy = 0;

	FIELDS()
};

}
