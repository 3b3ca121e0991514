#pragma once
#include <engine/canvas/Canvas.h>
#include <engine/canvas/CanvasGroup.h>

namespace Radaz::UI
{

// The canvas of a view: it lies before the GUI camera, unless another one is named, and can let all fingers through.
//
//     <object name="Settings" layer="GUI"><VUICanvas _renderModeOnEnable="ScreenSpaceCamera"/><SettingsView/> ...
class VUICanvas : public Component
{
public:
	bool IsTouchable() const { return Need<CanvasGroup>().IsTouchable(); }
	void SetIsTouchable(bool isTouchable) { Need<CanvasGroup>().SetTouchable(isTouchable); }
	Camera* GetCamera() const;
	void DestroyCamera(); // only one of its own, with its object
	void SetRenderMode(RenderMode mode) { Need<Canvas>().SetMode(mode); }
	void SetDepth(float depth); // smaller is nearer

protected:
	void AddNeeded() override;
	void OnWake() override;
	void OnEnable() override;

private:
	RenderMode _renderModeOnEnable = RenderMode::WorldSpace;
	Ref<Camera> _renderCamera;

	FIELDS(_renderModeOnEnable, _renderCamera)
};

}
