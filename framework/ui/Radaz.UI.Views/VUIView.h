#pragma once
#include <Radaz.Flow/View.h>
#include <Radaz.UI/Styles/VUIStyleResource.h>
#include <Radaz.UI/Layouts/VUICanvas.h>
#include <Radaz.UI/VUIEventSystem.h>

namespace Radaz::UI::Views
{

// A screen of the flow that stands on a canvas. Fingers reach it only while it is open and has the focus, and nothing in the world
// behind it until it loses that.
//
//     class HelpView : public VUIView { ... };
//     <object name="Help" layer="GUI"><VUICanvas _renderModeOnEnable="ScreenSpaceCamera"/><HelpView _canvas="#Help" .../>
//
// Whoever opens it may say how it looks: its style, an object or the path of one, goes to all below it that can wear one.
class VUIView : public Flow::View
{
public:
	struct FlowParameterKeys
	{
		static constexpr std::string_view Style = "STYLE", DisableCamera = "DISABLE_CAMERA"; // also as the flow document writes them
		static constexpr ParameterKey<std::string> CanvasRenderMode{"CANVAS_RENDER_MODE"};
	};

	Styles::VUIStyleResource* Style() const { return _style; }

	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewOpened() override;
	void OnFocusGain() override;
	void OnFocusLost() override;

protected:
	void OnWake() override;

	void SetStyle(Styles::VUIStyleResource* style); // of all below it

private:
	static Ref<Styles::VUIStyleResource> ParseStyleResource(const std::any& value);
	void Listen(bool isListening);

	Ref<Styles::VUIStyleResource> _style;
	Ref<VUICanvas> _canvas;
	Ref<VUIEventSystem> _eventSystem; // of its own, when the app's doesn't do
	Ref<SceneObject> m_Barrier;       // before all that could be touched in the world

	FIELDS(_style, _canvas, _eventSystem)
};

}
