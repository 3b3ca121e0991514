#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::GameOver
{

// Lays light bulbs along the edge of a board with round corners. White and amber ones change places twice a second.
class BulbFrame : public Component
{
protected:
	void OnWake() override;
	void OnFrame() override;

private:
	glm::vec2 PlaceAt(float way) const; // along the edge, clockwise from the upper left corner
	void Light(int step);

	glm::vec2 m_Size{620, 648};
	float m_Corner = 42;
	float m_Distance = 37; // from one to the next, about
	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Bulbs;
	int m_Step = -1;

	FIELDS(m_Size, m_Corner, m_Distance)
};

}
