#pragma once

namespace Engine
{

// The first game pad that is plugged in, if any. Only its shaking is used: the app is played with fingers.
class GamePad
{
public:
	static void Open(); // takes a moment, so not in play
	static void Rumble(float strength, float seconds); // strength up to 1
};

}
