#pragma once
#include "SpriteName.h"
#include <engine/core/Component.h>

namespace Radaz::Sprites
{

// Lays a drawing along the Line or Trail on the same object. One that runs to the right is pulled from end to end; a strip
// (data-repeat-x, -y) is repeated, in the proportions of its drawing.
//
//     <Line startWidth="12" endWidth="12"/><SpriteLine sprite="vazereziz/rope" strip="Y"/>
class SpriteLine : public Component
{
public:
	enum class Strip { None, X, Y };

	SpriteName sprite;
	Strip strip = Strip::None;

	void SetSprite(const std::string& name) { sprite.name = name; m_Shown.clear(); } // of the same atlas

protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	void ShowIfChanged();

	std::string m_Shown;
	float m_ScreenScale = 0; // that it was shown for

	FIELDS(sprite, strip)
};

}
