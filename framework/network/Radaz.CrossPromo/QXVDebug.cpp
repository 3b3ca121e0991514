/*
 * Runs a small panel that is either closed or open, as m_IsShown tells. While closed, a frame only
 * looks for the touches or the key; while open, it draws the buttons and acts on a press in that
 * same frame. The id is read once on opening and kept in m_PrivateId, so drawing doesn't ask the
 * user data again.
 */
#include "QXVDebug.h"
#include <Radaz.Advertisements/PlayTimeTracker.h>
#include <Radaz.Advertising/Debugging/AdvertisementConsole.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Ratings/RatingsTelemetry.h>
#include <Radaz.UserData/RadazUserData.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/overlay/Overlay.h>

namespace Radaz::RadazNetwork
{

REGISTER(QXVDebug)

using UserData::RadazUserData;

void QXVDebug::OnFrame()
{
	if (m_IsShown) return DrawPanel();
	if (Touches::All().size() < 3 && Keys::Typed().find_first_of("cC") == std::string::npos) return;
	Analytics::RadazTelemetry::LogEvent("QXVDebug");
	m_IsShown = true;
	m_PrivateId = RadazUserData::Instance().PrivateId();
}

void QXVDebug::DrawPanel()
{
	// A row is a sixteenth of the height, rounded down to whole pixels: a height of 1080 gives 67,
	// and letters of about 20.
	const glm::vec2 row(Screen::Width(), std::floor(float(Screen::Height()) / 16));
	const float letters = row.y * 0.3f;
	if (Overlay::Button({0, 0}, row, "Player " + m_PrivateId + "\nAnother one from the next start on", letters))
	{
		RadazUserData::Instance().RemovePrivateId();
		Advertisements::Telemetry::PlayTimeTrackerEvents::Reset();
		m_PrivateId = "0000-0000-0000-0000";
	}
	if (Overlay::Button({0, row.y}, row, "Never asked to rate the app", letters)) Ratings::RatingsTelemetry::Reset();
	if (Overlay::Button({0, row.y * 2}, row, "What ads do...", letters))
	{
		Advertising::Debugging::AdvertisementConsole::Instance().Show();
		m_IsShown = false;
	}
	if (Overlay::Button({0, row.y * 3}, row, "Close", letters)) m_IsShown = false;
}

}
