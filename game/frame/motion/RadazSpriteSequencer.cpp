/*
 * Turns running time into an index and shows that picture of a row, looping or once. Play and
 * PlayOnce choose the mode, OnFrame advances the clock, and a single run ends in Stop, which
 * rewinds and calls the end callback.
 */
#include "RadazSpriteSequencer.h"
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(RadazSpriteSequencer)

void RadazSpriteSequencer::Play(float startTimeOffset, bool loop)
{
	m_CurrentTime = startTimeOffset;
	m_IsLooping = loop;
	m_IsPlaying = true;
	SetShown(true);
}

// From where it is: a row that goes round comes to its end.
void RadazSpriteSequencer::PlayOnce(Callback<> onEnd, bool clamp)
{
	m_OnEnd = std::move(onEnd);
	m_Clamp = clamp;
	m_IsLooping = false;
	m_IsPlaying = true;
	SetShown(true);
}

void RadazSpriteSequencer::Stop()
{
	m_CurrentTime = 0;
	// Matches no picture, so the next Show is sure to switch the sprite.
	m_CurrentIndex = -1;
	m_IsPlaying = false;
	if (!m_Clamp) SetShown(false);
	// Comes last, when all is at rest, so the callback may start another run.
	std::exchange(m_OnEnd, {})();
}

void RadazSpriteSequencer::OnFrame()
{
	if (!m_IsPlaying || (m_IsLooping && m_Sequence.empty())) return; // its row may still come
	m_CurrentTime += Time::Frame();
	const int count = int(m_Sequence.size()), index = int(std::floor(m_CurrentTime * float(m_FramesPerSecond)));
	if (index < 0) return;
	SetShown(true);
	if (index < count) return Show(index);
	if (m_IsLooping)
	{
		// Three pictures at 6 a second last 0.5 seconds, so 0.55 becomes 0.05.
		m_CurrentTime = std::fmod(m_CurrentTime, LoopDuration());
		return Show(index % count);
	}
	Show(m_Clamp ? count - 1 : 0);
	Stop();
}

void RadazSpriteSequencer::Show(int index)
{
	if (m_RadazSprite && index >= 0 && index < int(m_Sequence.size()) && std::exchange(m_CurrentIndex, index) != index) m_RadazSprite->SwitchSprite(m_Sequence[size_t(index)]);
}

void RadazSpriteSequencer::SetShown(bool isShown) { if (m_HideWhenNotPlaying && m_RadazSprite) m_RadazSprite->Owner().SetActive(isShown); }

}
