#pragma once
#include "ViralProgression.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark::Rudaz
{

// Who has been won with the last round, as it leads the swarm for the first time, and how many there are already.
class NewSkinSign : public Component
{
public:
	void Show(const ViralProgression& progression);

private:
	Ref<Radaz::UI::Components::Text::LocalizedText> m_Name;
	Ref<Radaz::UI::Components::Text::BoundedText> m_UnlockVirusCounter;

	FIELDS(m_Name, m_UnlockVirusCounter)
};

}
