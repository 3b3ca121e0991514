#pragma once
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark::DizuZidid
{

// A word of praise for a golden fruit.
class HypeCalloutController : public Component
{
public:
	void Praise();

private:
	Ref<PopIn> m_Banner;
	Ref<Radaz::UI::Components::Text::LocalizedText> m_Text;
	float m_AnimationTime = 1.3f; // seconds

	int m_Word = -1;

	FIELDS(m_Banner, m_Text, m_AnimationTime)
};

}
