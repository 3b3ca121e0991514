#pragma once
#include <Radaz.Sprites/Plate.h>
#include <engine/text/TextMesh.h>

namespace Radaz::UI::Components
{

// The face of one choice among several: mint when it is chosen, and its text can be read on either colour.
class ChoiceFace : public Sprites::Plate
{
public:
	void SwitchSprite(const std::string& state) override; // on, off

private:
	Ref<TextMesh> m_Text;

	FIELDS(m_Text)
};

}
