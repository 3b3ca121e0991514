#pragma once
#include "CanvasPart.h"
#include "Graphic.h"
#include "PointerEvent.h"
#include <engine/drawing/Sprite.h>
#include <span>

namespace Engine
{

// The colours that a control's picture is tinted with.
struct ColorBlock
{
	Color normal = Color::White;
	Color highlighted = Color::FromHex(0xF5F5F5);
	Color pressed = Color::FromHex(0xC8C8C8);
	Color selected = Color::FromHex(0xF5F5F5);
	Color disabled = Color::FromHex(0xC8C8C8, 0.5f);
	float multiplier = 1;
	float fadeDuration = 0.1f; // seconds

	bool operator==(const ColorBlock&) const = default;
	FIELDS(normal, highlighted, pressed, selected, disabled, multiplier, fadeDuration)
};

// The pictures that take the place of the first one. None: the first one stays.
struct SpriteBlock
{
	Ref<Sprite> highlighted, pressed, selected, disabled;

	FIELDS(highlighted, pressed, selected, disabled)
};

class Selectable;

// Where the arrow keys lead from a control.
struct Navigation
{
	enum class Mode { None, Automatic, Explicit }; // None: no key reaches it, and no finger selects it

	Mode mode = Mode::Automatic; // to the nearest one in that direction, unless one is named here that can be reached
	Ref<Selectable> up, down, left, right;

	FIELDS(mode, up, down, left, right)
};

// A control: it can be pressed and selected, sleeps when it or a group above it says so, and shows all that by its picture.
// Button, Toggle, Slider and the others build on it.
//
//     <Button target="#face" transition="Sprites"><sprites pressed="ui/pill-l-amber-down" disabled="ui/pill-l-disabled"/></Button>
//
// Controls with a look of their own take "None" and follow StateChanged instead.
class Selectable : public CanvasPart, public IPressed, public ISelected
{
public:
	enum class State { Normal, Highlighted, Pressed, Selected, Disabled };
	enum class Transition { None, Colors, Sprites };

	Event<State> StateChanged; // also once when it is shown

	bool IsInteractable() const;                            // and so are all groups above it
	bool IsInteractableItself() const { return isInteractable; }
	void SetInteractable(bool value);

	Graphic* Target() const { return target; } // that shows its state; when none was named, the one on its object
	void SetTarget(Graphic* value);
	const ColorBlock& Colors() const { return colors; }
	void SetColors(const ColorBlock& value);
	const SpriteBlock& Sprites() const { return sprites; }
	void SetSprites(const SpriteBlock& value);
	const Engine::Navigation& GetNavigation() const { return navigation; }
	void SetNavigation(const Engine::Navigation& value) { navigation = value; }

	State GetState() const;
	bool IsHeld() const { return m_IsPressed; } // the finger that pressed it is still down, though it may have slid off
	void ShowState(bool isInstant = false); // after something that it depends on has changed

	void Select(); // by the current event system
	Selectable* Neighbour(MoveDirection direction) const;

	static const std::vector<Selectable*>& All(); // that are switched on, whether they sleep or not
	static Selectable* First();                   // where the arrow keys begin: at one that says so, else at the oldest

	// What lies in a direction as seen from the edge that looks there: from its two corners on up to 45 degrees to the sides.
	struct Cone
	{
		glm::vec2 leftCorner, rightCorner, direction;
	};
	Cone ConeTo(MoveDirection direction) const;
	Selectable* Nearest(std::span<Selectable* const> others, const Cone& in) const; // that keys reach; may be none
	bool CanLeadTo(const Selectable& other) const; // another one that keys reach

	void OnPointerEnter(const PointerEvent& event) override;
	void OnPointerExit(const PointerEvent& event) override;
	void OnPointerDown(const PointerEvent& event) override;
	void OnPointerUp(const PointerEvent& event) override;
	void OnSelect() override;
	void OnDeselect() override;
	void OnSubmit() override; // looks pressed for a moment
	void OnMove(MoveDirection direction) override;

protected:
	void EnterWorld() override;
	void LeaveWorld() override;

	// The change of its look. Those with more to show override it, and call this first.
	virtual void OnStateChanged(State state, bool isInstant);

private:
	void ShowAnew();

	bool isInteractable = true;
	bool comesFirst = false; // an arrow key leads here when nothing is selected
	Ref<Graphic> target;
	Transition transition = Transition::Colors;
	ColorBlock colors;
	SpriteBlock sprites;
	Engine::Navigation navigation;

	bool m_IsEntered = false, m_IsPressed = false, m_IsPressedByKey = false, m_IsSelected = false;
	std::optional<State> m_ShownState;

	FIELDS(isInteractable, comesFirst, target, transition, colors, sprites, navigation)
};

}
