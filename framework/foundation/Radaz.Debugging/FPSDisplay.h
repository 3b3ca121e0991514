#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::Debugging
{

// How long frames take, smoothed, in the screen's upper left corner: while debug buttons are shown.
class FPSDisplay : public Component
{
protected:
	void OnFrame() override;

private:
	float _deltaTime = 0;

	FIELDS()
};

// The mean number of frames a second: of the last half second, and since it was there. In every kind of build.
class ShowFPS : public Component
{
protected:
	void OnFrame() override;

private:
	void Count();

	bool _showFPS = false;
	float _accumulatedTime = 0, _totalAccumulated = 0; // sums of each frame's own rate
	int _frames = 0, _totalFrames = 0;
	float _timeLeft = UpdateInterval;
	std::string _outputText;

	static constexpr float UpdateInterval = 0.5f;

	FIELDS(_showFPS)
};

}
