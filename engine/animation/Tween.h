#pragma once
#include "AnimatedNumber.h"
#include "Curve.h"
#include "Ease.h"
#include <engine/core/Event.h>
#include <glm/glm.hpp>
#include <string_view>
#include <variant>

namespace Engine
{

struct Color;
class Material;
class SceneObject;
class Wait;
struct TweenState;

enum class Axis { X, Y, Z };
enum class LoopMode { Restart, YoYo }; // YoYo: every second pass runs backwards

// Something on its way from where it is to where it shall be. It begins by itself in this frame and needs no looking after:
// it ends when it has arrived, when somebody kills it, or when its target is destroyed. One that is only hidden, as in a
// pool, moves on.
//
//     Tween::Move(fish, {0, 200, 0}, 0.4f).Ease(Ease::OutBack).OnComplete(this, &FishView::OnArrived);
//     Tween::Scale(button, 1.1f, 0.6f).Loops(-1, LoopMode::YoYo);
//     Tween::Delay(this, 0.5f, [this] { ShowScore(); });
//
//     Sequence()                                            // one after the other
//         .Append(Tween::MoveLocal(card, Axis::Y, 0, 0.3f))
//         .Join(Tween::Alpha(material, 1, 0.3f))            // together with the one before
//         .Interval(0.2f)
//         .Call(this, &Cards::PlayShine);
//
//     Tweens::Kill(fish);                                   // all that move it
//
// A new tween doesn't stop an older one on the same target: if that may still be on its way, kill it first, or it takes over
// again as soon as the new one has arrived. This class is a handle: copies stand for the same tween, and one whose tween has
// been killed answers and does nothing. A routine waits for its end with `co_await tween`.
class Tween
{
public:
	Tween() = default;

	// ---- what to move; places are in the world or relative to the parent, angles in degrees relative to the parent ----
	static Tween Move(SceneObject* object, glm::vec3 to, float seconds);
	static Tween Move(SceneObject* object, Axis axis, float to, float seconds);
	static Tween MoveLocal(SceneObject* object, glm::vec3 to, float seconds);
	static Tween MoveLocal(SceneObject* object, Axis axis, float to, float seconds);
	static Tween Scale(SceneObject* object, glm::vec3 to, float seconds);
	static Tween Scale(SceneObject* object, float to, float seconds);
	static Tween Scale(SceneObject* object, Axis axis, float to, float seconds);
	static Tween Appear(SceneObject* object, float scale, float seconds); // grows from nothing with a swing
	static Tween Vanish(SceneObject* object, float seconds);              // shrinks to nothing, and is hidden then
	static Tween Turn(SceneObject* object, glm::vec3 to, float seconds); // the short way; with Relative as far as is said
	static Tween Turn(SceneObject* object, float to, float seconds);     // about z

	static Tween Float(Material* material, std::string_view property, float to, float seconds);
	static Tween Color(Material* material, const Engine::Color& to, float seconds);
	static Tween Alpha(Material* material, float to, float seconds);
	static Tween Offset(Material* material, glm::vec2 to, float seconds); // of the main texture

	// Swings out by `by` and back, again and again and ever less, and ends exactly where it began, also when a new one comes
	// before the last is over. Elasticity: how much of each swing also goes past the start to the other side, 0 to 1.
	static Tween PunchScale(SceneObject* object, glm::vec3 by, float seconds, int swings = 10, float elasticity = 1);
	static Tween PunchMove(SceneObject* object, glm::vec3 by, float seconds, int swings = 10, float elasticity = 1);
	static Tween PunchTurn(SceneObject* object, glm::vec3 by, float seconds, int swings = 10, float elasticity = 1);

	// Anything else: numbers, vectors and colours. The target is whose value it is.
	//
	//     Tween::To(sprite, [=] { return sprite->Alpha(); }, [=](float alpha) { sprite->SetAlpha(alpha); }, 1, 0.3f);
	//     Tween::Run(this, 0.f, 1.f, 0.5f, [this](float ratio) { ShowRatio(ratio); });
	template <class Get, class Set, class T>
	static Tween To(const Object* target, Get get, Set set, const T& to, float seconds);
	template <class T, class Set>
	static Tween Run(const Object* target, const T& from, const T& to, float seconds, Set set);

	static Tween Delay(const Object* target, float seconds, Callback<> call);

	// ---- how ----
	Tween& Ease(Engine::Ease ease, float overshoot = UsualOvershoot);
	Tween& Ease(const Curve& curve);        // over 0 to 1
	Tween& After(float seconds);            // waits first; where it starts from is seen when it begins
	Tween& Loops(int passes, LoopMode mode = LoopMode::Restart); // there and back are two; -1: without end
	Tween& Relative();                      // `to` counts from where it begins
	Tween& Additive();                      // the same, and several at once add up
	Tween& Snapped();                       // whole units only
	Tween& RealTime();                      // doesn't slow down or stop with Time::Scale
	Tween& Id(const Object* id);            // to be found by, besides its target
	Tween& Id(std::string_view id);
	Tween& Paused();                        // until somebody plays it

	// What to call: Callback's words, so (this, &View::OnArrived), (this, [this] { ... }) or only a function.
	template <class... Handler> Tween& OnBegin(Handler... call) { return On(Moment::Begin, Callback<>(call...)); } // after its delay
	template <class... Handler> Tween& OnStep(Handler... call) { return On(Moment::Step, Callback<>(call...)); }
	template <class... Handler> Tween& OnPass(Handler... call) { return On(Moment::Pass, Callback<>(call...)); }   // of a loop
	template <class... Handler> Tween& OnComplete(Handler... call) { return On(Moment::Complete, Callback<>(call...)); }

	// ---- later on ----
	bool IsPlaying() const;  // neither paused nor over
	bool IsComplete() const; // has arrived
	bool IsOver() const;     // has arrived or was killed; also of an empty handle
	operator Wait() const;   // until it is over
	void Play();
	void Pause();
	void Rewind();                          // back to where it began, and waits there; also after it has arrived
	void Complete(bool withCallbacks = true); // jumps to its end; one without end stays as it is
	void Kill(bool complete = false);       // stops where it is, or at its end

protected:
	friend struct TweenState;
	friend class Tweens;
	friend class Sequence;
	using Number = glm::vec4; // every value is moved as up to four numbers
	enum class Moment { Begin, Step, Pass, Complete };

	explicit Tween(std::shared_ptr<TweenState> state) : m_State(std::move(state)) {}
	static Tween New(const Object* target, std::function<Number()> get, std::function<void(const Number&)> set, Number to, float seconds);
	static Tween Punch(Tween tween, int swings, float elasticity);
	Tween& Change(const std::function<void(TweenState&)>& change);
	Tween& On(Moment moment, Callback<> call);
	void Start();

	std::shared_ptr<TweenState> m_State;
};

// Tweens one after the other or side by side, which then are one tween: it can loop, wait, be paused and killed as a whole.
class Sequence : public Tween
{
public:
	explicit Sequence(const Object* target = nullptr); // ends with it
	Sequence& Append(const Tween& next);  // after all so far
	Sequence& Join(const Tween& tween);   // begins with the one appended last
	Sequence& Interval(float seconds);
	template <class... Handler> Sequence& Call(Handler... handler) { return AddCall(Callback<>(handler...)); }

private:
	Sequence& AddCall(Callback<> call);
};

// Tweens in groups: those of a target, and those that were given the object or text as their id. Kill also reaches into
// sequences; one that moves nothing else ends with them.
class Tweens
{
public:
	using Id = std::variant<const Object*, std::string_view>;

	static bool Any(Id id); // playing or paused, also within sequences
	static void Play(Id id);
	static void Pause(Id id);
	static void Rewind(Id id);
	static void Complete(Id id, bool withCallbacks = true);
	static void Kill(Id id, bool complete = false);

	static void PlayAll(); // also those that were paused on their own
	static void PauseAll();

	static void Step(float seconds, float realSeconds); // the frame does this

private:
	static void ForEach(const Id* id, const std::function<void(Tween&)>& call);
};

template <class Get, class Set, class T>
Tween Tween::To(const Object* target, Get get, Set set, const T& to, float seconds)
{
	using Value = std::remove_cvref_t<std::invoke_result_t<Get>>;
	return New(target, [get] { return ToNumber<Value>(get()); }, [set](const Number& number) { set(FromNumber<Value>(number)); },
		ToNumber<Value>(Value(to)), seconds);
}

template <class T, class Set>
Tween Tween::Run(const Object* target, const T& from, const T& to, float seconds, Set set)
{
	return To(target, [from] { return from; }, set, to, seconds);
}

}
