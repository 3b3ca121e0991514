#pragma once
#include <Radaz.Sprites/Tilemap.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DavoVuvu
{

// Tins that sleep in the narrow holes of the floor, and wake one after the other while the floor is painted.
class TinShelf : public Component
{
public:
	void Fill(const Radaz::Sprites::Tilemap& floor, const Radaz::Sprites::CellBounds& pond);
	void Wake(float share); // of the floor, 0 to 1
	void Hop();

protected:
	void OnWake() override;

private:
	std::vector<Ref<Mood>> m_Tins;
	size_t m_Count = 0, m_Awake = 0;

	FIELDS(m_Tins)
};

}
