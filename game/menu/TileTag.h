#pragma once
#include <Radaz.Sprites/Plate.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <game/meta/schedule/GameScheduleService.h>

namespace RadazTrovapark::MainMenu
{

// The tag on the open tile of a game that is new or leaves soon.
class TileTag : public Component
{
public:
	using eGameStatus = GameSchedule::GameScheduleService::eGameStatus;

	bool Initialize(eGameStatus status); // whether there is anything to say

protected:
	void OnWake() override { m_TextMesh = &m_Text->Need<TextMesh>(); }
	void OnLateFrame() override;

private:
	Ref<Radaz::Sprites::Plate> m_Plate;
	Ref<Radaz::UI::Components::Text::LocalizedText> m_Text;
	Ref<TextMesh> m_TextMesh;
	float m_Width = 0;

	FIELDS(m_Plate, m_Text)
};

}
