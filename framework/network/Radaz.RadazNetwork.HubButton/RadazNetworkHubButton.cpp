/*
 * Slides the button in from its hiding place and lets the configured apps take turns on it. Show
 * finds the first app, starts the slide and then ShowGuests, which waits, moves the shared index
 * on, saves it and plays the sparkle clip. The picture itself changes in ChangeIcon, which the
 * clip calls. What happens is told to the manager as a status.
 */
#include "RadazNetworkHubButton.h"
#include "RadazNetworkHubButtonManager.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/device/Device.h>
#include <engine/files/Unicode.h>
#include <engine/physics/Collider.h>

namespace Radaz::RadazNetwork::Hub::Button
{

REGISTER(RadazNetworkHubButton)

using Saving::SaveManager;
using eCycle = RadazNetworkHubCycle::eType;

namespace
{

constexpr float ComingTime = 0.35f;
constexpr float PassingTime = 1;                  // a sign that only passes between two apps is there as long as the light needs
constexpr std::string_view PassingSign = "vorlaicon";

PerRun<int> s_CurrentImageIndex; // whose turn it is; all buttons go on where the last one was

RadazNetworkHubButtonManager& Manager() { return RadazNetworkHubButtonManager::Instance(); }
const RadazNetworkHubButtonConfiguration& Document() { return *Manager().Configuration(); }
void TellStatus(RadazNetworkHubButtonStatus status) { Manager().SetCurrentStatus(status); }
Wait Pause(float seconds) { return Manager().UseUnscaledTime ? RealSeconds(seconds) : Seconds(seconds); }

}

// ---- whose turn it is ----

bool RadazNetworkHubButton::SetNextImageIndex(int from)
{
	const auto& apps = Document().Apps;
	const int count = int(apps.size());
	for (int i = 0; i < count; ++i)
	{
		// Tries each app once and wraps round: with 4 apps and from = 3 the order is 3, 0, 1, 2.
		// So from may also be one past the end.
		const int index = (from + i) % count;
		if (!Manager().IsTextureAvailable(apps[index])) continue;
		// False when the search comes back to the app already shown, as with a single available
		// one; ShowGuests then plays no sparkle.
		const bool isAnother = std::exchange(*s_CurrentImageIndex, index) != index;
		return isAnother;
	}
	return false;
}

bool RadazNetworkHubButton::HasGuests()
{
	const auto& apps = Document().Apps;
	return std::any_of(apps.begin(), apps.end(), [](const std::string& app) { return Manager().IsTextureAvailable(app); });
}

std::string RadazNetworkHubButton::GetCurrentImage()
{
	const auto& apps = Document().Apps;
	// A newly read list may be shorter than the index, or empty.
	return *s_CurrentImageIndex < int(apps.size()) ? apps[*s_CurrentImageIndex] : "";
}

void RadazNetworkHubButton::LoadCycleSettings()
{
	int index = *s_CurrentImageIndex;
	// ResumeCycle takes the saved position, NoCycle the first app, and other types go on from this
	// run's index. A position outside the list, such as 6 among 4 apps, becomes 0.
	if (Document().CycleType == eCycle::ResumeCycle) index = SaveManager::Instance().Load(AppPositionSaveKey, index);
	if (Document().CycleType == eCycle::NoCycle || index < 0 || index >= int(Document().Apps.size())) index = 0;
	SetNextImageIndex(index);
}

void RadazNetworkHubButton::SaveCycleSettings()
{
	if (Document().CycleType == eCycle::ResumeCycle) SaveManager::Instance().Save(AppPositionSaveKey, *s_CurrentImageIndex);
}

// ---- what is seen ----

void RadazNetworkHubButton::OnWake() { m_Button->ButtonFiredResponse.Add(this, [this] { Tapped(); }); }
float RadazNetworkHubButton::Width() const { return m_Button->Need<Collider>().Bounds().Size().x; }

void RadazNetworkHubButton::Show(const LocationEntry& entry)
{
	TellStatus(RadazNetworkHubButtonStatus::WILL_DISPLAY);
	LoadCycleSettings();
	// The percentage shortens the way from the parent's origin: with "10,10" a template position
	// of (300, -200) becomes (270, -180).
	const glm::vec3 unmoved = m_Body->LocalPosition(), place = unmoved * glm::vec3(1.f - entry.ButtonOffsetPercentage / 100.f, 1);
	const bool isVertical = m_HiddenPositionDiff.y != 0; // it hides where it would without the offset
	// Only the axis along which it hides starts from the unmoved position. With a difference of
	// (0, 170) the example starts at (270, -30) and slides straight down to (270, -180).
	m_Body->SetLocalPosition(glm::vec3(isVertical ? place.x : unmoved.x, isVertical ? unmoved.y : place.y, place.z) + glm::vec3(m_HiddenPositionDiff, 0));
	SetTouchable(false); // or it would come under a finger that wants something else
	TellStatus(RadazNetworkHubButtonStatus::SLIDING_IN);
	Tween coming = Tween::MoveLocal(m_Body, place, ComingTime).Ease(Ease::OutBack).OnComplete(this, [this]
	{
		// It may have been hidden on its way, and must not report DISPLAYED after HIDDEN.
		if (!IsActiveAndEnabled()) return;
		SetTouchable(true);
		TellStatus(RadazNetworkHubButtonStatus::DISPLAYED);
	});
	if (Manager().UseUnscaledTime) coming.RealTime();
	Audio::AudioManager::Instance().PlaySFX("show/slide_in");
	// The icon is made for a number of pixels, which changes with the window.
	Screen::SizeChanged().Add(this, &RadazNetworkHubButton::ChangeIcon);
	StartRoutine(ShowGuests(entry));
}

void RadazNetworkHubButton::HideImmediately()
{
	SaveCycleSettings();
	Owner().SetActive(false);
	TellStatus(RadazNetworkHubButtonStatus::HIDDEN);
}

void RadazNetworkHubButton::Leave()
{
	// Noted before Destroy. A button that HideImmediately has already put away reports nothing a
	// second time.
	const bool isSeen = IsActiveAndEnabled();
	if (isSeen) TellStatus(RadazNetworkHubButtonStatus::SLIDING_OUT);
	SaveCycleSettings();
	Destroy(&Owner());
	if (isSeen) TellStatus(RadazNetworkHubButtonStatus::HIDDEN);
}

// The entry is taken by value, because the configuration may clear its Locations while this
// routine waits.
Routine RadazNetworkHubButton::ShowGuests(LocationEntry entry)
{
	ChangeIcon();
	co_await Pause(float(entry.CycleStartDelayInSecs));
	// With 0 the routine ends and the first app stays. With the defaults the first app has 10 + 5
	// seconds, the later ones 5 each.
	while (entry.AppCycleTimeInSecs > 0)
	{
		const bool isPassing = ToLower(GetCurrentImage()).find(PassingSign) != std::string::npos;
		co_await Pause(isPassing ? PassingTime : float(entry.AppCycleTimeInSecs));
		// Nobody else is available yet, so the same app stays for another turn; its icon may come
		// meanwhile.
		if (!SetNextImageIndex(*s_CurrentImageIndex + 1)) continue;
		SaveCycleSettings(); // the app may be ended at any time
		m_Sparkle->Play();
		TellStatus(RadazNetworkHubButtonStatus::SWITCH_ICON);
	}
}

// Each picture was made for this button alone, so the one before goes when the next one comes.
void RadazNetworkHubButton::SetPicture(const char* property, Texture* picture)
{
	// The material gets the new picture before the old one is destroyed. The caller must pass a
	// new texture each time, or the one in use would be destroyed.
	m_ButtonRenderer->OwnMaterial()->SetTexture(property, picture);
	const Ref<Texture> before = std::exchange(m_Pictures[property], Ref<Texture>(picture));
	if (before) Destroy(before);
}

// Mask and outline stay as long as the window does.
void RadazNetworkHubButton::ChangeIcon()
{
	const float pixels = m_ButtonRenderer->WorldBounds().Size().x * Sprites::RadazSprite::ScreenScale();
	// The z of "_PictureArea" is the icon's share of the width: at 200 pixels and 0.8, the icon is
	// asked for with 160.
	Texture* icon = Manager().GetTexture(GetCurrentImage(), pixels * m_ButtonRenderer->OwnMaterial()->Vector("_PictureArea").z);
	// Without an icon the former picture stays, and m_Pixels too, so the next call tries mask and
	// outline again.
	if (!icon) return;
	SetPicture("_MainTex", icon);
	// m_Pixels begins at 0, so the first icon brings mask and outline with it; later ones do so
	// only at another width.
	if (std::exchange(m_Pixels, pixels) == pixels) return;
	SetPicture("_MaskTex", Manager().GetMaskTexture(pixels));
	SetPicture("_OutlineTex", Manager().GetOutlineTexture(pixels));
}

}
