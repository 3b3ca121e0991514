#pragma once
#include <Radaz.Sprites/RadazSprite.h>

namespace RadazTrovapark
{

// The bulbs of a frame, bright and dull ones in turn: once a second the light softly goes on to the next.
class SwappingBulbs : public Component
{
public:
	void SetColors(const Color& first, const Color& second);

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void Show();

	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Bulbs;
	Color m_Colors[2];
	float m_Sizes[2] = {};
	float m_Shown = 0; // 1: swapped

	FIELDS()
};

}
