/*
 * Ties a view's touch input and style to its life in the flow. Waking builds a barrier across the
 * canvas, loading picks the style and sets up the canvas, and opening or a change of focus
 * switches input through Listen.
 */
#include "VUIView.h"
#include <Radaz.Types/Conversion.h>
#include <Radaz.Types/Errors.h>
#include <Radaz.UI/Layouts/VUITouchBlocker.h>
#include <engine/core/Log.h>
#include <fmt/format.h>

namespace Radaz::UI::Views
{

using Styles::VUIStyleResource;

namespace
{

// Takes a bool or a string, so the text "true" from a flow document counts like true from code. A
// missing value, another type or text that can't be converted gives false.
bool IsTrue(const std::any& value) // said by code, or by the flow document
{
	if (const auto* text = std::any_cast<std::string>(&value)) return Types::ConvertTo<bool>(JsonValue(*text)).value_or(false);
	const auto* isTrue = std::any_cast<bool>(&value);
	return isTrue && *isTrue;
}

}

void VUIView::OnWake()
{
	// Off until Listen(true), so a view that is not open yet brings no input of its own.
	if (_eventSystem) _eventSystem->Owner().SetActive(false);
	View::OnWake();
	if (!_canvas) return;
	m_Barrier = SceneObject::New("Barrier", &_canvas->Owner());
	auto& blocker = *m_Barrier->Add<VUITouchBlocker>();
	blocker.Priority = TouchInput::TouchPriority::Critical;
	// Anchors at opposite corners with no size of its own stretch the barrier over the whole
	// canvas.
	blocker.Need<RectTransform>().SetAnchors({{0, 0}, {1, 1}});
	blocker.Need<RectTransform>().SetSizeDelta({0, 0});
}

void VUIView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	_style = ParseStyleResource(Parameters->Find(FlowParameterKeys::Style));
	SetStyle(_style);
	if (!_canvas) return;
	if (IsTrue(Parameters->Find(FlowParameterKeys::DisableCamera))) _canvas->DestroyCamera();
	const auto name = GetParameter(FlowParameterKeys::CanvasRenderMode);
	// No name leaves the canvas in the mode it has; an unknown one throws.
	if (name.empty()) return;
	const auto mode = EnumValue<RenderMode>(name);
	if (!mode) throw ArgumentError("there is no render mode " + name, "CANVAS_RENDER_MODE");
	_canvas->SetRenderMode(*mode);
}

// The first that exists wins: a style object, a style loaded from a path, the app's style, the
// default one. A path that fails to load is logged and falls through to the last two.
Ref<VUIStyleResource> VUIView::ParseStyleResource(const std::any& value)
{
	if (const auto* style = std::any_cast<Ref<VUIStyleResource>>(&value); style && *style) return *style;
	if (const auto* path = std::any_cast<std::string>(&value); path && !path->empty())
	{
		if (auto* style = Resources::Load<VUIStyleResource>(*path)) return style;
		Log::Warning(fmt::format("Failed to load VUIResource: \"{0}\".", *path));
	}
	const Styles::VUIStyle* ofApp = Styles::VUIStyle::Instance();
	return ofApp && ofApp->Style() ? ofApp->Style() : Resources::Load<VUIStyleResource>("UI/Styles/DefaultStyle");
}

void VUIView::SetStyle(VUIStyleResource* style)
{
	if (!style) return;
	// The view itself may be among those found and is passed over.
	for (auto* each : Owner().GetAllBelow<Styles::IVUIStylable>(true))
		if (dynamic_cast<const VUIView*>(each) != this) each->SetStyle(style);
}

// Canvas, own event system and barrier switch together; each of them may be missing.
void VUIView::Listen(bool isListening)
{
	if (_canvas) _canvas->SetIsTouchable(isListening);
	if (_eventSystem) _eventSystem->Owner().SetActive(isListening);
	if (m_Barrier) m_Barrier->SetActive(isListening);
}

void VUIView::OnViewOpened()
{
	View::OnViewOpened();
	Listen(true);
}

void VUIView::OnFocusGain()
{
	Listen(true);
	View::OnFocusGain();
}

void VUIView::OnFocusLost()
{
	Listen(false);
	View::OnFocusLost();
}

}
