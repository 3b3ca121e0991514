#pragma once
#include <Radaz.Sprites/Plate.h>

namespace RadazTrovapark::VevuZuvodo
{

// The rockets that are left for a planet, in a column that empties from the top.
class DartUI : public Component
{
public:
	void SetUpDartUI(int totalDarts);
	void UpdateDartUI(int usedDarts);

private:
	Ref<Radaz::Sprites::RadazSprite> m_DartUIPrefab;
	Ref<Radaz::Sprites::Plate> m_Plate;
	glm::vec3 m_DartSpacing{0, 30, 0};

	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_UIDarts;
	int m_TotalDarts = 0;

	FIELDS(m_DartUIPrefab, m_Plate, m_DartSpacing)
};

}
