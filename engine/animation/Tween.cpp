/*
 * Makes tweens, sets how they run and joins them into sequences. The factories pack a getter, a
 * setter and a goal into a TweenState through New; chained setters then write to that shared
 * state, and TweenState::MoveTo does the moving. Given null, Whole, Along and the material
 * factories warn and return an empty handle, on which the setters do nothing. A sequence is a
 * tween too, with parts in place of a getter and setter.
 */
#include "TweenState.h"
#include <engine/core/Log.h>
#include <engine/core/Routine.h>
#include <engine/core/SceneObject.h>
#include <engine/drawing/Material.h>
#include <numbers>

namespace Engine
{

// ---------------- what to move ----------------

namespace
{

constexpr float Nothing = 0.001f; // of a size; colliders can't be smaller

struct WorldPlace
{
	static glm::vec3 Get(const SceneObject& object) { return object.Position(); }
	static void Set(SceneObject& object, glm::vec3 value) { object.SetPosition(value); }
};

struct LocalPlace
{
	static glm::vec3 Get(const SceneObject& object) { return object.LocalPosition(); }
	static void Set(SceneObject& object, glm::vec3 value) { object.SetLocalPosition(value); }
};

struct Size
{
	static glm::vec3 Get(const SceneObject& object) { return object.LocalScale(); }
	static void Set(SceneObject& object, glm::vec3 value) { object.SetLocalScale(value); }
};

struct Angles
{
	static glm::vec3 Get(const SceneObject& object) { return object.LocalAngles(); }
	static void Set(SceneObject& object, glm::vec3 value) { object.SetLocalAngles(value); }
};

// Something to move that is none: its owner has gone, or a scene forgot to name it.
bool IsNone(const Object* target)
{
	if (!target) Log::Warning("there is nothing to move", "Tween");
	return !target;
}

template <class What> Tween Whole(SceneObject* object, glm::vec3 to, float seconds)
{
	if (IsNone(object)) return {};
	// The lambdas keep a plain pointer. The object is also the tween's target, and MoveTo and
	// SetBack look whether the target is gone before they go on to use it.
	return Tween::To(object, [object] { return What::Get(*object); }, [object](glm::vec3 value) { What::Set(*object, value); }, to, seconds);
}

template <class What> Tween Along(Axis axis, SceneObject* object, float to, float seconds)
{
	if (IsNone(object)) return {};
	const auto set = [object, axis](float value)
	{
		// Read afresh at each step, so that tweens on other axes of the same object can run at the
		// same time.
		glm::vec3 whole = What::Get(*object);
		whole[int(axis)] = value;
		What::Set(*object, whole);
	};
	return Tween::To(object, [object, axis] { return What::Get(*object)[int(axis)]; }, set, to, seconds);
}

}

Tween Tween::New(const Object* target, std::function<Number()> get, std::function<void(const Number&)> set, Number to, float seconds)
{
	Tween tween(std::make_shared<TweenState>());
	TweenState& state = *tween.m_State;
	state.target = target;
	state.targetLife = WeakLife(target);
	state.hasTarget = target;
	state.get = std::move(get);
	state.set = std::move(set);
	state.to = to;
	state.length = std::max(seconds, 0.f);
	tween.Start();
	return tween;
}

Tween Tween::Move(SceneObject* object, glm::vec3 to, float seconds) { return Whole<WorldPlace>(object, to, seconds); }
Tween Tween::Move(SceneObject* object, Axis axis, float to, float seconds) { return Along<WorldPlace>(axis, object, to, seconds); }
Tween Tween::MoveLocal(SceneObject* object, glm::vec3 to, float seconds) { return Whole<LocalPlace>(object, to, seconds); }
Tween Tween::MoveLocal(SceneObject* object, Axis axis, float to, float seconds) { return Along<LocalPlace>(axis, object, to, seconds); }
Tween Tween::Scale(SceneObject* object, glm::vec3 to, float seconds) { return Whole<Size>(object, to, seconds); }
Tween Tween::Scale(SceneObject* object, float to, float seconds) { return Whole<Size>(object, glm::vec3(to), seconds); }
Tween Tween::Scale(SceneObject* object, Axis axis, float to, float seconds) { return Along<Size>(axis, object, to, seconds); }

// The object must not be null, for it is used before Scale can check it. It is shown and shrunk at
// once, so with After it waits tiny but active.
Tween Tween::Appear(SceneObject* object, float scale, float seconds)
{
	object->SetActive(true);
	object->SetLocalScale(Nothing);
	return Scale(object, scale, seconds).Ease(Ease::OutBack);
}

// Only the completion hides the object: killed on the way, it stays active at the size it had.
Tween Tween::Vanish(SceneObject* object, float seconds)
{
	return Scale(object, Nothing, seconds).Ease(Ease::InBack).OnComplete(object, [object] { object->SetActive(false); });
}

Tween Tween::Turn(SceneObject* object, glm::vec3 to, float seconds)
{
	Tween tween = Whole<Angles>(object, to, seconds);
	// Makes Begin pick the equal angle nearest to the start: from 350 to 10 becomes 350 to 370,
	// which is 20 degrees on instead of 340 back.
	if (tween.m_State) tween.m_State->isTurn = true;
	return tween;
}

Tween Tween::Turn(SceneObject* object, float to, float seconds)
{
	Tween tween = Along<Angles>(Axis::Z, object, to, seconds);
	if (tween.m_State) tween.m_State->isTurn = true;
	return tween;
}

Tween Tween::Float(Material* material, std::string_view property, float to, float seconds)
{
	if (IsNone(material)) return {};
	// The lambdas outlive this call and the caller's text may not, so they hold a copy.
	const std::string name(property);
	return To(material, [=] { return material->Float(name); }, [=](float value) { material->SetFloat(name, value); }, to, seconds);
}

Tween Tween::Color(Material* material, const Engine::Color& to, float seconds)
{
	if (IsNone(material)) return {};
	return To(material, [=] { return material->Color(); }, [=](const Engine::Color& value) { material->SetColor(value); }, to, seconds);
}

Tween Tween::Alpha(Material* material, float to, float seconds)
{
	if (IsNone(material)) return {};
	return To(material, [=] { return material->Color().a; }, [=](float value) { material->SetAlpha(value); }, to, seconds);
}

Tween Tween::Offset(Material* material, glm::vec2 to, float seconds)
{
	if (IsNone(material)) return {};
	const auto set = [=](glm::vec2 value) { material->SetTextureOffset("_MainTex", value); };
	return To(material, [=] { return material->TextureOffset(); }, set, to, seconds);
}

// The first swing has its full strength, from then on they die away.
Tween Tween::Punch(Tween tween, int swings, float elasticity)
{
	if (!tween.m_State) return tween;
	// The share of the time until the first peak. For 10 swings it is 0.05: the ratio is 1 at 0.05
	// and, with elasticity 0.5, about -0.45 at 0.15, where the strength is 0.85 / 0.95. Counting
	// at least one swing keeps this at 0.5 or less, so 1 - first can't be 0.
	const float first = 0.5f / float(std::max(swings, 1));
	// `to` holds an offset here, and Begin adds the start to it. The swings live in the ease, so a
	// later call of Ease replaces them.
	tween.m_State->isRelative = tween.m_State->isPunch = true;
	tween.m_State->ease = [=](float time)
	{
		if (time >= 1) return 0.f;
		const float swing = std::sin(time / first * std::numbers::pi_v<float> / 2);
		const float strength = time < first ? 1 : (1 - time) / (1 - first);
		return swing * strength * (swing < 0 ? elasticity : 1);
	};
	return tween;
}

Tween Tween::PunchScale(SceneObject* object, glm::vec3 by, float seconds, int swings, float elasticity)
{
	return Punch(Whole<Size>(object, by, seconds), swings, elasticity);
}

Tween Tween::PunchMove(SceneObject* object, glm::vec3 by, float seconds, int swings, float elasticity)
{
	return Punch(Whole<LocalPlace>(object, by, seconds), swings, elasticity);
}

Tween Tween::PunchTurn(SceneObject* object, glm::vec3 by, float seconds, int swings, float elasticity)
{
	return Punch(Whole<Angles>(object, by, seconds), swings, elasticity);
}

Tween Tween::Delay(const Object* target, float seconds, Callback<> call)
{
	// A tween of length 0 without getter and setter: its end is its delay, and arriving there
	// makes the call. If the target is destroyed before that, the call doesn't come.
	return New(target, nullptr, nullptr, {}, 0).After(seconds).OnComplete(std::move(call));
}

// ---------------- how ----------------

Tween& Tween::Change(const std::function<void(TweenState&)>& change)
{
	// The change runs before this returns, so setters may capture their arguments by reference.
	if (m_State) change(*m_State);
	return *this;
}

Tween& Tween::Ease(Engine::Ease ease, float overshoot)
{
	return Change([=](TweenState& state) { state.ease = [=](float time) { return Eased(ease, time, overshoot); }; });
}

Tween& Tween::Ease(const Curve& curve) { return Change([&](TweenState& state) { state.ease = curve; }); }
Tween& Tween::After(float seconds) { return Change([=](TweenState& state) { state.delay = std::max(seconds, 0.f); }); }
Tween& Tween::Relative() { return Change([](TweenState& state) { state.isRelative = true; }); }
Tween& Tween::Additive() { return Change([](TweenState& state) { state.isAdditive = true; }); }
Tween& Tween::Snapped() { return Change([](TweenState& state) { state.isSnapped = true; }); }
Tween& Tween::RealTime() { return Change([](TweenState& state) { state.usesRealTime = true; }); }
Tween& Tween::Paused() { return Change([](TweenState& state) { state.isPaused = true; }); }
Tween& Tween::Id(const Object* id) { return Change([=](TweenState& state) { state.idObject = id; }); }
Tween& Tween::Id(std::string_view id) { return Change([=](TweenState& state) { state.idText = id; }); }

Tween& Tween::Loops(int passes, LoopMode mode)
{
	return Change([=](TweenState& state)
	{
		// Any negative count means without end, and 0 counts as one pass.
		state.loops = passes < 0 ? -1 : std::max(passes, 1);
		state.loopMode = mode;
	});
}

Tween& Tween::On(Moment moment, Callback<> call)
{
	// There is one handler for each moment, and a new one replaces the old. OnComplete on a tween
	// from Vanish thus takes the place of the call that hides the object.
	return Change([&](TweenState& state) { state.calls[int(moment)] = std::make_shared<const Callback<>>(std::move(call)); });
}

// ---------------- later on ----------------

bool Tween::IsComplete() const { return m_State && m_State->isComplete; }
bool Tween::IsOver() const { return !m_State || m_State->IsOver() || m_State->TargetIsGone(); }
Tween::operator Wait() const { return Wait([tween = *this] { return tween.IsOver(); }); }
bool Tween::IsPlaying() const { return !IsOver() && !m_State->isPaused; }

void Tween::Play()
{
	if (!m_State || m_State->isKilled) return;
	m_State->isPaused = false;
	if (!m_State->isComplete) Start();
}

void Tween::Pause() { Change([](TweenState& state) { state.isPaused = true; }); }

void Tween::Rewind()
{
	if (!m_State || m_State->isKilled) return;
	// The start and goal found at the first beginning are kept, so the next run covers the same
	// way even if the object was moved meanwhile.
	m_State->SetBack();
	m_State->isPaused = true;
}

void Tween::Complete(bool withCallbacks)
{
	// Without an end, End() is infinite and there is nowhere to jump to. A tween that hasn't begun
	// yet does so within MoveTo.
	if (!IsOver() && m_State->loops > 0) m_State->MoveTo(m_State->End(), !withCallbacks);
}

void Tween::Kill(bool complete)
{
	// Must come before the flag, for MoveTo does nothing on a killed tween.
	if (complete) Complete();
	Change([](TweenState& state) { state.isKilled = true; });
}

// ---------------- sequences ----------------

Sequence::Sequence(const Object* target) : Tween(New(target, nullptr, nullptr, {}, 0)) { Ease(Engine::Ease::Linear); }

Sequence& Sequence::Append(const Tween& next)
{
	// With 0.3 s appended and 0.5 s joined, both begin at 0 and the next Append begins at 0.5. As
	// lastBegin doesn't go back, the parts stay sorted by their beginnings, and MovePlayhead
	// relies on that when it walks them by index.
	m_State->lastBegin = m_State->length;
	return Join(next);
}

Sequence& Sequence::Join(const Tween& tween)
{
	if (tween.IsOver()) return *this; // there was nothing to move
	if (tween.m_State->loops < 0) throw std::invalid_argument("a tween without end can't be part of a sequence");
	tween.m_State->isPart = true;
	m_State->parts.push_back({m_State->lastBegin, tween.m_State, {}});
	// End takes in the delay and all passes: 0.2 and two of 0.3 make 0.8. It is read now, so After
	// and Loops must be set on a tween before it is joined.
	m_State->length = std::max(m_State->length, float(m_State->lastBegin + tween.m_State->End()));
	return *this;
}

Sequence& Sequence::Interval(float seconds)
{
	// The length grows first and lastBegin takes the new value, so a Join after this starts when
	// the pause is over.
	m_State->lastBegin = m_State->length += std::max(seconds, 0.f);
	return *this;
}

Sequence& Sequence::AddCall(Callback<> call)
{
	// Adds no length: the call goes out when the playhead crosses this point, and a Join after it
	// begins there too.
	m_State->lastBegin = m_State->length;
	m_State->parts.push_back({m_State->lastBegin, nullptr, std::make_shared<const Callback<>>(std::move(call))});
	return *this;
}

}
