#pragma once
#include "RadazNetworkHubButton.h"
#include <Radaz.AgeGates/AgeGateTypes.h>
#include <Radaz.Flow/View.h>
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <engine/core/Claims.h>

namespace Radaz::Advertising::Services { class AdStatusListener; }

namespace Radaz::RadazNetwork::Hub::Button
{

// Puts the button that opens the popup of sibling apps on those screens that ask for it:
//
//     RadazNetworkHubButtonManager::Instance().ShowHubButton("MainMenu");
//     RadazNetworkHubButtonManager::Instance().RemoveRadazNetworkHubButton(true);
//
// It comes as soon as all is there that a tap would show, and not at all without the internet, without the icon of one sibling, or where
// ads are switched off. With the screen it goes by itself.
class RadazNetworkHubButtonManager : public Patterns::Singleton::SingletonComponent<RadazNetworkHubButtonManager>
{
public:
	static constexpr const char* HubButtonLocationName = "HubButton"; // behind the screen's own: "MainMenuHubButton"
	static constexpr const char* DefaultButtonPrefabPath = "Prefabs/RadazNetworkHubButton/"; // "MainMenuIcon_Sparkle", else "Icon_Sparkle" for all screens

	Event<> RadazNetworkHubButtonTapped, RadazNetworkHubButtonOpening, RadazNetworkHubButtonFinished; // the popup is closed again
	Event<RadazNetworkHubButtonStatus> RadazNetworkHubButtonStatusChanged;
	Event<> Paused, Resumed;
	bool UseUnscaledTime = true; // it goes on while the game stands still

	void Load(); // once the sibling apps are known and ads can come
	void ShowHubButton(const std::string& location, SceneObject* parentObject = nullptr); // below which it stands as in its template; none: in the world
	void RemoveRadazNetworkHubButton(bool clearCache); // without it the button comes back by itself when it can
	RadazNetworkHubButtonStatus CurrentStatus() const { return m_CurrentStatus; }
	void SetCurrentStatus(RadazNetworkHubButtonStatus status);
	bool IsRadazNetworkHubButtonVisible() const; // and can be tapped
	float RadazNetworkHubButtonWidth() const { return m_Button ? m_Button->Width() : 0; } // for what makes room for it
	const std::string& CurrentButtonAnimationName() const { return m_CurrentButtonAnimationName; } // the template that was chosen last
	void OpenRadazNetworkHub(); // what a tap does
	void Pause(bool pause); // game and sound, for whoever shows something of his own at a tap

	const Ref<RadazNetworkHubButtonConfiguration>& Configuration() const { return m_Configuration; } // none before Load

	// Pictures of the content server, as far as they are on the device. They are shown so many pixels large.
	bool IsTextureAvailable(const std::string& app) const;
	Texture* GetTexture(const std::string& app, float pixels) const; // of its icons another one each time, if it has several
	Texture* GetMaskTexture(float pixels) const { return RadazNetwork::Utilities::UriExtensions::PictureAt(m_Configuration->Mask, pixels); }
	Texture* GetOutlineTexture(float pixels) const { return RadazNetwork::Utilities::UriExtensions::PictureAt(m_Configuration->Outline, pixels); }

protected:
	void OnNotify(Patterns::Observer::ISubject& subject, const std::any& args) override;

private:
	const LocationEntry* CurrentLocation() const;
	std::string AdLocation() const { return m_Location + HubButtonLocationName; }

	void InitiateDownload(Radaz::Configurations::DynamicConfiguration& configuration);
	void OnDownloadsComplete();
	void InternetStatusChange(bool isReachable);
	void RegisterAdLocation();
	void ConfigurationOnUpdated(Radaz::Configurations::DynamicConfiguration&) { RegisterAdLocation(); }
	void AskForHub();
	void OnPreloadComplete(bool success, const std::string& location);
	void OnAdStatusReceived(Advertising::Services::AdStatusListener& listener);
	void OnHubFinished() { RadazNetworkHubButtonFinished(); }
	void ShowRadazNetworkHubButton(const LocationEntry& entry);
	void CreateRadazNetworkHubButton(const LocationEntry& entry);
	std::string GetAnimationType();
	void OnAgeGateClosed(AgeGates::AgeGateChallengeResult result);
	void OpenHub();
	void LogShowButtonTelemetry() const;
	void LogTelemetryEventWithLocation(const std::string& eventName) const;

	Ref<RadazNetworkHubButtonConfiguration> m_Configuration;
	Ref<RadazNetworkHubButton> m_Button;
	Ref<Flow::View> m_View;    // that has asked for it
	Ref<SceneObject> m_Parent;
	std::string m_Location;    // empty: nobody has
	std::string m_CurrentButtonAnimationName = "Unknown";
	bool m_ChoosesAnimation = true; // for the next one; it stays the same as long as that screen is there
	RadazNetworkHubButtonStatus m_CurrentStatus = RadazNetworkHubButtonStatus::UNKNOWN;
	bool m_IsOpeningHub = false;
	Claim m_Pause;
	struct { bool music = false, effects = false, voice = false; } m_Silenced; // by the pause, not by the player

	FIELDS()
};

}
