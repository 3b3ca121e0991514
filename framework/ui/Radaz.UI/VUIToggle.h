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
	void OnEnable() override { Changed.Add(this, &VUIToggle::OnValueChanged); }
	void OnDisable() override { Changed.Remove(this, &VUIToggle::OnValueChanged); }

	virtual void OnValueChanged(bool value) { ValueChanged(value); }

private:
	void Tell(const Event<Interfaces::IVUIButton&>& event);

	Ref<Styles::VUIStyleResource> _style;

	Styles::VUIStyleMask _activeStyleMask = Styles::VUIStyleMask::Default;
	bool _isPointerInside = false;

	FIELDS(DefaultStyleMask, PlatformSpecificStyleMasks, _style)
};

}
