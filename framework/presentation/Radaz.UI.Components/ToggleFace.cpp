/*
 * Changes the track's sprite with the state and slides the knob to the mirrored side, or sets it
 * there directly the first time.
 */
#include "ToggleFace.h"

namespace Radaz::UI::Components
{

REGISTER(ToggleFace)

namespace { constexpr float SlideTime = 0.18f; }

void ToggleFace::SwitchSprite(const std::string& state)
{
	if (state == m_State) return;
	const bool isFirst = m_State.empty();
	// Must be read before the knob is first moved, since both places derive from it.
	if (isFirst) m_KnobOn = m_Knob->LocalPosition();
	m_State = state;
	SetCurrentSprite("toggle-track-" + state);
	const glm::vec3 place = m_KnobOn * glm::vec3(state == "on" ? 1 : -1, 1, 1);
	Tweens::Kill(m_Knob.Get());
	if (isFirst) m_Knob->SetLocalPosition(place);
	else Tween::MoveLocal(m_Knob, place, SlideTime).Ease(Ease::OutQuad).RealTime();
}

}
