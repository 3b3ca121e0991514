#include "FlowManager.h"
#include "Veil.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.CrashReports.Wrapper/CrashReportWrapper.h>
#include <Radaz.Debugging/Devorla.h>
#include <engine/device/Touches.h>

namespace Radaz::Flow
{

using CrashReports::Wrapper::BreadcrumbKind;
using CrashReports::Wrapper::CrashReportWrapper;
using Debugging::Devorla;

namespace
{

PerRun<bool> s_IsCovered; // the new view has built itself, and opens when the loading screen has left

Routine After(Routine first, std::function<void()> next)
{
	co_await std::move(first);
	next();
}

}

Routine FlowManager::DisplayView(SharedAction actionNode, SharedParameters parameters, OnViewDisplayed onViewDisplayed, Scenes::Mode loadingMode)
{
	if (_isLoading) co_return;
	_isLoading = true;
	if (*s_IsCovered) co_await While([] { return *s_IsCovered; }); // a view that goes on as soon as it is loaded still opens first
	std::string targetKey = actionNode->View;
	if (RedirectAction) Log::Guard(this, [&] { targetKey = RedirectAction(*actionNode); });
	const auto target = NodeOf(targetKey);
	if (const auto current = CurrentViewNode()) LastActiveViewKey = current->Key;
	if (actionNode->Loading) ShowLoading(OnLoadingScreenShown, parameters);
	if (actionNode->Loading && _loadingScreen) co_await While([this] { return _loadingScreen && _loadingScreen->IsBusy(); });

	const int countBefore = _viewStack.Count();
	RemoveViews(*actionNode, target.get());
	if (actionNode->Loading)
	{
		RefreshOverlay(*actionNode, target.get());
		co_await Resources::ReleaseUnused();
	}
	const bool gainsFocus = _viewStack.Count() < countBefore;
	const bool isNew = target && (!CurrentView() || CurrentView()->Key != targetKey || actionNode->Reload);
	if (isNew) co_await LoadView(actionNode, target, parameters, loadingMode);

	DestroyViewToPop();
	RefreshOverlay(*actionNode, target.get());
	const bool hasFailed = !CurrentView() || (!targetKey.empty() && CurrentView()->Key != targetKey);
	if (hasFailed && actionNode->Loading) co_await HideLoadingScreen();
	_isTriggeringAction = _isLoading = false; // the new view may trigger the next action as soon as it is told anything
	if (!hasFailed)
	{
		Deliver(*actionNode, parameters, onViewDisplayed, isNew, gainsFocus);
		co_return;
	}
	RecoverFrom(targetKey);
	CheckForQueuedActions();
}

void FlowManager::RemoveViews(const ActionNode& action, const ViewNode* target)
{
	if (!target)
	{
		PopView(false);
		return;
	}
	const bool now = action.Loading;
	if (const int place = _viewStack.IndexOf(target->Key); place >= 0)
	{
		while (_viewStack.Count() > place + 1) PopView(now);
		if (action.Reload) PopView(now);
	}
	else if (!action.Popup) while (!_viewStack.IsEmpty()) PopView(now);
	else if (action.UnstackAllPopup) while (_viewStack.Count() > 1) PopView(now);
	else if (action.UnstackPreviousPopup && _viewStack.Count() > 1) PopView(now);
}

// The scene lands at the beginning of a frame, and the view is in its place before that frame is drawn.
Routine FlowManager::LoadView(SharedAction actionNode, std::shared_ptr<ViewNode> node, SharedParameters parameters, Scenes::Mode loadingMode)
{
	const auto later = Scenes::LoadLater(node->Name, loadingMode);
	co_await later;
	const Ref<Scene> scene = later.load->scene;
	if (!scene) co_return; // the error has been logged

	Ref<View> view;
	for (const SceneObject* root : scene->Roots())
		for (View* each : root->GetAllBelow<View>()) if (each->Name() == node->Name) view = each;
	if (!view)
	{
		Devorla::Log(ScriptName, "No scene object with a view is named " + node->Name + ": the view's name must match that of the object in its scene");
		Scenes::Unload(scene);
		co_return;
	}

	view->Key = node->Key;
	Log::Guard(view, [&] { view->OnViewLoading(parameters); });
	const auto isLoading = [view] { return view && view->IsLoading; };
	if (isLoading()) co_await While(isLoading);
	if (!view) co_return;
	const float depth = actionNode->Popup ? *s_popupDepth + *s_popupDepthOffset * float(_viewStack.Count()) : 0;
	if (actionNode->Reposition) view->Owner().SetLocalPosition({0, 0, depth});
	if (_viewStack.IsEmpty()) SetActiveScene(*view); // what it makes later goes with it
	_viewStack.Push({view, actionNode->Popup && actionNode->Overlay});
}

// A view builds itself as it is told that it is loaded: behind the loading screen, if there is one.
void FlowManager::Deliver(const ActionNode& action, const SharedParameters& parameters, const OnViewDisplayed& onViewDisplayed, bool isNew, bool gainsFocus)
{
	const auto told = Parameters::Make({{ActionNode::FromParam, LastActiveViewKey}});
	for (const auto& [key, value] : parameters->All()) AddParameter(*told, key, value);
	for (const auto& [key, value] : CurrentViewNode()->Parameters.All()) AddParameter(*told, key, value);

	const Ref<View> view = CurrentView();
	CrashReportWrapper::LogBreadcrumb(view->Key, LogType::Log, {}, BreadcrumbKind::Navigation);
	if (auto* setup = Cameras::CameraManager::IsInstanceNull() ? nullptr : Cameras::CameraManager::Instance().CameraSetup()) setup->RefreshCamerasForScene(view->Key);
	*s_IsCovered = action.Loading;
	if (isNew)
	{
		Touches::LetRest(); // they meant what was there before, or only hold the device
		Log::Guard(view, [&] { view->OnViewLoaded(told); });
	}
	m_WhenOpened.push_back(onViewDisplayed);
	const bool opens = isNew || gainsFocus;
	if (opens) ++_nbOpeningViews;
	const auto open = [=, this, key = action.Key]
	{
		*s_IsCovered = false;
		const bool isDone = Log::Guard(view, [&]
		{
			if (!view) return;
			if (isNew) view->OpenView(told);
			else if (gainsFocus) view->GainFocus(told);
			else view->HandleAction(key, told);
		});
		if (!opens) OnLoadingSequenceCompleted();
		else if (!view || (!isDone && view->State() == ViewStateId::Opening)) OnViewOpenedOrFocusGained(); // or touches would stay off for good
		Log::Guard(this, [&] { NotifyObservers(told); });
		CheckForQueuedActions();
	};
	if (action.Loading) StartRoutine(After(HideLoadingScreen(), open));
	else open();
}

// The view that was asked for can't be shown, and the player still has to be somewhere: on what lies on top, or where they
// came from.
void FlowManager::RecoverFrom(std::string_view failedViewKey)
{
	if (const Ref<View> view = CurrentView())
	{
		++_nbOpeningViews;
		view->GainFocus(Parameters::Make({{ActionNode::FromParam, LastActiveViewKey}}));
	}
	else if (LastActiveViewKey != failedViewKey) Display(LastActiveViewKey);
}

void FlowManager::OnViewOpenedOrFocusGained()
{
	_nbOpeningViews = std::max(_nbOpeningViews - 1, 0);
	if (_nbOpeningViews == 0) OnLoadingSequenceCompleted();
}

void FlowManager::OnLoadingSequenceCompleted()
{
	for (const OnViewDisplayed& call : std::exchange(m_WhenOpened, {})) Log::Guard(this, call); // or touches would stay off for good
	SwitchTouches(true);
}

void FlowManager::PopView(bool destroyNow)
{
	const ViewStack::Entry top = _viewStack.Pop();
	if (destroyNow) DestroyView(top.view);
	else _viewToPopStack.Push(top);
}

void FlowManager::DestroyViewToPop() { while (!_viewToPopStack.IsEmpty()) DestroyView(_viewToPopStack.Pop().view); }

// Its scene, not one of that name: when a view is loaded again, there are two.
void FlowManager::DestroyView(View* view)
{
	if (!view) return;
	view->Owner().SetActive(false);
	Scenes::Unload(view->Owner().Scene());
}

void FlowManager::RefreshOverlay(const ActionNode& action, const ViewNode* node)
{
	const auto& views = _viewStack.Entries();
	const bool isShown = (action.Popup && action.Overlay) || std::any_of(views.begin(), views.end(), [](auto& entry) { return entry.hasOverlay; });
	if (isShown && !_overlayInstance && _overlayTemplate) _overlayInstance = Copy(*_overlayTemplate, &Owner());
	if (!_overlayInstance) return;

	const float offset = node && node->OverlayOffset ? *node->OverlayOffset : *s_overlayOffset;
	const float above = CurrentView() && offset != 0 ? CurrentView()->Owner().LocalPosition().z + offset : *s_overlayDepth;
	auto& veil = _overlayInstance->Need<Veil>();
	if (isShown) veil.Show(std::min(above, *s_overlayDepth));
	else veil.Hide();
}

// ---- the loading screen ----

void FlowManager::SetLoadingScreen(LoadingScreens::LoadingScreen* screen)
{
	if (_loadingScreen && _loadingScreen != screen)
	{
		Devorla::LogWarning(ScriptName, "Tried to set a new loading screen while the previous was not destroyed");
		Destroy(&_loadingScreen->Owner());
	}
	_loadingScreen = screen;
}

void FlowManager::ShowLoading(const Callback<>& show, const SharedParameters& flowParameters)
{
	if (!_loadingScreen && _loadingTemplate) _loadingScreen = Copy(*_loadingTemplate, &Owner());
	if (!_loadingScreen) return;
	_loadingScreen->Owner().SetParent(&Owner(), Keep::Local);
	_loadingScreen->Owner().SetLocalPosition({0, 0, *s_loadingDepth});
	_loadingScreen->Show(show, flowParameters);
}

void FlowManager::HideLoading(const Callback<>& hide) { if (_loadingScreen) _loadingScreen->Hide(hide); }

Routine FlowManager::HideLoadingScreen()
{
	if (!_loadingScreen) co_return;
	HideLoading(OnLoadingScreenHidden);
	co_await While([this] { return _loadingScreen && _loadingScreen->IsBusy(); });
}

}
