#pragma once
#include <Radaz.Colors/Palette.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>

namespace RadazTrovapark::GameOver
{

// On a leaderboard: what the season is called, and how long it still lasts. The last hour is announced in another colour.
class SeasonTime : public Component
{
protected:
	void OnEnable() override;
	void OnFrame() override;

private:
	void ShowName();

	Ref<Radaz::UI::Components::Text::LocalizedText> m_NewSeasonText; // may be missing
	Ref<SceneObject> m_SeasonTextAnchor;                             // clock and time, hidden between seasons
	Ref<Radaz::UI::Components::Text::BoundedText> m_TimeRemainingText;
	Color m_LastHourColor = Radaz::Colors::Palette::Orange;
	std::chrono::minutes m_Shown{-1};
	std::optional<Date> m_End; // of the season whose name is there

	FIELDS(m_NewSeasonText, m_SeasonTextAnchor, m_TimeRemainingText, m_LastHourColor)
};

}
