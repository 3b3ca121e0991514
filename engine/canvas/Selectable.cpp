/*
 * Turns pointer, key and selection events into flags, derives one state from them and shows it by
 * a tint, a sprite or an event. The handlers set a flag and call ShowState, which does nothing
 * while the state equals the one last shown. Controls enter one shared list as they come into the
 * world, and the arrow keys search it for a neighbour. The selection itself belongs to the event
 * system: Select only asks for it, and the flag follows in OnSelect and OnDeselect.
 */
#include "Selectable.h"
#include "CanvasGroup.h"
#include "EventSystem.h"
#include "Image.h"
#include <engine/animation/Tween.h>
#include <engine/core/PerRun.h>

namespace Engine
{

REGISTER(Selectable)

namespace
{

PerRun<std::vector<Selectable*>> s_Controls; // the oldest first

// In degrees, positive when the second lies clockwise of the first.
float TurnBetween(glm::vec2 from, glm::vec2 to)
{
	// One root serves both lengths. A place right on the starting point has no direction and
	// counts as straight ahead.
	const float lengths = std::sqrt(glm::dot(from, from) * glm::dot(to, to));
	if (lengths < 1e-15f) return 0;
	// Rounding may push the cosine a little past 1, where acos gives no number.
	const float angle = glm::degrees(std::acos(glm::clamp(glm::dot(from, to) / lengths, -1.f, 1.f)));
	// From up (0, 1) to right (1, 0) the cross product is -1, so the turn is +90.
	return from.x * to.y - from.y * to.x < 0 ? angle : -angle;
}

}

const std::vector<Selectable*>& Selectable::All() { return *s_Controls; }

Selectable* Selectable::First()
{
	Selectable* first = nullptr;
	for (Selectable* each : *s_Controls)
	{
		// Sleeping controls are passed over here, while CanLeadTo lets them be reached.
		if (each->navigation.mode == Navigation::Mode::None || !each->IsInteractable() || CanvasGroup::IsCovered(each->Owner())) continue;
		if (each->comesFirst) return each;
		if (!first) first = each;
	}
	return first;
}

void Selectable::EnterWorld()
{
	s_Controls->push_back(this);
	if (!target) target = Get<Graphic>();
	// A finger or key from before it was switched off no longer counts. With no state on record,
	// ShowState reports even one that equals the last.
	m_IsEntered = m_IsPressed = m_IsPressedByKey = m_IsSelected = false;
	m_ShownState.reset();
	ShowState(true);
}

void Selectable::LeaveWorld()
{
	std::erase(*s_Controls, this);
	// Only its own selection is dropped; that of another control stays.
	if (EventSystem* system = EventSystem::Current(); system && system->Selected() == &Owner()) system->Select(nullptr);
}

// ---- its state and look ----

bool Selectable::IsInteractable() const { return isInteractable && CanvasGroup::IsInteractable(Owner()); }

void Selectable::SetInteractable(bool value)
{
	if (isInteractable == value) return;
	isInteractable = value;
	ShowState();
}

Selectable::State Selectable::GetState() const
{
	// The order decides: sleep beats a press, and a press beats the selection. A finger that slid
	// off no longer shows as pressed, but a key needs no finger over the control.
	if (!IsInteractable()) return State::Disabled;
	if ((m_IsPressed && m_IsEntered) || m_IsPressedByKey) return State::Pressed;
	if (m_IsSelected) return State::Selected;
	return m_IsEntered ? State::Highlighted : State::Normal;
}

void Selectable::ShowState(bool isInstant)
{
	if (!IsActiveAndEnabled()) return;
	const State state = GetState();
	if (m_ShownState == state) return;
	// Noted before anyone is told, so a listener that calls ShowState again finds nothing new and
	// doesn't go round in circles.
	m_ShownState = state;
	OnStateChanged(state, isInstant);
	StateChanged(state);
}

void Selectable::OnStateChanged(State state, bool isInstant)
{
	if (!target) return;
	if (transition == Transition::Colors)
	{
		// In the order of State, which is the index; a new state needs an entry here and in the
		// sprites below.
		const Color wanted[] = {colors.normal, colors.highlighted, colors.pressed, colors.selected, colors.disabled};
		target->FadeTint(wanted[int(state)] * colors.multiplier, isInstant ? 0 : colors.fadeDuration);
	}
	auto* image = transition == Transition::Sprites ? dynamic_cast<Image*>(target.Get()) : nullptr;
	const Ref<Sprite> wanted[] = {nullptr, sprites.highlighted, sprites.pressed, sprites.selected, sprites.disabled};
	if (image) image->SetOverride(wanted[int(state)]);
}

void Selectable::SetTarget(Graphic* value)
{
	target = value;
	ShowAnew();
}

void Selectable::SetColors(const ColorBlock& value)
{
	if (colors == value) return;
	colors = value;
	ShowAnew();
}

void Selectable::SetSprites(const SpriteBlock& value)
{
	sprites = value;
	ShowAnew();
}

void Selectable::ShowAnew()
{
	// Repaints without StateChanged, since the state is still the same. Before the first showing
	// there is nothing to repaint.
	if (m_ShownState) OnStateChanged(*m_ShownState, true);
}

// ---- fingers and keys ----

void Selectable::OnPointerEnter(const PointerEvent&)
{
	m_IsEntered = true;
	ShowState();
}

void Selectable::OnPointerExit(const PointerEvent&)
{
	m_IsEntered = false;
	ShowState();
}

void Selectable::OnPointerDown(const PointerEvent&)
{
	m_IsPressed = true;
	// The press is already noted, so OnSelect shows Pressed under the finger and not Selected for
	// a moment.
	if (IsInteractable() && navigation.mode != Navigation::Mode::None) Select();
	ShowState();
}

void Selectable::OnPointerUp(const PointerEvent&)
{
	m_IsPressed = false;
	ShowState();
}

void Selectable::OnSelect()
{
	m_IsSelected = true;
	ShowState();
}

void Selectable::OnDeselect()
{
	m_IsSelected = false;
	ShowState();
}

void Selectable::OnSubmit()
{
	constexpr float Moment = 0.1f;
	if (!IsInteractable()) return;
	m_IsPressedByKey = true;
	ShowState();
	// A submit has no release that would end the pressed look, so a timer does it after 0.1
	// seconds.
	Tween::Delay(this, Moment, [this]
	{
		m_IsPressedByKey = false;
		ShowState();
	}).RealTime();
}

void Selectable::OnMove(MoveDirection direction)
{
	Selectable* next = Neighbour(direction);
	if (next && next->Owner().IsActiveInHierarchy()) next->Select(); // else nothing would be seen to be selected
}

void Selectable::Select()
{
	if (EventSystem* system = EventSystem::Current()) system->Select(&Owner());
}

Selectable* Selectable::Neighbour(MoveDirection direction) const
{
	// In the order of MoveDirection, which is the index.
	const Ref<Selectable> links[] = {navigation.left, navigation.up, navigation.right, navigation.down};
	const Ref<Selectable>& link = links[int(direction)];
	if (navigation.mode == Navigation::Mode::None) return nullptr;
	// Explicit answers with the link even when it is empty. Automatic takes it only if keys can
	// reach it, and searches otherwise.
	if (navigation.mode == Navigation::Mode::Explicit || (link && CanLeadTo(*link))) return link;
	return Nearest(*s_Controls, ConeTo(direction));
}

Selectable::Cone Selectable::ConeTo(MoveDirection direction) const
{
	// The corners run clockwise from the lower left. Left and right are meant as seen when looking
	// in the direction, so for Down the left corner is the lower right one.
	const auto corners = Rect().WorldCorners();
	switch (direction)
	{
		case MoveDirection::Left: return {corners[0], corners[1], {-1, 0}};
		case MoveDirection::Up: return {corners[1], corners[2], {0, 1}};
		case MoveDirection::Right: return {corners[2], corners[3], {1, 0}};
		default: return {corners[3], corners[0], {0, -1}};
	}
}

bool Selectable::CanLeadTo(const Selectable& other) const
{
	return &other != this && other.Owner().IsActiveInHierarchy() && other.navigation.mode != Navigation::Mode::None && !CanvasGroup::IsCovered(other.Owner());
}

Selectable* Selectable::Nearest(std::span<Selectable* const> others, const Cone& in) const
{
	const glm::vec2 own(Owner().Position());
	Selectable* nearest = nullptr;
	float least = std::numeric_limits<float>::max();
	for (Selectable* each : others)
	{
		if (!each || !CanLeadTo(*each)) continue;
		const glm::vec2 place(each->Owner().Position());
		// It must lie ahead of the middle and within 45 degrees outside of both corners. Looking
		// up with the right corner at (50, 10), a control at (100, 70) is turned by 40 degrees and
		// counts; one at (100, 40) is turned by 59 and doesn't.
		if (std::abs(TurnBetween(in.direction, place - own)) > 90 || TurnBetween(in.direction, place - in.leftCorner) < -45 || TurnBetween(in.direction, place - in.rightCorner) > 45) continue;
		const float distance = glm::distance(place, own);
		// Of two at the same distance the earlier in the list stays.
		if (distance >= least) continue;
		least = distance;
		nearest = each;
	}
	return nearest;
}

}
