#pragma once
#include <engine/canvas/Image.h>
#include <engine/canvas/Slider.h>

namespace Radaz::UI
{

// Tells when a finger takes its handle and lets it go, too: a film waits in between.
class VUISlider : public Engine::Slider
{
public:
	Event<const PointerEvent&> DragStarted, DragEnded;
	Event<float> ValueUpdated;

	// None changes nothing.
	void SetBackgroundImage(Sprite* sprite) { Show(_background, sprite); }
	void SetHandleImage(Sprite* sprite) { Show(_handle, sprite); }
	void SetFillImage(Sprite* sprite) { Show(_fill, sprite); }

	void OnDragBegin(const PointerEvent& event) override { DragStarted(event); }
	void OnDragEnd(const PointerEvent& event) override { DragEnded(event); }

protected:
	void OnEnable() override { Changed.Add(this, &VUISlider::OnValueChanged); }
	void OnDisable() override { Changed.Remove(this, &VUISlider::OnValueChanged); }

private:
	void OnValueChanged(float value) { ValueUpdated(value); }
	static void Show(Image* image, Sprite* sprite);

	Ref<Image> _background, _handle, _fill;

	FIELDS(_background, _handle, _fill)
};

}
