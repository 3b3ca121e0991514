/*
 * Takes a change of views from its trigger to the point where loading begins. TriggerAction
 * refuses or accepts an action, turns touches off and asks the views that have to leave; the last
 * one to finish starts DisplayView, which loads the next view and changes the stack. Actions that
 * come while the flow is busy may be queued, and CheckForQueuedActions runs them later. The launch
 * methods go straight to DisplayView through Display, without asking any view. Initialize has to
 * fill Views and FlowActions first, as keys that are not in them are refused or ignored.
 */
#include "FlowManager.h"
#include "CloudSyncListener.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/TypeName.h>

namespace Radaz::Flow
{

using Debugging::Devorla;
using TouchInput::TouchManager;

REGISTER(FlowManager)

namespace
{

// The casts match exact types, so a double or a plain character pointer is shown by the name of
// its type.
std::string TextOf(const std::any& value)
{
	if (!value.has_value()) return "null";
	if (const auto* text = std::any_cast<std::string>(&value)) return *text;
	if (const auto* number = std::any_cast<int>(&value)) return NumberText(*number);
	if (const auto* number = std::any_cast<float>(&value)) return NumberText(*number);
	if (const auto* isTrue = std::any_cast<bool>(&value)) return NumberText(*isTrue);
	return SimpleName(value.type());
}

void LeaveBreadcrumb(const ActionNode& action, const Parameters& parameters)
{
	std::map<std::string, std::string> attributes;
	for (const auto& [key, value] : parameters.All()) attributes[key] = TextOf(value);
	Devorla::LogCrashReportBreadcrumb("Radaz:Flow:Action: " + action.Key, LogType::Log, attributes);
}

}

PerRun<bool> FlowManager::s_clearActionQueue{true};
PerRun<float> FlowManager::s_loadingDepth{-75};
PerRun<float> FlowManager::s_overlayDepth{-2.9f};
PerRun<float> FlowManager::s_overlayOffset{0};
PerRun<float> FlowManager::s_popupDepth{-3};
PerRun<float> FlowManager::s_popupDepthOffset{-1};

FlowManager::FlowManager() = default;
FlowManager::~FlowManager() = default;

void FlowManager::OnWake()
{
	SingletonComponent::OnWake();
	_cloudSyncListener = Add<CloudSyncListener>();
}

void FlowManager::OnFrame()
{
	auto orientation = Screen::CurrentOrientation();
	// Opposite orientations count as one, so turning the device from one landscape side to the
	// other raises no event.
	if (orientation == Screen::Orientation::PortraitUpsideDown) orientation = Screen::Orientation::Portrait;
	if (orientation == Screen::Orientation::LandscapeRight) orientation = Screen::Orientation::LandscapeLeft;
	if (_previousOrientation == orientation) return;
	_previousOrientation = orientation;
	OrientationChanged(orientation);
}

std::shared_ptr<ViewNode> FlowManager::CurrentViewNode() const { return NodeOf(CurrentView() ? CurrentView()->Key : ""); }

void FlowManager::SetAppQuitConfirmationDialog(std::shared_ptr<Prompts::IConfirmationDialog> dialog) { _appQuitConfirmationDialog = std::move(dialog); }

std::shared_ptr<ViewNode> FlowManager::NodeOf(std::string_view viewKey) const
{
	const auto found = Views.find(viewKey);
	return found == Views.end() ? nullptr : found->second;
}

std::shared_ptr<const ActionNode> FlowManager::FindAction(std::string_view actionKey) const
{
	// The current view's own actions come before those of the whole flow, so one key can lead to
	// different places from different views.
	const auto node = CurrentViewNode();
	if (const auto action = node ? node->GetAction(actionKey) : nullptr) return action;
	const auto found = FlowActions.find(actionKey);
	return found == FlowActions.end() ? nullptr : found->second;
}

void FlowManager::AddParameter(Parameters& parameters, const std::string& key, const std::any& value)
{
	if (!parameters.Add(key, value))
		Devorla::LogFormat(ScriptName, "Tried to add the parameter {0} twice with the values \"{1}\" and \"{2}\"", key, TextOf(parameters.Find(key)), TextOf(value));
}

// ---- actions ----

bool FlowManager::TriggerAction(const std::string& actionKey, const SharedParameters& parameters, const OnViewDisplayed& onViewDisplayed,
	Scenes::Mode loadingMode)
{
	// The answer is false even when the action was queued and may still run.
	if (IsBusy()) return Queue(actionKey, parameters, onViewDisplayed, loadingMode);
	// Holds the flag for the length of this call and drops it on every way out, be it success,
	// refusal or an exception.
	struct Triggering
	{
		bool& isTriggering;
		explicit Triggering(bool& isTriggering) : isTriggering(isTriggering) { isTriggering = true; }
		~Triggering() { isTriggering = false; }
	} triggering(_isTriggeringAction);

	std::string reason = ReasonToRefuse(actionKey);
	const auto action = FindAction(actionKey);
	// A copy, so the caller's parameters stay as they were. They are in it before the action's own
	// and win over them: with LEVEL 3 from the caller and LEVEL 1 in the document, the view gets
	// 3.
	const auto merged = parameters ? std::make_shared<Parameters>(*parameters) : Parameters::Make();
	// An empty reason also means that the action and the current view exist, which the lines below
	// rely on.
	if (reason.empty())
	{
		LastUsedActionKey = action->Key;
		for (const auto& [key, value] : action->Parameters.All()) AddParameter(*merged, key, value);
		LeaveBreadcrumb(*action, *merged);
		if (!CurrentView()->OnTriggerAction(actionKey, merged))
			reason = " as the current view " + CurrentView()->Key + " canceled it in the virtual function OnTriggerAction";
	}
	if (!reason.empty())
	{
		Devorla::Log(ScriptName, "Can't trigger the action " + actionKey + reason);
		return false;
	}

	SwitchTouches(false);
	// These have to be set before the views are asked to leave: a view may be done at once, and
	// OnViewClosedOrFocusLost then starts DisplayView from them.
	_viewNodeOnActionTriggered = CurrentViewNode();
	_currentActionNode = action;
	_currentOnViewDisplayedDelegate = onViewDisplayed;
	_currentLoadSceneMode = loadingMode;
	// Started here only when no view has to leave. Otherwise the last of them starts it, and
	// starting it here too would display the view twice.
	if (!AskViewsToLeave(*action, merged)) StartRoutine(DisplayView(action, merged, onViewDisplayed, loadingMode));
	return true;
}

// Some reasons would leave the player without a screen.
std::string FlowManager::ReasonToRefuse(const std::string& actionKey) const
{
	const auto node = CurrentViewNode();
	if (!node) return " as the current view is null";
	const auto action = FindAction(actionKey);
	if (!action) return " as it isn't defined in the view " + node->Key;
	// An empty view means going back, which needs a second view below the top one.
	if (action->View.empty()) return _viewStack.Count() > 1 ? "" : " as it would close the last view, " + node->Key;
	const auto target = NodeOf(action->View);
	if (!target) return " as the view " + action->View + " isn't defined";
	return Scenes::Exists(target->Name) ? "" : " as the view " + action->View + " has no scene " + target->Name;
}

bool FlowManager::Queue(const std::string& actionKey, const SharedParameters& parameters, const OnViewDisplayed& onViewDisplayed, Scenes::Mode loadingMode)
{
	// An action that belongs to the view where the running one began is kept for that view alone.
	// One found elsewhere has no such tie and runs on whichever view comes next.
	std::shared_ptr<ViewNode> onlyOn = _viewNodeOnActionTriggered;
	auto action = onlyOn ? onlyOn->GetAction(actionKey) : nullptr;
	if (!action)
	{
		onlyOn = nullptr;
		action = FindAction(actionKey);
	}
	if (!action || !action->Queue) return false;
	_queuedActions.push_back({[=, this] { TriggerAction(actionKey, parameters, onViewDisplayed, loadingMode); }, onlyOn});
	return false;
}

void FlowManager::CheckForQueuedActions()
{
	const auto current = CurrentViewNode();
	if (CurrentView() && CurrentView()->HandlesQueuedActions())
	{
		std::vector<QueuedAction> kept; // what comes into the queue meanwhile waits for the next time
		// The queue is emptied before the first action runs, because an action that finds the flow
		// busy is put into it again by Queue while this loop is still going.
		for (QueuedAction& queued : std::exchange(_queuedActions, {}))
		{
			if (!queued.ViewNode || queued.ViewNode == current) queued.Action();
			else kept.push_back(std::move(queued));
		}
		_queuedActions.insert(_queuedActions.begin(), kept.begin(), kept.end());
	}
	// Where clearing is on, as it is by default, this also drops what was kept for another view
	// and what was queued again during the loop. An action thus gets one chance.
	if (*s_clearActionQueue || (current && current->ClearActionQueue)) _queuedActions.clear();
	// A queued action that is loading already has set this anew, and it must stay for what is
	// queued next.
	if (!_isLoading) _viewNodeOnActionTriggered = nullptr;
}

// Whether the view at this place of the stack closes for the action.
bool FlowManager::IsViewWillUnload(int index, const ActionNode& action) const
{
	// Take A, B and C on the stack, C on top. A popup D closes none of them by itself, C with
	// UnstackPreviousPopup, and B and C with UnstackAllPopup. A popup action back to A closes B
	// and C, which lie above it, while A stays unless it is to be reloaded.
	const View* view = _viewStack.Entries()[index].view;
	const bool isTop = index == _viewStack.Count() - 1, isTarget = view && view->Key == action.View;
	if (!view || (isTarget && !action.Reload)) return false;
	if (action.View.empty()) return isTop;
	if (!action.Popup || isTarget) return true;
	const int target = _viewStack.IndexOf(action.View);
	return (isTop && action.UnstackPreviousPopup) || (index > 0 && action.UnstackAllPopup) || (target >= 0 && target < index);
}

// False when none has to. A view that fails on the way counts as gone, or nobody could go anywhere any more.
bool FlowManager::AskViewsToLeave(const ActionNode& action, const SharedParameters& parameters)
{
	std::vector<Ref<View>> leaving;
	for (int i = 0; i < _viewStack.Count(); ++i) if (IsViewWillUnload(i, action)) leaving.push_back(_viewStack.Entries()[i].view);
	const bool isClosing = !leaving.empty();
	// When nothing closes and another view comes on top, the current one only loses its focus.
	// When the target is on top already, nobody is asked.
	if (!isClosing && !action.View.empty() && CurrentView()->Key != action.View) leaving.emplace_back(CurrentView());

	// The full count has to stand before the first view is told. If it grew in the loop, a view
	// that closes at once would bring it to zero while others are still to be asked.
	_nbClosingViews = int(leaving.size());
	for (const Ref<View>& view : leaving)
	{
		const bool isDone = Log::Guard(view, [&] { isClosing ? view->CloseView(parameters) : view->LoseFocus(parameters); });
		// A view that failed after reaching its final state is not counted down here, or it could
		// count twice.
		if (!isDone && view->State() != (isClosing ? ViewStateId::Closed : ViewStateId::FocusLost)) OnViewClosedOrFocusLost(parameters);
	}
	return !leaving.empty();
}

void FlowManager::OnViewClosedOrFocusLost(const SharedParameters& parameters)
{
	// Of two views the first brings the count from 2 to 1 and returns, and the second brings it to
	// 0 and goes on. A report when nobody is awaited is ignored.
	if (_nbClosingViews == 0 || --_nbClosingViews > 0) return;
	StartRoutine(DisplayView(_currentActionNode, parameters, _currentOnViewDisplayedDelegate, _currentLoadSceneMode));
}

bool FlowManager::IsTouchInputEnabled() { return TouchManager::Instance().IsHandlingTouches(); }

// Touches stay off as long as the claim is held, and an empty one in its place gives it up. As
// there is one member for it, switching off twice still needs a single switching on.
void FlowManager::SwitchTouches(bool isOn) { m_TouchesOff = isOn || !IsIgnoringTouches ? Claim() : TouchManager::ClaimTouchesOff(); }

// ---- the back key ----

void FlowManager::SetBackButton(Platforms::IButton* button)
{
	// The manager leaves the former button first, or a press of that one would still be answered.
	if (_backButton) _backButton->Pressed.RemoveAllOf(this);
	_backButton = button;
	if (_backButton) _backButton->Pressed.Add(this, &FlowManager::OnBackButtonPressed);
}

void FlowManager::OnBackButtonPressed()
{
	const auto node = CurrentViewNode();
	// While views change, touches are off and the back key does nothing either.
	if (!node || !IsTouchInputEnabled()) return;
	// A view with its own way back heeds only listeners that were added while it was on top. On
	// other views the newest living listener answers, even one added on an earlier view.
	const bool hasOwnWay = node->ExitsOnBack || !node->DefaultAction.empty();
	if (const auto listener = BackButtonReleased.Listener(hasOwnWay ? CurrentView() : nullptr)) listener();
	else if (node->ExitsOnBack)
	{
		if (_appQuitConfirmationDialog) _appQuitConfirmationDialog->Show();
	}
	else if (!node->DefaultAction.empty()) TriggerAction(node->DefaultAction);
}

// ---- launch ----

void FlowManager::Initialize(const std::string& path, const std::string& overridesPath, const std::string& initialViewKey)
{
	// An empty path keeps the flow that is loaded, so overrides or another initial view can be set
	// alone.
	if (!path.empty())
	{
		auto [views, actions] = Load(path);
		Views = std::move(views);
		FlowActions = std::move(actions);
		_isTriggeringAction = _isLoading = false;
	}
	if (!overridesPath.empty()) LoadOverrides(overridesPath, Views, FlowActions);
	if (!initialViewKey.empty()) _initialViewKey = initialViewKey;
}

void FlowManager::Launch()
{
	if (_initialViewKey.empty()) Devorla::LogError(ScriptName, "Cannot launch flow. m_InitialViewKey is null/empty. Was Initialize() called?");
	else Display(_initialViewKey);
}

void FlowManager::Launch(const std::string& path, const std::string& overridesPath, const std::string& initialViewKey)
{
	Initialize(path, overridesPath, initialViewKey);
	Display(initialViewKey);
}

void FlowManager::LaunchFromScene(Scene& scene)
{
	if (scene.Name() == Scenes::First)
	{
		Launch();
		return;
	}
	const auto key = GetViewKeyForSceneName(Views, scene.Name());
	// The view's scene was opened directly, without the flow. It is unloaded first and then loaded
	// again through Display, so that the view gets its parameters and its place on the stack. A
	// scene that belongs to no view is left as it is.
	if (key) Scenes::Unload(&scene, Callback<>(this, [this, key] { Display(*key); }));
}

void FlowManager::LaunchWithAction(const std::string& path, const std::string& initialViewKey, bool clearViews, const OnViewDisplayed& onViewDisplayed,
	const std::string& actionOnLoaded, const SharedParameters& actionParameters)
{
	Initialize(path, {}, {});
	// Kept until the view is displayed. OnFinishLaunching then calls the callback first and
	// triggers the action after it.
	_onFinishLauching = onViewDisplayed;
	_actionOnLaunch = actionOnLoaded;
	_actionParamOnLaunch = actionParameters;
	while (clearViews && !_viewStack.IsEmpty()) PopView(true);
	Display(initialViewKey, {this, &FlowManager::OnFinishLaunching});
}

void FlowManager::OnFinishLaunching()
{
	std::exchange(_onFinishLauching, {})();
	const std::string action = std::exchange(_actionOnLaunch, {});
	const SharedParameters parameters = std::exchange(_actionParamOnLaunch, nullptr);
	if (!action.empty()) TriggerAction(action, parameters);
}

void FlowManager::Display(std::string viewKey, const OnViewDisplayed& onViewDisplayed)
{
	// An unknown key ends here without a word, and the callback is not called.
	if (!NodeOf(viewKey)) return;
	// The action made here has an empty key and is no popup, so the view replaces what is on the
	// stack unless it lies there already.
	StartRoutine(DisplayView(std::make_shared<ActionNode>("", std::move(viewKey)), Parameters::Make(), onViewDisplayed, Scenes::Mode::Additive));
}

void FlowManager::ResetActiveScene()
{
	if (Scene* first = Scenes::Find(Scenes::First)) Scenes::SetActive(*first);
}

void FlowManager::SetIsCloudSyncOnSceneChangeEnabled(bool isEnabled)
{
	if (_cloudSyncListener) _cloudSyncListener->AllowPushCloudValues = isEnabled;
}

}
