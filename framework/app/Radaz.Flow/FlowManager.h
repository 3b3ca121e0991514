#pragma once
#include "BackKey.h"
#include "LoadingScreens/LoadingScreen.h"
#include "Prompts/IConfirmationDialog.h"
#include "ViewNode.h"
#include "ViewStack.h"
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <Radaz.Platforms/IButton.h>
#include <engine/core/Claims.h>
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>

namespace Radaz::Flow
{

class CloudSyncListener;

// Leads from one screen to the next. Nobody loads a screen by its name: they trigger an action, and the flow document
// assets/XML/Flow.xml says where it leads and how.
//
//     FlowManager::Instance().TriggerAction("GO_TO_GAME_OVER", Parameters::Make({{SCORE, 120}}));
//
// A change of view goes through these steps, each of which may take some frames: the views that leave close or lose focus,
// the target's scene loads, and the target opens. Meanwhile touches are off, and further actions are dropped, or kept for
// later if the document says so. A view may well trigger one as it is loaded; then it comes up below the next one.
//
// Observers are told of each view that has come up, with its parameters.
class FlowManager : public Patterns::Singleton::SingletonComponent<FlowManager>
{
public:
	using OnViewDisplayed = Callback<>; // the change is complete
	using ViewNodes = std::map<std::string, std::shared_ptr<ViewNode>, std::less<>>;
	using ActionNodes = std::map<std::string, std::shared_ptr<const ActionNode>, std::less<>>;

	static constexpr std::string_view ScriptName = "FlowManager"; // the tag of its log lines

	struct FlowManagerXMLData
	{
		ViewNodes Views;
		ActionNodes FlowActions;
	};

	ViewNodes Views;
	ActionNodes FlowActions; // that exist everywhere; views have some of their own
	std::string LastActiveViewKey; // of the view before this one
	std::string LastUsedActionKey;
	bool IsIgnoringTouches = true; // while views change
	BackKey BackButtonReleased; // whoever listens takes the place of what the back key does otherwise
	Event<Screen::Orientation> OrientationChanged;
	std::function<std::string(const ActionNode&)> RedirectAction; // the view to go to instead
	Callback<> OnLoadingScreenShown, OnLoadingScreenHidden;

	FlowManager();
	~FlowManager() override;

	// False when it was refused, dropped or queued. The log says why, except for those that come while the flow is busy.
	bool TriggerAction(const std::string& actionKey, const SharedParameters& parameters = nullptr, const OnViewDisplayed& onViewDisplayed = {},
		Scenes::Mode loadingMode = Scenes::Mode::Additive);

	bool IsBusy() const { return _isTriggeringAction || _isLoading || _nbClosingViews > 0 || _nbOpeningViews > 0; }
	View* CurrentView() const { return _viewStack.Peek(); }
	std::shared_ptr<ViewNode> CurrentViewNode() const;
	bool IsViewOnTheStack(std::string_view viewKey) const { return _viewStack.IndexOf(viewKey) >= 0; }

	// The documents, each a resource path. What the first one says holds; only the overrides replace it.
	void Initialize(const std::string& path, const std::string& overridesPath, const std::string& initialViewKey);
	static FlowManagerXMLData Load(const std::string& path);
	static void LoadOverrides(const std::string& path, ViewNodes& views, ActionNodes& actions);
	static void ProcessXmlViewNodes(const XmlDocument& document, ViewNodes& loadedViews);
	static std::optional<std::string> GetViewKeyForSceneName(const ViewNodes& nodes, std::string_view name);

	// The first view. From a scene that the app was started in, that one's own; scenes without a view stay as they are.
	void Launch();
	void Launch(const std::string& path, const std::string& overridesPath, const std::string& initialViewKey);
	void LaunchFromScene(Scene& scene);
	void LaunchWithAction(const std::string& path, const std::string& initialViewKey, bool clearViews, const OnViewDisplayed& onViewDisplayed,
		const std::string& actionOnLoaded, const SharedParameters& actionParameters);

	static bool IsTouchInputEnabled();

	Platforms::IButton* BackButton() const { return _backButton; }
	void SetBackButton(Platforms::IButton* button);
	const BackKey& BackButtonReleasedAction() const { return BackButtonReleased; }
	void ClearBackButtonAction() { BackButtonReleased.Clear(); }
	void SetAppQuitConfirmationDialog(std::shared_ptr<Prompts::IConfirmationDialog> dialog);

	LoadingScreens::LoadingScreen* LoadingScreen() const { return _loadingScreen; }
	void SetLoadingScreen(LoadingScreens::LoadingScreen* screen);
	void ShowLoading(const Callback<>& show, const SharedParameters& flowParameters = nullptr); // for what takes long without a change of view
	void HideLoading(const Callback<>& hide = {});
	void SetLoadingScreenTemplate(LoadingScreens::LoadingScreen* screenTemplate) { _loadingTemplate = screenTemplate; }
	void SetOverlayTemplate(SceneObject* overlayTemplate) { _overlayTemplate = overlayTemplate; }
	void SetIsCloudSyncOnSceneChangeEnabled(bool isEnabled);

	void SetActiveScene(const View& view) { Scenes::SetActive(*view.Owner().Scene()); } // where new objects go
	void ResetActiveScene();

	// Views report back: the one that was asked to go has closed or lost focus, the one that has come is open or has focus.
	void OnViewClosedOrFocusLost(const SharedParameters& parameters);
	void OnViewOpenedOrFocusGained();

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	struct QueuedAction
	{
		std::function<void()> Action;
		std::shared_ptr<Flow::ViewNode> ViewNode; // the only one on which it is meant; none for all
	};

	std::shared_ptr<ViewNode> NodeOf(std::string_view viewKey) const;
	std::shared_ptr<const ActionNode> FindAction(std::string_view actionKey) const; // that of the current view comes first
	bool Queue(const std::string& actionKey, const SharedParameters& parameters, const OnViewDisplayed& onViewDisplayed, Scenes::Mode loadingMode);
	std::string ReasonToRefuse(const std::string& actionKey) const; // empty when it can be triggered
	bool IsViewWillUnload(int index, const ActionNode& action) const;
	bool AskViewsToLeave(const ActionNode& action, const SharedParameters& parameters);
	void CheckForQueuedActions();
	void SwitchTouches(bool isOn);
	static void AddParameter(Parameters& parameters, const std::string& key, const std::any& value);
	void OnBackButtonPressed();
	void OnFinishLaunching();

	using SharedAction = std::shared_ptr<const ActionNode>;
	void Display(std::string viewKey, const OnViewDisplayed& onViewDisplayed = {}); // straight away
	Routine DisplayView(SharedAction actionNode, SharedParameters parameters, OnViewDisplayed onViewDisplayed, Scenes::Mode loadingMode);
	Routine LoadView(SharedAction actionNode, std::shared_ptr<ViewNode> node, SharedParameters parameters, Scenes::Mode loadingMode);
	void RemoveViews(const ActionNode& action, const ViewNode* target);
	void Deliver(const ActionNode& action, const SharedParameters& parameters, const OnViewDisplayed& onViewDisplayed, bool isNew, bool gainsFocus);
	void RecoverFrom(std::string_view failedViewKey);
	void PopView(bool destroyNow);
	void DestroyViewToPop();
	static void DestroyView(View* view);
	void RefreshOverlay(const ActionNode& action, const ViewNode* node);
	void OnLoadingSequenceCompleted();
	Routine HideLoadingScreen();

	// What the documents' root elements say.
	static PerRun<bool> s_clearActionQueue;  // whether nothing stays queued once a view is shown
	static PerRun<float> s_loadingDepth;
	static PerRun<float> s_overlayDepth;     // of the overlay, at the least
	static PerRun<float> s_overlayOffset;
	static PerRun<float> s_popupDepth;
	static PerRun<float> s_popupDepthOffset; // for each view below it

	ViewStack _viewStack;
	ViewStack _viewToPopStack; // off the stack, but on the screen until the next view is there
	std::vector<QueuedAction> _queuedActions;
	std::shared_ptr<ViewNode> _viewNodeOnActionTriggered;
	SharedAction _currentActionNode;
	OnViewDisplayed _currentOnViewDisplayedDelegate;
	Scenes::Mode _currentLoadSceneMode = Scenes::Mode::Additive;
	std::vector<OnViewDisplayed> m_WhenOpened;
	bool _isTriggeringAction = false, _isLoading = false;
	int _nbClosingViews = 0, _nbOpeningViews = 0;
	Claim m_TouchesOff;

	std::string _initialViewKey;
	OnViewDisplayed _onFinishLauching;
	std::string _actionOnLaunch;
	SharedParameters _actionParamOnLaunch;

	Ref<Platforms::IButton> _backButton;
	std::shared_ptr<Prompts::IConfirmationDialog> _appQuitConfirmationDialog;
	std::optional<Screen::Orientation> _previousOrientation;
	Ref<LoadingScreens::LoadingScreen> _loadingTemplate, _loadingScreen;
	Ref<SceneObject> _overlayTemplate, _overlayInstance;
	Ref<CloudSyncListener> _cloudSyncListener;
};

}
