#pragma once
#include "CrossPromoItem.h"
#include "CrossPromoUI.h"
#include <Radaz.UI.Scrollers/ScrollItemController.h>

namespace Radaz::CrossPromo
{

// Decides when the tray is open, closed with its button, or away, and who sits in it. It only changes on screens that are meant
// for it, and stays away without internet.
class CrossPromoController : public Component
{
public:
	void Init(CrossPromoConfiguration& configuration);
	bool Enable(const std::string& location); // false: the tray has no business there
	void Disable();
	void SetVisible(bool isVisible, bool isInstant); // its state goes on, unseen
	bool IsVisible() const { return m_IsVisible; }

	enum class eState { HIDE_WITH_TRAY_BUTTON, HIDE_IMMEDIATE_WITH_TRAY_BUTTON, HIDE_WITHOUT_TRAY_BUTTON, HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON, SHOW };
	eState CurrentState() const { return m_State; }
	void ChangeState(eState newState, bool forceChange = false); // forced, it is shown again when it is the same

	bool IsActive() const { return !m_LocationName.empty(); }
	const std::string& CurrentLocationName() const { return m_LocationName; }
	const CrossPromoLocation* CurrentLocation() const { return IsActive() ? &Location() : nullptr; }

	bool PauseScrolling() const { return m_PauseScrolling; }
	void SetPauseScrolling(bool isPaused); // until the tray opens anew, its seats don't drift by themselves

protected:
	void OnFrame() override;

private:
	enum class eTelemetryOpenReason { automatic, player, startOpen }; // reports have these names
	enum class eTelemetryCloseReason { automatic, player };

	CrossPromoLocation& Location() const { return *m_Configuration->Location(m_LocationName); } // only while it is active
	static bool IsOnItsScreen();
	void EvaluateStartState();
	void ApplyState();
	void Open(eTelemetryOpenReason reason);
	void Close(eTelemetryCloseReason reason, eState newState);
	void ReportClosing(eTelemetryCloseReason reason) const;
	void Show();
	void Hide(bool hideImmediately, bool hideTrayButton);

	void OnTrayButtonFired() { Open(eTelemetryOpenReason::player); }
	void OnHideButtonFired() { Close(eTelemetryCloseReason::player, eState::HIDE_WITH_TRAY_BUTTON); }
	void OnInternetReachabilityChanged(bool isReachable);
	void OnIconItemFired(const std::string& app);

	void DownloadTextures();
	void OnDownloadComplete();
	void RefreshIcons();
	CrossPromoItem& ItemOf(const CrossPromoAppData& app);
	const std::vector<Ref<UI::Scrollers::ScrollDataItem>>& Seats() const { return m_ScrollItemController->InitialScrollData->ComponentList; }
	bool TrayHasContent() const { return !m_Configuration->HideTrayIfNoContent || !Seats().empty(); }

	Ref<UI::Scrollers::ScrollItemController> m_ScrollItemController;
	Ref<CrossPromoUI> _crossPromoUI;
	float m_ScrollSpeed = 50; // of the tray that nobody touches, in units a second

	Ref<CrossPromoConfiguration> m_Configuration;
	std::string m_LocationName; // empty: nowhere
	eState m_State = eState::HIDE_WITHOUT_TRAY_BUTTON;
	std::map<std::string, Ref<CrossPromoItem>> _crossPromoItems;
	float _scrollTimer = 0, _autoOpenTimer = 0; // seconds of idleness
	eTelemetryOpenReason _currentOpenReason = eTelemetryOpenReason::automatic;
	double _trayOpenTime = 0;
	std::vector<std::string> m_TappedSinceOpen;
	bool m_IsVisible = true;
	bool m_PauseScrolling = true;

	FIELDS(m_ScrollItemController, _crossPromoUI, m_ScrollSpeed)
};

}
