/*
 * Keeps the list of begun tweens and moves them on once a frame. Start puts a tween on the list;
 * Step advances what is there and afterwards drops what is over or has become part of a sequence,
 * as a sequence moves its own parts. The calls by id go over a copy of the list, so that a
 * callback may start or stop tweens meanwhile. Kill and Any also look inside sequences, while the
 * others reach only the outer tweens.
 */
#include "TweenState.h"
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>

namespace Engine
{

namespace
{

using List = std::vector<std::shared_ptr<TweenState>>;
PerRun<List> s_All; // in the order in which they began

bool Matches(const TweenState& tween, const Tweens::Id& id)
{
	// An empty text matches nothing; otherwise it would match each tween that was given no text.
	if (const auto* text = std::get_if<std::string_view>(&id)) return !text->empty() && tween.idText == *text;
	const Object* object = std::get<const Object*>(id);
	// Once the target is gone its address may belong to a new object, so it is no longer compared.
	return object && !tween.TargetIsGone() && (tween.target == object || tween.idObject == object);
}

bool HasMatching(const TweenState& tween, const Tweens::Id& id)
{
	const auto isPartMatching = [&](const TweenState::Part& part) { return part.tween && HasMatching(*part.tween, id); };
	return !tween.IsOver() && (Matches(tween, id) || std::any_of(tween.parts.begin(), tween.parts.end(), isPartMatching));
}

// Stops those that match, wherever they are, and a sequence that moves nothing else. True when this one was stopped.
bool KillMatching(TweenState& tween, const Tweens::Id& id, bool complete)
{
	if (tween.isKilled) return false;
	if (!Matches(tween, id))
	{
		bool hasKilled = false;
		for (const auto& part : tween.parts) if (part.tween && KillMatching(*part.tween, id, complete)) hasKilled = true;
		// A sequence goes only when this call took something from it and nothing is left that
		// could still move.
		if (!hasKilled || !tween.HasLostAll()) return false;
	}
	// An endless tween has no end to move to, so it stops where it is. The move comes before the
	// mark, while the tween still counts as running.
	if (complete && tween.loops > 0) tween.MoveTo(tween.End());
	tween.isKilled = true;
	return true;
}

}

const TweenState* TweenState::OtherPunch() const
{
	const auto found = std::find_if(s_All->begin(), s_All->end(), [this](const auto& other)
	{
		return other.get() != this && other->isPunch && other->hasStart && !other->IsOver() && other->target == target && !other->TargetIsGone()
			&& other->get.target_type() == get.target_type(); // each kind of value has a getter of its own
	});
	return found != s_All->end() ? found->get() : nullptr;
}

void Tween::Start()
{
	// A second Start leaves the tween at its place in the list. A part returns before the exchange
	// and so isn't marked as listed.
	if (m_State->isPart || std::exchange(m_State->isListed, true)) return;
	s_All->push_back(m_State);
}

void Tweens::Step(float seconds, float realSeconds)
{
	const size_t count = s_All->size(); // new ones join in the next frame
	for (size_t i = 0; i < count; ++i)
	{
		TweenState& tween = *(*s_All)[i];
		if (tween.isPart) continue;
		if (tween.TargetIsGone() || (tween.loops < 0 && tween.HasLostAll())) tween.isKilled = true;
		if (tween.IsOver() || tween.isPaused) continue;
		// A tween that hasn't begun has the time -1; without the max a first step of 0.02 would
		// lead to -0.98 instead of 0.02.
		if (!Log::Guard(tween.target, [&] { tween.MoveTo(std::max(tween.time, 0.0) + (tween.usesRealTime ? realSeconds : seconds)); }))
			tween.isKilled = true; // what can't be moved now can't be moved in the next frame either
	}
	std::erase_if(*s_All, [](const auto& tween)
	{
		if (!tween->IsOver() && !tween->isPart) return false;
		// Lets Start list it again later.
		tween->isListed = false;
		return true;
	});
}

void Tweens::ForEach(const Id* id, const std::function<void(Tween&)>& call)
{
	// Whether it is over is asked when its turn comes, so one that an earlier call has stopped is
	// left out.
	for (const auto& state : List(*s_All))
		if (Tween tween(state); !tween.IsOver() && !state->isPart && (!id || Matches(*state, *id))) call(tween);
}

bool Tweens::Any(Id id)
{
	return std::any_of(s_All->begin(), s_All->end(), [&](const auto& tween) { return !tween->isPart && HasMatching(*tween, id); });
}

void Tweens::Play(Id id) { ForEach(&id, [](Tween& tween) { tween.Play(); }); }
void Tweens::Pause(Id id) { ForEach(&id, [](Tween& tween) { tween.Pause(); }); }
void Tweens::Rewind(Id id) { ForEach(&id, [](Tween& tween) { tween.Rewind(); }); }
void Tweens::Complete(Id id, bool withCallbacks) { ForEach(&id, [&](Tween& tween) { tween.Complete(withCallbacks); }); }
void Tweens::Kill(Id id, bool complete) { for (const auto& state : List(*s_All)) if (!state->isPart) KillMatching(*state, id, complete); }

void Tweens::PlayAll() { ForEach(nullptr, [](Tween& tween) { tween.Play(); }); }
void Tweens::PauseAll() { ForEach(nullptr, [](Tween& tween) { tween.Pause(); }); }

static const LoadHook s_TweenHook(LoadPoint::AfterCodeLoad, []
{
	FrameLoop::Add<Tweens>(FramePhase::Update, [] { Tweens::Step(Time::Frame(), Time::UnscaledFrame()); });
});

}
