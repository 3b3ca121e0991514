#pragma once
#include "IVUIButton.h"
#include "Styles/VUIStyleMask.h"
#include "Styles/VUIStyleResource.h"
#include <engine/canvas/Toggle.h>

namespace Radaz::UI
{

// On or off, and tells it like a button. Pressed and a finger's Released come before the value changes, ValueChanged after.
class VUIToggle : public Engine::Toggle, public Interfaces::IVUIButton, public Styles::IVUIStylable
{
public:
	Event<bool> ValueChanged;

	Styles::VUIStyleMask DefaultStyleMask = Styles::VUIStyleMask::Default;
	Styles::PlatformStyleMaskDictionary PlatformSpecificStyleMasks;
	Styles::VUIStyleMask ActiveStyleMask() const { return _activeStyleMask; }

	Styles::VUIStyleResource* Style() const { return _style; }
	void SetStyle(Styles::VUIStyleResource* style) override;

	void OnPointerEnter(const PointerEvent& event) override;
	void OnPointerExit(const PointerEvent& event) override;
	void OnPointerDown(const PointerEvent& event) override;
	void OnPointerUp(const PointerEvent& event) override;
	void OnSelect() override;
	void OnDeselect() override;
	void OnSubmit() override;

protected:
	void OnWake() override { SetStyle(_style); }
	void OnEnable() override;
	void OnDisable() override { Changed.Remove(this, &VUIToggle::OnValueChanged); }

	virtual void OnValueChanged(bool value);

	// Those that wear colours show the state's after each event. Normal stands for how it looks at rest: on or off.
	virtual void ShowColors(State, [[maybe_unused]] bool isInstant) {}

private:
	void Tell(const Event<Interfaces::IVUIButton&>& event, State look, bool isInstant = false);

	Ref<Styles::VUIStyleResource> _style;

	Styles::VUIStyleMask _activeStyleMask = Styles::VUIStyleMask::Default;
	bool _isPointerInside = false;

	FIELDS(DefaultStyleMask, PlatformSpecificStyleMasks, _style)
};

}
