/*
 * Static calls for the sounds of a tower, so that game code needs neither an instance nor the
 * sounds' names; the row reveal alone takes a number, which selects its sound.
 */
#pragma once

namespace RadazTrovapark::DiveruVivar
{

// All that is heard of a tower.
class DiveruVivarAudioController
{
public:
	static void PlayShootSound();
	static void PlaySpecialSound();
	static void PlayPopSound();
	static void PlayMissSound();
	static void PlayWrongColor();
	static void PlaySmallFall();
	static void PlayMediumFall();
	static void PlayBigFall();
	static void PlayRowReveal(int count);
	static void PlayIntro();
	static void PlaySpoonSound();
	static void PlaySwap();
	static void PlayPowerUp();
	static void PlayPrizeFalls();
	static void PlayWave();
	static void PlayLost();
};

}
