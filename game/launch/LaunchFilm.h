#pragma once
#include <Radaz.Flow/View.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/animation/Timeline.h>

namespace RadazTrovapark::Launch
{

// A screen of the launch. What others show as a film, its scene plays live; then the flow goes on with the action that
// "FLOW_ACTION_ON_CLOSED" names. A tap leads to the film's last moments.
class LaunchFilm : public Radaz::Flow::View
{
public:
	void OnViewOpened() override;

private:
	Routine Play();
	void Skip();
	void OnEnded();

	Ref<Timeline> m_Film;
	Ref<Radaz::UI::Components::UIButton> m_Skip;
	float m_SkipTo = 0; // seconds

	FIELDS(m_Film, m_Skip, m_SkipTo)
};

}
