#pragma once
#include "UIMoreRadazHeader.h"
#include "Views/MoreRadazView.h"
#include <Radaz.Hardware/Devices.h>
#include <Radaz.Timing/ITimer.h>
#include <Radaz.UI.ButtonEffects/VUIButtonEffect.h>
#include <engine/canvas/CanvasGroup.h>
#include <engine/core/Claims.h>
#include <engine/drawing/Camera.h>

namespace Radaz::Flow { class View; }

namespace Radaz::RadazNetwork::Hub
{

// The popup that shows sibling apps, over everything else and before a camera of its own. It is prepared while it is hidden, shown
// once, and gone when it closes: by its buttons, by the back key, and by itself when the internet goes, the window gets another
// shape or the app goes to the background.
//
// Its templates are Prefabs/Hub/Portrait/_3x4/RadazNetworkHubMoreRadaz for the frame and Prefabs/Layouts/Portrait/_3x4/ImagePopup and
// others for what it holds. For windows of another shape there may be some in _9x16 and _1x2; what is missing there comes from _3x4.
class RadazNetworkHubMoreRadaz : public Component
{
public:
	using Layout = Configurations::RadazNetworkHubLayoutConfiguration::Layout;

	Event<> OnAdDismissed, OnAdCacheSucceeded, OnAdCacheFailed;
	Event<const UIIcon::SharedMetadata&> OnDownloadTapped;

	static Wait LoadPictures(); // on another thread: New takes 40 ms otherwise
	static RadazNetworkHubMoreRadaz* New(const Layout& layout); // hidden; none, and an error line, when there is no template for it

	void Cache(const Services::SharedAd& cachedAd);
	bool IsFor(const Services::SharedAd& ad) const { return _cachedAd == ad; }
	bool IsCached(const Services::SharedAd& cachedAd) const; // all has come, and the window still has the shape that it was made for
	void Show();
	void OnClosePressed();
	void Close(); // without farewell

protected:
	void OnWake() override;
	void OnFrame() override;
	void OnDestroy() override;
	void OnAppPause(bool isPaused) override;

private:
	void OnViewCached();
	void OnViewTapped(const UIIcon::SharedMetadata& icon);
	void OnBackButton();
	void OnReachabilityChanged(bool isReachable) { if (!isReachable) Close(); }
	void OnAspectRatioChanged(Hardware::IDisplay&) { CloseBecause("AspectRatioChange"); }
	void CloseBecause(const char* reason);
	void FollowFlow();
	void SetCovered(bool isCovered);
	void Slide(bool isOut);
	void HideOthers();
	void ShowOthers();
	void SetClosable(bool isClosable);
	void ShowWait();

	Ref<Camera> m_Camera;
	Ref<SceneObject> m_Screen;          // all that is seen
	Ref<SceneObject> m_LayoutContainer; // for the views
	Ref<CanvasGroup> m_CanvasGroup;
	Ref<SceneObject> m_CloseButton, m_Branding;
	Ref<UIMoreRadazHeader> m_UIMoreRadazHeader;
	Ref<SceneObject> m_Wait;            // in the close button's place while a film can't be closed yet
	Ref<Image> m_WaitRing;
	Ref<UI::VUIText> m_WaitNumber;

	Services::SharedAd _cachedAd;
	std::vector<Ref<MoreRadazView>> _cacheViews;
	size_t m_CacheCompleted = 0;
	std::string m_Shape; // of the window that it was made for
	Timing::Timer _closeButtonTimer{0, false};
	double m_ShownSince = 0;
	bool m_IsClosing = false, m_IsCovered = false, m_IsSliding = false;
	float m_Place = 0; // of the screen, when it isn't covered
	Ref<Flow::View> m_ViewBelow; // what the flow opens from the popup, such as a gate, is seen over it
	Claim m_TouchesOff;          // of the world below
	std::vector<Ref<Camera>> _disabledCameras; // nobody sees what they show

	FIELDS(m_Camera, m_Screen, m_LayoutContainer, m_CanvasGroup, m_CloseButton, m_Branding, m_UIMoreRadazHeader, m_Wait, m_WaitRing, m_WaitNumber)
};

// Stands on a button that closes the popup around it. While a film has to be seen first, the button sleeps.
class HubCloseEffect : public UI::VUIButtonEffect
{
public:
	void SetAwake(bool isAwake);

protected:
	void OnButtonReleased(IVUIButton&) override;

	FIELDS()
};

}
