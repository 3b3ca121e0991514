#include "TweenState.h"
#include <engine/core/Log.h>
#include <engine/core/Numbers.h>
#include <limits>

namespace Engine
{

namespace
{

constexpr double TinyTime = 1e-5; // so that sixty frames of a sixtieth make a second

void Call(TweenState::SharedCall call)
{
	if (call) Log::Guard(nullptr, *call);
}

}

bool TweenState::HasLostAll() const
{
	const auto isTween = [](const Part& part) { return bool(part.tween); };
	const auto isLost = [](const Part& part) { return !part.tween || part.tween->isKilled || part.tween->TargetIsGone() || part.tween->HasLostAll(); };
	return std::any_of(parts.begin(), parts.end(), isTween) && std::all_of(parts.begin(), parts.end(), isLost);
}

double TweenState::End() const { return loops < 0 ? std::numeric_limits<double>::infinity() : delay + double(length) * loops; }

void TweenState::MoveTo(double next, bool isQuiet)
{
	next = next > End() - TinyTime ? End() : std::max(next, 0.0);
	isKilled |= TargetIsGone();
	if (next == time || isKilled) return;
	time = next;
	isComplete = false;
	if (time < delay && !hasStart) return;
	if (!std::exchange(hasStart, true)) Begin(isQuiet);

	const double active = std::max(time - delay, 0.0);
	const int passes = length > 0 ? int((active + TinyTime) / length) : std::max(loops, 1);
	const int pass = loops < 0 ? passes : std::min(passes, loops - 1);
	Show(pass, std::clamp(active - pass * double(length), 0.0, double(length)), isQuiet);

	const bool hasArrived = time >= End();
	if (isQuiet)
	{
		passesDone = passes;
		isComplete = hasArrived;
		return;
	}
	// A call may stop this tween, complete it or set it back.
	Call(calls[int(Tween::Moment::Step)]);
	while (passesDone < passes && !IsOver() && time == next)
	{
		++passesDone;
		Call(calls[int(Tween::Moment::Pass)]);
	}
	passesDone = std::min(passesDone, passes);
	if (!hasArrived || IsOver() || time != next) return;
	isComplete = true;
	Call(calls[int(Tween::Moment::Complete)]);
}

void TweenState::Begin(bool isQuiet)
{
	if (!isQuiet) Call(calls[int(Tween::Moment::Begin)]); // first, for it may put the target in its place
	if (!get) return;
	const TweenState* other = isPunch ? OtherPunch() : nullptr; // what that one shows just now is no place to come to rest
	from = other ? other->from : isAdditive ? Number(0) : get();
	if (isRelative || isAdditive) to += from;
	else if (isTurn) for (int i = 0; i < 3; ++i) to[i] = AngleNear(from[i], to[i]);
}

void TweenState::Show(int pass, double inPass, bool isQuiet)
{
	if (IsBackwards(pass)) inPass = length - inPass;
	const float ratio = ease(length > 0 ? float(inPass / length) : IsBackwards(pass) ? 0 : 1);
	if (!parts.empty()) PlayParts(pass, double(ratio) * length, isQuiet);
	if (!set) return;

	Number value = glm::mix(from, to, ratio);
	if (isSnapped) value = glm::round(value);
	if (isAdditive) set(get() + value - std::exchange(added, value));
	else set(value);
}

void TweenState::SetBack()
{
	SetPartsBack();
	playedPass = 0;
	if (hasStart && set && !isKilled && !TargetIsGone()) Show(0, 0, true);
	time = NotBegun;
	passesDone = 0;
	isComplete = false;
}

void TweenState::SetPartsBack()
{
	for (auto part = parts.rbegin(); part != parts.rend(); ++part) if (part->tween) part->tween->SetBack();
	playhead = NotBegun;
}

void TweenState::PlayParts(int pass, double to, bool isQuiet)
{
	for (; playedPass < pass && !isKilled; ++playedPass) // to the end of each pass that the last frame didn't finish
	{
		MovePlayhead(IsBackwards(playedPass) ? 0 : length, isQuiet);
		if (loopMode == LoopMode::Restart) SetPartsBack();
	}
	playedPass = pass;
	MovePlayhead(to, isQuiet);
}

// Everything on the way is played in its order, also when much time has gone by at once: what comes later in the sequence
// starts from where the earlier has ended.
void TweenState::MovePlayhead(double to, bool isQuiet)
{
	const double before = std::exchange(playhead, to);
	const auto play = [&](const Part& part)
	{
		const bool isCrossed = to >= before ? before < part.begin && part.begin <= to : to <= part.begin && part.begin < before;
		if (part.call)
		{
			if (isCrossed && !isQuiet) Call(part.call);
			return; // whom it has called may have added parts, and moved this one
		}
		if (part.tween->isKilled) return;
		if (to >= part.begin) part.tween->MoveTo(to - part.begin, isQuiet);
		else if (part.tween->time != NotBegun) part.tween->SetBack();
	};
	// By index: a call may stop the sequence, whose parts then stay as they are.
	if (to >= before) for (size_t i = 0; i < parts.size() && !isKilled; ++i) play(parts[i]);
	else for (size_t i = parts.size(); i-- > 0 && !isKilled;) play(parts[i]);
}

}
