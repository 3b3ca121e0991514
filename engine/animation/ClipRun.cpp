/*
 * Moves one clip through time and writes its values into a pose. Begin takes over from the clip
 * before: what both move starts from where it is now, and what only the old one moved becomes a
 * leftover that goes back to rest. Advance then steps the time, turns rounds and collects events,
 * and Show sets leftovers and tracks for that time. m_Beginnings has one entry for each track, in
 * the same order, and must be noted anew whenever m_Tracks changes.
 */
#include "ClipRun.h"
#include <cmath>
#include <engine/core/Numbers.h>
#include <limits>

namespace Engine
{

namespace
{

constexpr float Tiny = 1e-5f; // so that thirty frames of a sixtieth make half a second
// As the start of a step it lies before, or backwards after, every event, so one at the very edge
// of a new round is passed too.
constexpr float Everywhere = std::numeric_limits<float>::infinity();

// Brings angles near to others, so that what lies between is the short way.
AnimatedPose::Number Near(const AnimatedValue& value, const AnimatedPose::Number& others, AnimatedPose::Number angles)
{
	if (value.isAngle) for (int i = 0; i < 3; ++i) angles[i] = AngleNear(others[i], angles[i]);
	return angles;
}

}

void ClipRun::Begin(const AnimationClip& clip, AnimatedPose& pose, float time, float fade)
{
	const auto& tracks = pose.TracksOf(clip);
	// Before m_Clip and m_Tracks change, as it still reads the old ones.
	TakeOver(tracks);
	m_Clip = &clip;
	m_Tracks = &tracks;
	m_Time = time;
	m_IsFresh = true;
	m_SinceBegin = 0;
	m_Fade = fade;
	NoteBeginnings();
}

void ClipRun::Rebind(AnimatedPose& pose)
{
	if (!m_Clip) return;
	m_Tracks = &pose.TracksOf(*m_Clip);
	const auto before = m_Beginnings;
	NoteBeginnings();
	// Values that were bound before keep their old beginnings, so a fade under way doesn't start
	// over from the present pose.
	for (size_t i = 0; i < std::min(before.size(), m_Beginnings.size()); ++i)
		if (before[i].value == m_Beginnings[i].value) m_Beginnings[i] = before[i];
}

void ClipRun::TakeOver(const std::vector<AnimatedPose::Track>& next)
{
	if (m_Clip) for (const auto& track : *m_Tracks) m_Leftovers.push_back({track.value, track.track->channels, {}});
	// Before the loop, which reads the current value of every leftover. Those of earlier clips are
	// still in the list if they haven't settled.
	std::erase_if(m_Leftovers, [](const Leftover& each) { return each.value->owner.IsOver(); });
	for (Leftover& leftover : m_Leftovers)
	{
		// Channels are bits: a leftover with 7 whose value the next clip moves with 1 keeps 6.
		// With none left it goes.
		for (const auto& track : next) if (track.value == leftover.value) leftover.channels &= ~track.track->channels;
		leftover.from = Near(*leftover.value, leftover.value->rest, leftover.value->Current());
	}
	std::erase_if(m_Leftovers, [](const Leftover& each) { return !each.channels; });
}

void ClipRun::NoteBeginnings()
{
	m_Beginnings.clear();
	for (const auto& track : *m_Tracks)
		m_Beginnings.push_back({track.value, track.value->owner.IsOver() ? Number(0) : Near(*track.value, track.track->keys.front().value, track.value->Current())});
}

void ClipRun::Pass(float from, float to, std::vector<const ClipEvent*>& passed) const
{
	const size_t before = passed.size();
	// The start of a step is left out and its end counted, so an event on the border of two steps
	// is passed once: steps to 0.2 and on to 0.3 give one at 0.2 to the first.
	for (const ClipEvent& event : m_Clip->Events())
		if (to >= from ? event.time > from && event.time <= to : event.time < from && event.time >= to) passed.push_back(&event);
	if (to < from) std::reverse(passed.begin() + before, passed.end());
}

void ClipRun::Advance(float seconds, float speed, std::vector<const ClipEvent*>& passed)
{
	if (!m_Clip) return;
	const float length = m_Clip->Length();
	const bool isForwards = speed >= 0;
	float from = m_Time;
	if (std::exchange(m_IsFresh, false)) // its first moment is seen before it moves on
	{
		// Starts a hair before the first moment, so that an event right there lies inside the
		// step.
		from = std::nextafter(from, isForwards ? -Everywhere : Everywhere);
		seconds = 0;
	}
	float next = m_Time + seconds * speed;
	if (!isForwards && std::abs(next) < Tiny) next = 0;
	m_SinceBegin += seconds;
	m_DoneBefore = ShareDone(isForwards);
	m_HasTurned = false;

	// A looping clip of no length would never leave the loop below.
	if (m_Clip->IsLooping() && length > Tiny)
	{
		// One step may turn several rounds. With length 1, from 0.9 by 0.3, it passes the events
		// up to 1, then those from the start up to 0.2.
		while (isForwards ? next >= length - Tiny : next < -Tiny)
		{
			Pass(from, isForwards ? length : 0, passed);
			from = isForwards ? -Everywhere : Everywhere;
			next += isForwards ? -length : length;
			m_HasTurned = true;
			if (m_SinceBegin >= m_Fade) NoteBeginnings(); // till then it is still on its way from the clip before
		}
		next = std::max(next, 0.f);
	}
	else next = isForwards && next >= length - Tiny ? length : std::clamp(next, 0.f, length);
	if (next != m_Time || from != m_Time) Pass(from, next, passed);
	m_Time = next;
	m_Done = ShareDone(isForwards);
}

float ClipRun::ShareDone(bool isForwards) const
{
	// A clip without length, such as a placeholder, is done at once.
	if (m_Clip->Length() <= 0) return 1;
	return isForwards ? m_Time / m_Clip->Length() : 1 - m_Time / m_Clip->Length();
}

// Until the first Advance m_Done still belongs to the clip before, hence the look at m_IsFresh.
bool ClipRun::IsAtEnd() const { return !m_Clip || (!m_Clip->IsLooping() && !m_IsFresh && m_Done >= 1); }
bool ClipRun::IsSettled() const { return m_Leftovers.empty(); }
float ClipRun::NormalizedTime() const { return m_Clip && m_Clip->Length() > 0 ? m_Time / m_Clip->Length() : 0; }

bool ClipRun::HasPlayed(float share) const
{
	if (share <= 0 || !m_Clip) return true;
	const bool isReached = share <= m_Done + Tiny;
	if (!m_Clip->IsLooping() || m_Clip->Length() <= Tiny) return isReached;
	const bool isNew = share > m_DoneBefore + Tiny;
	// In a loop only what the last step crossed counts. After a step from 0.9 over the end to 0.2,
	// 0.95 and 0.1 hold, 0.5 doesn't.
	return m_HasTurned ? isNew || isReached : isNew && isReached;
}

void ClipRun::Show(AnimatedPose& pose, float weight, bool isAdditive)
{
	if (!m_Clip) return;
	if (!m_Leftovers.empty())
	{
		// The longer of fade and settle time counts. With a fade of 0.5 and a settle time of 0.2,
		// a leftover has weight 0.8 after 0.1 seconds. If both are 0, the comparison below keeps
		// it from dividing.
		const bool isFading = m_Fade > m_Clip->SettleTime();
		const float settle = isFading ? m_Fade : m_Clip->SettleTime();
		const float way = m_SinceBegin < settle ? Eased(isFading ? Ease::Linear : m_Clip->SettleEase(), m_SinceBegin / settle) : 1;
		for (const Leftover& each : m_Leftovers) // over what the layers below do, or the rest
			pose.Set(*each.value, each.channels, isAdditive ? each.value->rest : each.from, weight * (1 - way), isAdditive);
		if (m_SinceBegin >= settle) m_Leftovers.clear();
	}

	const float faded = m_SinceBegin < m_Fade ? m_SinceBegin / m_Fade : 1;
	for (size_t i = 0; i < m_Tracks->size(); ++i)
	{
		const auto& [track, value, names] = (*m_Tracks)[i];
		if (value->isName)
		{
			// Names can't be mixed, so they switch at their keys whatever the fade. The key's
			// place in the track picks the name, so KeyAt must return a reference into keys, not a
			// copy.
			const auto& key = track->KeyAt(m_Time);
			const Number name = m_Time < key.time ? m_Beginnings[i].from : Number(names[&key - track->keys.data()]);
			pose.Set(*value, 1, name, weight, isAdditive);
			continue;
		}
		Number to = track->At(m_Time, m_Beginnings[i].from);
		// The fade mixes values and leaves the weight alone. The target moves on meanwhile, so the
		// beginning is brought near it each time.
		if (faded < 1) to = glm::mix(Near(*value, to, m_Beginnings[i].from), to, faded);
		pose.Set(*value, track->channels, to, weight, isAdditive);
	}
}

}
