/*
 * Two frame rate displays that share no state: one smooths the frame time, the other averages the
 * rates of single frames and renews its text at intervals.
 */
#include "FPSDisplay.h"
#include "BuildInfo.h"
#include "DisplayDebugButtons.h"
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <engine/files/NumberText.h>
#include <engine/overlay/Overlay.h>

namespace Radaz::Debugging
{

REGISTER(FPSDisplay)
REGISTER(ShowFPS)

void FPSDisplay::OnFrame()
{
	if (!BuildInfo::IsDevelopmentBuild()) return;
	// Moves a tenth of the way to the newest frame time: from 0, frames of 20 ms give 2, then 3.8.
	// It runs before the switch is asked, so the value stays current while hidden.
	_deltaTime += (Time::Frame() - _deltaTime) * 0.1f;
	if (!DisplayDebugButtons::DisplayDebugButton()) return;
	const int height = Screen::Height() * 2 / 100;
	const std::string text = FormatText("{0:0.0} ms ({1:0.} fps)", _deltaTime * 1000, 1 / _deltaTime);
	Overlay::Label({0, 0}, {Screen::Width(), height}, text, {.fontSize = float(height), .color = {0, 0, 0.5f, 1}});
}

void ShowFPS::OnFrame()
{
	if (Time::Frame() > 0) Count(); // while time stands still there is no rate
	if (_showFPS && !_outputText.empty()) Overlay::Label({0, 0}, {240, 32}, _outputText, {.background = Color::Black.WithAlpha(0.5f)});
}

void ShowFPS::Count()
{
	const float rate = Time::Scale() / Time::Frame();
	_accumulatedTime += rate;
	_totalAccumulated += rate;
	++_frames;
	++_totalFrames;
	_timeLeft -= Time::Frame();
	if (_timeLeft > 0) return;
	_outputText = FormatText("{0:f2} fps {1:f2} avg fps", _accumulatedTime / float(_frames), _totalAccumulated / float(_totalFrames));
	// Only the sums of the interval start anew; the totals run on for the long average.
	_frames = 0;
	_accumulatedTime = 0;
	_timeLeft = UpdateInterval;
}

}
