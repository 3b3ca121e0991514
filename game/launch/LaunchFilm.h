#pragma once
#include <Radaz.UI.Components/UIButton.h>
#include <Radaz.Videos/Views/VideoView.h>
#include <engine/animation/Timeline.h>

namespace RadazTrovapark::Launch
{

// A film of the launch, which its scene plays live. A tap leads to its last moments.
class LaunchFilm : public Radaz::Videos::Views::VideoView
{
protected:
	void LoadVideoResource() override;

private:
	Routine Play();
	void Skip();
	void OnEnded();

	Ref<Timeline> m_Film;
	Ref<Radaz::UI::Components::UIButton> m_Skip;
	float m_SkipTo = 0;      // seconds
	std::string m_FilmName; // for reports
	bool m_IsSkipped = false;

	FIELDS(m_Film, m_Skip, m_SkipTo, m_FilmName)
};

}
