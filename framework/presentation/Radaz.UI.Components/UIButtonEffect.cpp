/*
 * Gives a target object a second look while its button is pressed, and the old one back
 * afterwards. The base hooks four handlers into the button's responses on waking and unhooks them
 * on destruction; the derived effects note the size and place at rest, which every end of a press
 * writes back. A derived OnWake has to call its base first, since that is where _target is filled
 * in.
 */
#include "UIButtonEffect.h"
#include <Radaz.Utilities/DelayCall.h>

namespace Radaz::UI::Components
{

REGISTER(UIButtonScaleEffect)
REGISTER(UIButtonScaleAndOffsetEffect)

void UIButtonEffect::OnWake()
{
	_button = &Need<UIButton>();
	if (!_target) _target = &Owner();
	_button->ButtonCancelResponse.Add(this, &UIButtonEffect::OnButtonCancel);
	_button->ButtonDownResponse.Add(this, &UIButtonEffect::OnButtonDown);
	_button->ButtonFiredResponse.Add(this, &UIButtonEffect::OnButtonFire);
	_button->ButtonUpResponse.Add(this, &UIButtonEffect::OnButtonUp);
}

void UIButtonEffect::OnDestroy()
{
	if (!_button) return;
	for (UIButtonResponse* response : {&_button->ButtonCancelResponse, &_button->ButtonDownResponse, &_button->ButtonFiredResponse, &_button->ButtonUpResponse})
		response->RemoveAllOf(this);
}

void UIButtonScaleEffect::OnWake()
{
	UIButtonEffect::OnWake();
	_initialScale = _target->LocalScale();
	// Takes the place of the _downScale from the scene: a target at 2 with a factor of 0.9 goes to
	// 1.8.
	if (_useScaleByFactor) _downScale = _initialScale * _scaleByFactor;
}

void UIButtonScaleAndOffsetEffect::OnWake()
{
	UIButtonScaleEffect::OnWake();
	TakePlace();
}

void UIButtonScaleAndOffsetEffect::OnStart()
{
	if (_setupTiming == SetupTiming::Start) TakePlace();
	if (_setupTiming == SetupTiming::LateStart) Radaz::Utilities::DelayCall::ByOneFrame({this, [this] { if (_target) TakePlace(); }});
}

void UIButtonScaleAndOffsetEffect::OnButtonDown()
{
	_target->SetLocalPosition(_initialPosition + _offset);
	UIButtonScaleEffect::OnButtonDown();
}

void UIButtonScaleAndOffsetEffect::OnButtonUp()
{
	_target->SetLocalPosition(_initialPosition);
	UIButtonScaleEffect::OnButtonUp();
}

}
