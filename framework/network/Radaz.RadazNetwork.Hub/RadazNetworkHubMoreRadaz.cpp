/*
 * Builds the popup from templates, fills it, shows it and takes it away again. New makes the frame
 * and its views, Cache hands them the ad, and once all views have reported, Show may follow. From
 * then on OnFrame compares the flow's current view with the one that was there at the tap, slides
 * the popup away while something lies over it, and keeps the cameras below switched off otherwise.
 * The ways to close end in Close, which gives back cameras and touches before it raises
 * OnAdDismissed.
 */
#include "RadazNetworkHubMoreRadaz.h"
#include "UserActivity.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Hardware/HardwareService.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.RadazNetwork.Hub.Utilities/RadazNetworkHardwareSettings.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <Radaz.Sprites/RadazSpriteAtlasData.h>
#include <Radaz.Sprites/SpriteData.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Log.h>
#include <engine/core/Routine.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>

namespace Radaz::RadazNetwork::Hub
{

REGISTER(RadazNetworkHubMoreRadaz)
REGISTER(HubCloseEffect)

using Audio::AudioManager;
using Configurations::eLayout;
using Flow::FlowManager;
using Networking::RadazInternetReachability;
using Sprites::RadazSpriteAtlasData;
using Utilities::RadazNetworkHardwareSettings;

namespace
{

constexpr float ClosingTime = 0.2f; // seconds
constexpr double LongestReported = 30;

// The window's shape, as the templates' folders are called.
std::string Shape() { return std::string(EnumName(RadazNetworkHardwareSettings::PlayerAspect())); }

SceneObject* FindTemplate(const std::string& folder, const std::string& name)
{
	const bool isPortrait = RadazNetworkHardwareSettings::IsPortrait();
	// The window's own shape goes first, then the common one. A landscape window falls back to
	// _4x3, so a missing template is an error only when both folders lack it.
	for (const std::string& shape : {Shape(), std::string(isPortrait ? "_3x4" : "_4x3")})
		if (auto* found = Resources::Load<SceneObject>(fmt::format("Prefabs/{}/{}/{}/{}", folder, isPortrait ? "Portrait" : "Landscape", shape, name))) return found;
	Log::Error(fmt::format("the popup has no template {} for this shape of window", name), "RadazNetworkHub");
	return nullptr;
}

}

// ---- while it is hidden ----

Wait RadazNetworkHubMoreRadaz::LoadPictures()
{
	std::vector<Wait> waits;
	for (const char* atlas : {"siblings", "ui"})
	{
		std::vector<std::string> names;
		const auto& drawings = Resources::Need<RadazSpriteAtlasData>(fmt::format("SpriteAtlases/{0}/{0}Data", atlas));
		for (const auto& sprite : drawings.SpriteDataList()) names.push_back(sprite->Name);
		waits.push_back(drawings.LoadLater(names));
	}
	// Takes a copy of the list, since the condition is still asked after this method has returned.
	const auto areThere = [waits] { return std::ranges::all_of(waits, &Wait::IsOver); };
	return Until(areThere);
}

RadazNetworkHubMoreRadaz* RadazNetworkHubMoreRadaz::New(const Layout& layout)
{
	const SceneObject* frame = FindTemplate("Hub", "RadazNetworkHubMoreRadaz");
	if (!frame) return nullptr;
	auto* popup = Copy(*frame)->Get<RadazNetworkHubMoreRadaz>();
	Scenes::KeepAcrossLoads(popup->Owner());
	// Kept for IsCached: a popup made for one shape no longer counts as ready when the window has
	// another.
	popup->m_Shape = Shape();
	// A section without a template is left out and not waited for, as the count of finished views
	// is held against the views that were made.
	for (const std::string& section : layout.Sections)
		if (const SceneObject* view = FindTemplate("Layouts", section)) popup->_cacheViews.push_back(Copy(*view, popup->m_LayoutContainer)->Get<MoreRadazView>());
	return popup;
}

// For one ad per popup: the count of finished views isn't set back. New has filled the list
// before, so a view that reports from within CacheAd can't complete the count too early; with
// three views the third report raises OnAdCacheSucceeded.
void RadazNetworkHubMoreRadaz::Cache(const Services::SharedAd& cachedAd)
{
	_cachedAd = cachedAd;
	for (const auto& view : _cacheViews)
	{
		view->OnCachedAdSuccess.Add(this, &RadazNetworkHubMoreRadaz::OnViewCached);
		view->OnCachedAdFailed.Add(this, [this] { OnAdCacheFailed(); });
		view->ButtonTapped.Add(this, &RadazNetworkHubMoreRadaz::OnViewTapped);
		view->CacheAd(cachedAd);
	}
}

void RadazNetworkHubMoreRadaz::OnViewCached()
{
	if (++m_CacheCompleted == _cacheViews.size()) OnAdCacheSucceeded();
}

bool RadazNetworkHubMoreRadaz::IsCached(const Services::SharedAd& cachedAd) const
{
	// Without the check for an empty list, a popup with no views would count as ready, 0 of 0
	// being done.
	return IsFor(cachedAd) && !_cacheViews.empty() && m_CacheCompleted == _cacheViews.size() && m_Shape == Shape();
}

// ---- showing ----

void RadazNetworkHubMoreRadaz::Show()
{
	Owner().SetActive(true);
	Touches::IgnoreSecondPress();
	AudioManager::Instance().PlayUISFX(_cachedAd->Layout->Name == eLayout::LargeIcons ? "show/dialog_in" : "show/whoosh_in");
	int wait = 0;
	for (const auto& view : _cacheViews)
	{
		view->CreateLayout();
		// The longest wait counts: views that ask for 0 and 5 seconds keep the popup open for 5.
		wait = std::max(wait, view->CloseButtonTimer());
		if (view->ShouldTurnOffRadazBranding()) m_Branding->SetActive(false);
	}
	m_UIMoreRadazHeader->SetLocalizedHeader();
	m_ShownSince = Time::SinceStart();
	if (wait > 0)
	{
		_closeButtonTimer.SetDuration(float(wait));
		_closeButtonTimer.Start();
		ShowWait();
	}
	SetClosable(wait <= 0);
}

void RadazNetworkHubMoreRadaz::OnWake()
{
	// Held until Close or OnDestroy, except while something of the flow covers the popup.
	m_TouchesOff = TouchInput::TouchManager::ClaimTouchesOff();
	RadazInternetReachability::Instance().ReachabilityChanged.Add(this, &RadazNetworkHubMoreRadaz::OnReachabilityChanged);
	if (const auto display = Hardware::HardwareService::DisplayIfThere()) display->AspectRatioChanged.Add(this, &RadazNetworkHubMoreRadaz::OnAspectRatioChanged);
	if (Platforms::IButton* back = FlowManager::Instance().BackButton()) back->Pressed.Add(this, &RadazNetworkHubMoreRadaz::OnBackButton);
}

void RadazNetworkHubMoreRadaz::OnFrame()
{
	// Goes before HideOthers, so that the cameras below aren't switched off in the very frame in
	// which something comes up over the popup.
	if (!m_IsClosing) FollowFlow(); // a question that comes now goes with it
	if (!m_IsCovered && !m_IsClosing && !m_IsSliding) HideOthers();
	if (_closeButtonTimer.IsStarted()) ShowWait();
}

void RadazNetworkHubMoreRadaz::ShowWait()
{
	_closeButtonTimer.ManagedUpdate();
	if (_closeButtonTimer.IsCompleted()) return SetClosable(true);
	// With 1.2 of 5 seconds gone the ring stands at 0.76 and the number at 4, since 3.8 is rounded
	// up. So 0 isn't shown while there is time left.
	m_WaitRing->SetAmount(1 - _closeButtonTimer.CompletionRatio());
	m_WaitNumber->SetValue(std::to_string(int(std::ceil(_closeButtonTimer.TimeRemaining()))));
}

void RadazNetworkHubMoreRadaz::SetClosable(bool isClosable)
{
	// Has to be read before the next line hides the wait. Only the change from waiting to closable
	// gets the animation and the sound.
	const bool hasWaited = isClosable && m_Wait->IsActive();
	m_Wait->SetActive(!isClosable);
	m_CloseButton->SetActive(isClosable);
	for (auto* effect : Owner().GetAllBelow<HubCloseEffect>(true)) effect->SetAwake(isClosable);
	if (!hasWaited) return;
	m_CloseButton->SetLocalScale(0);
	Tween::Scale(m_CloseButton, 1, 0.3f).Ease(Ease::OutBack);
	AudioManager::Instance().PlayUISFX("show/play_up");
}

// ---- the way to the store, and what lies over the popup there ----

void RadazNetworkHubMoreRadaz::OnViewTapped(const UIIcon::SharedMetadata& icon)
{
	if (m_IsClosing || FlowManager::Instance().IsBusy()) return;
	// Noted before the event is raised, because its listener may open a gate and so change the
	// current view.
	m_ViewBelow = FlowManager::Instance().CurrentView();
	OnDownloadTapped(icon);
}

// From the question for grown-ups to the app's name the view below comes up for a moment: the popup stays away meanwhile.
void RadazNetworkHubMoreRadaz::FollowFlow()
{
	const FlowManager& flow = FlowManager::Instance();
	// Before the first tap there is no view below, and nothing counts as a cover. Later another
	// current view covers the popup; once covered, it stays so while the flow is busy, even if the
	// view below is current again between two steps.
	const bool isCovered = m_ViewBelow && (flow.CurrentView() != m_ViewBelow || (m_IsCovered && flow.IsBusy()));
	if (isCovered != m_IsCovered) SetCovered(isCovered);
}

void RadazNetworkHubMoreRadaz::SetCovered(bool isCovered)
{
	m_IsCovered = isCovered;
	// Before the slide, so that there is a picture below as the popup moves off.
	if (isCovered) ShowOthers();
	Slide(isCovered);
	m_CanvasGroup->SetTouchable(!isCovered);
	m_TouchesOff = isCovered ? Claim() : TouchInput::TouchManager::ClaimTouchesOff();
	for (const auto& view : _cacheViews) view->OnCovered(isCovered);
}

// Up and out of the picture, or back.
void RadazNetworkHubMoreRadaz::Slide(bool isOut)
{
	// The resting place is read only when a slide out starts from rest. One that starts during
	// another slide would otherwise note a height halfway as the place to come back to. From 0,
	// with an orthographicSize of 5, the way out ends at 10.
	if (!std::exchange(m_IsSliding, true) && isOut) m_Place = m_Screen->LocalPosition().y;
	Tweens::Kill(m_Screen);
	m_Camera->SetEnabled(true);
	Tween::MoveLocal(m_Screen, Axis::Y, isOut ? m_Place + 2 * m_Camera->orthographicSize : m_Place, ClosingTime).Ease(isOut ? Ease::InQuad : Ease::OutQuad).OnComplete(this, [this]
	{
		m_IsSliding = false;
		// The camera has to run during the slide, and rests afterwards if the popup is out of
		// sight.
		m_Camera->SetEnabled(!m_IsCovered);
	});
}

// The flow goes on below, so that there may be further ones in each frame. The curtain hangs beside the popup, too, and stays.
void RadazNetworkHubMoreRadaz::HideOthers()
{
	for (Camera* camera : Camera::AllEnabled())
	{
		const bool isWider = camera->viewport.width > m_Camera->viewport.width || camera->viewport.height > m_Camera->viewport.height;
		// Leaves alone what is drawn at the popup's depth or above it, and cameras that draw into
		// a texture.
		if (camera->depth >= m_Camera->depth || camera->target || isWider) continue;
		camera->SetEnabled(false);
		_disabledCameras.emplace_back(camera);
	}
}

void RadazNetworkHubMoreRadaz::ShowOthers()
{
	// The list is emptied first, so that a second call does nothing. Cameras that were destroyed
	// meanwhile, as by a change of scene, are passed over.
	for (const auto& camera : std::exchange(_disabledCameras, {})) if (camera) camera->SetEnabled(true);
}

// ---- closing ----

void RadazNetworkHubMoreRadaz::OnBackButton()
{
	// The back key can't cut a wait short, because the close button is hidden until then. While
	// the popup is covered, the key is left to what lies over it.
	if (!m_IsCovered && m_CloseButton->IsActive()) OnClosePressed();
}

void RadazNetworkHubMoreRadaz::CloseBecause(const char* reason)
{
	UserActivity::AddToHubTelemery(UserActivity::CloseReason, reason);
	Close();
}

// Acts on going and on coming back alike, but not while the store's view is open within the app:
// the player returns from there to the popup.
void RadazNetworkHubMoreRadaz::OnAppPause(bool)
{
	if (!RadazNetwork::Services::RadazNetworkService::Distributor().StoreViewActive()) CloseBecause("CloseApp");
}

void RadazNetworkHubMoreRadaz::OnClosePressed()
{
	// A second press during the slide would start it anew. The flag also stops taps on apps, the
	// watch on the flow and the hiding of cameras.
	if (std::exchange(m_IsClosing, true)) return;
	ShowOthers();
	AudioManager::Instance().PlayUISFX("show/dialog_out");
	Tweens::Kill(m_Screen);
	// Relative to where the screen stands now, unlike the fixed goals in Slide.
	Tween::MoveLocal(m_Screen, Axis::Y, 2 * m_Camera->orthographicSize, ClosingTime).Ease(Ease::InQuad).Relative().OnComplete(this, &RadazNetworkHubMoreRadaz::Close);
}

void RadazNetworkHubMoreRadaz::Close()
{
	// A popup that is prepared but not shown has nothing to dismiss, and a second call ends here.
	if (!Owner().IsActive()) return;
	const double seconds = Time::SinceStart() - m_ShownSince;
	// Only for popups with a wait: closed after 12.7 seconds it reports 12, from 30 seconds on
	// nothing.
	if (_closeButtonTimer.Duration() > 0 && seconds < LongestReported) UserActivity::AddToHubTelemery(UserActivity::VideoSkippedTime, std::to_string(int(seconds)));
	ShowOthers();
	Owner().SetActive(false);
	m_TouchesOff.End();
	Touches::IgnoreSecondPress();
	// Has to stay last: the service destroys the popup in answer to it.
	OnAdDismissed();
}

// For a popup that is destroyed without Close; otherwise the cameras would stay off and the
// touches claimed.
void RadazNetworkHubMoreRadaz::OnDestroy()
{
	ShowOthers();
	m_TouchesOff.End();
}

// ---- buttons that close it ----

void HubCloseEffect::SetAwake(bool isAwake) { Need<UI::VUIButton>().SetInteractable(isAwake); }
// Looks for the popup upwards in the tree, so the button has to lie somewhere below it.
void HubCloseEffect::OnButtonReleased(IVUIButton&) { Owner().GetAbove<RadazNetworkHubMoreRadaz>()->OnClosePressed(); }

}
