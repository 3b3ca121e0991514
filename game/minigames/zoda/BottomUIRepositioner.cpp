/*
 * Places the active pots from left to right between the anchors and widens their colliders until
 * they meet.
 */
#include "BottomUIRepositioner.h"
#include <engine/physics2d/Colliders2D.h>

namespace RadazTrovapark::Zoda
{

REGISTER(BottomUIRepositioner)

void BottomUIRepositioner::RepositionUI()
{
	const auto count = std::count_if(m_ColorButtons.begin(), m_ColorButtons.end(), [](const auto& button) { return button->IsActive(); });
	if (count == 0) return;
	const glm::vec3 left = m_LeftAnchor->Position();
	const float width = std::abs(m_RightAnchor->Position().x - left.x), step = m_ButtonWidth + BUTTON_PADDING;
	// Space is shared evenly, but the outer margins get their minimum at the cost of the gaps.
	// Width 500 with 4 pots gives 15 each; the margins take 24, and the gaps drop to 15 - 2 * 9 /
	// 3 = 9.
	const float even = (width - float(count) * step + BUTTON_PADDING) / float(count + 1), margin = std::max(even, m_LeastMargin);
	const float gap = even - 2 * (margin - even) / float(std::max<long>(count - 1, 1));
	glm::vec3 place = left + glm::vec3(std::clamp(margin + m_ButtonWidth / 2, 0.f, width), 0, 0);
	for (const auto& button : m_ColorButtons)
	{
		if (!button->IsActive()) continue;
		button->SetPosition(place);
		auto& reach = button->Need<BoxCollider2D>();
		reach.SetSize({gap + step, reach.Size().y}); // halfway to its neighbours
		place += glm::vec3(gap + step, 0, BUTTON_Z_OFFSET);
	}
}

}
