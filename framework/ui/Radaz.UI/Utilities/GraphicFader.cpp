/*
 * Sets alpha and touch on the target graphics and runs the tween between two alphas.
 */
#include "GraphicFader.h"

namespace Radaz::UI::Utilities
{

REGISTER(GraphicFader)

void GraphicFader::OnStart()
{
	if (_isVisibleOnAwake || Tweens::Any(this)) return; // somebody may have faded it in already
	SetAlpha(_minAlpha);
	SetTouchable(false);
}

void GraphicFader::SetAlpha(float alpha)
{
	for (const Ref<Graphic>& each : _targetGraphics) if (each) each->SetColor(each->GetColor().WithAlpha(alpha));
}

void GraphicFader::SetTouchable(bool isTouchable)
{
	if (!_toggleRaycastTarget) return;
	for (const Ref<Graphic>& each : _targetGraphics) if (each) each->SetTouchable(isTouchable);
}

void GraphicFader::Fade(float alpha, float seconds, Ease ease, bool isTouchable)
{
	// The running fade ends first, and the new one starts from the alpha reached, so turning back
	// halfway doesn't jump. Touch changes only on completion.
	Tweens::Kill(this);
	Tween::Run(this, Alpha(), alpha, seconds, [this](float value) { SetAlpha(value); }).Ease(ease).OnComplete(this, [this, isTouchable] { SetTouchable(isTouchable); });
}

}
