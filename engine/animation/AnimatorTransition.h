#pragma once
#include <engine/core/Class.h>
#include <engine/core/Values.h>
#include <optional>

namespace Engine
{

// What must hold before an Animator goes on to another state. It asks for triggers and values by their names, with commas
// between:
//
//     when="Jump"                       the trigger has been set, or the value is true
//     when="not Cut, SizeID >= 2"       all of it; also = != < <= >
class AnimatorCondition
{
public:
	struct Question
	{
		enum class Comparison { Equal, NotEqual, Less, LessOrEqual, Greater, GreaterOrEqual };

		std::string name;
		Comparison comparison = Comparison::NotEqual;
		float number = 0; // false is 0, true is 1

		bool Holds(float value) const;
	};

	std::vector<Question> questions; // none: it always holds
};

template <> struct Value<AnimatorCondition> : PlainValue<AnimatorCondition>
{
	static void Read(AnimatorCondition& value, const ValueSource& source);
	static std::string Write(const AnimatorCondition& value);
};

// How an Animator goes on by itself. The first of its list that can be taken is taken.
//
//     <go from="Jump" to="Idle"/>                                when the jump has ended
//     <go from="Idle" to="Cut" when="Cut" blend="0.1"/>          at once
//     <go from="Run" to="Stop" when="not Runs" exitTime="0.5"/>  when half of the clip has been played, each time round
//     <go to="Fall" when="Height > 3"/>                          from wherever it is
struct AnimatorTransition
{
	std::string from;              // none: any; the state that it leads to begins again only by a trigger
	std::string to;
	AnimatorCondition when;
	std::optional<float> exitTime; // of the clip, 1 is its end; unless said: at once with a condition, else at the end
	float blend = 0;               // seconds to get from one pose to the other

	float ExitTime() const { return exitTime.value_or(when.questions.empty() ? 1.f : 0.f); }

	FIELDS(from, to, when, exitTime, blend)
};

}
