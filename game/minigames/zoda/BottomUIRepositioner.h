#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Zoda
{

// Spreads the pots that a level has evenly between two places, and leaves no gap between them that a finger could hit.
class BottomUIRepositioner : public Component
{
public:
	void RepositionUI();

private:
	static constexpr float BUTTON_PADDING = 3;
	static constexpr float BUTTON_Z_OFFSET = -1;

	Ref<SceneObject> m_LeftAnchor, m_RightAnchor;
	std::vector<Ref<SceneObject>> m_ColorButtons;
	float m_ButtonWidth = 104;
	float m_LeastMargin = 24; // beside the outer ones, for the plate below the chosen pot is wider than the pot

	FIELDS(m_LeftAnchor, m_RightAnchor, m_ColorButtons, m_ButtonWidth, m_LeastMargin)
};

}
