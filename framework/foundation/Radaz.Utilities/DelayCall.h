#pragma once
#include <engine/core/Event.h>
#include <source_location>
#include <string>
#include <string_view>

namespace Radaz::Utilities
{

// Calls something later, at the end of a frame's update phase, unless somebody cancels it; for a call that nobody cancels,
// games take Tween::Delay. Give the callback its owner: when that one has gone by then, the call is left out with a log line.
//
//     DelayCall::BySeconds(0.5f, {this, &Menu::ShowHint}, "MENU_HINT");
//     DelayCall::CancelWithTag("MENU_HINT");
class DelayCall
{
public:
	// Scaled seconds. Answers an id to cancel it by: 1 to 65535, then from 1 again. What goes wrong is logged with the place
	// in the code that asked for the call.
	static int BySeconds(float length, Callback<> callback, std::string tag = {}, std::source_location origin = std::source_location::current());
	static void ByOneFrame(Callback<> callback, std::source_location origin = std::source_location::current());

	// What a lambda holds may be gone by then, so it needs an owner: {this, [this] { ... }}
	template <class Lambda> requires (std::is_class_v<Lambda> && !std::is_empty_v<Lambda> && !std::is_same_v<Lambda, Callback<>>)
	static int BySeconds(float length, Lambda callback, std::string tag = {}) = delete;
	template <class Lambda> requires (std::is_class_v<Lambda> && !std::is_empty_v<Lambda> && !std::is_same_v<Lambda, Callback<>>)
	static void ByOneFrame(Lambda callback) = delete;

	static bool CancelWithID(int callID);
	static bool CancelWithTag(std::string_view tag);

private:
	static void Step();
	static void Install();
};

}
