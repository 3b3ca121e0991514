#include "Script.h"
#include <engine/core/App.h>
#include <engine/core/Class.h>
#include <engine/core/EnumNames.h>
#include <engine/core/Log.h>
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/device/Window.h>
#include <engine/drawing/Drawing.h>
#include <fmt/format.h>
#include <thread>

// The commands that every script knows.
namespace Engine
{

namespace
{

using Words = Script::Words;
constexpr float LongestWait = 10; // seconds, unless the script says otherwise

float Optional(const Words& words, size_t index, float otherwise) { return index < words.size() ? Script::Number(words[index]) : otherwise; }

Routine Wait(Script&, Words words)
{
	const std::string kind = words.empty() ? "" : words[0];
	if (kind != "for" && kind != "until")
	{
		co_await RealSeconds(Script::Number(kind));
		co_return;
	}
	const bool shallBeThere = kind == "for"; // "wait until gone NAME"
	const size_t at = shallBeThere ? 1 : 2;
	if (words.size() <= at) Script::Fail("wait for what?");
	const float end = Time::RealSinceStart() + Optional(words, at + 1, LongestWait);
	while (bool(Scenes::FindObject(words[at])) != shallBeThere)
	{
		if (Time::RealSinceStart() > end) Script::Fail(words[at] + (shallBeThere ? " did not come" : " is still there"));
		co_await NextFrame();
	}
}
const ScriptCommand s_Wait("wait", "wait SECONDS | wait for OBJECT [SECONDS] | wait until gone OBJECT [SECONDS]", &Wait);

// Until everybody has seen that the finger has gone.
Routine LetGo(int finger)
{
	Touches::Release(finger);
	do co_await NextFrame();
	while (Touches::Find(finger));
}

Routine Tap(Script&, Words words)
{
	size_t next = 0;
	const int finger = Touches::FreeFinger();
	Touches::Press(finger, Script::Place(words, next));
	co_await RealSeconds(0.08f);
	co_await LetGo(finger);
}
const ScriptCommand s_Tap("tap", "tap PLACE: an object's name, or X Y in the world", &Tap);

Routine Hold(Script&, Words words)
{
	size_t next = 0;
	const int finger = Touches::FreeFinger();
	Touches::Press(finger, Script::Place(words, next));
	co_await RealSeconds(Optional(words, next, 1));
	co_await LetGo(finger);
}
const ScriptCommand s_Hold("hold", "hold PLACE [SECONDS]", &Hold);

Routine MoveFinger(int finger, glm::vec2 from, glm::vec2 to, float seconds)
{
	const float begin = Time::RealSinceStart();
	for (float part = 0; part < 1;)
	{
		co_await NextFrame();
		part = seconds > 0 ? std::min((Time::RealSinceStart() - begin) / seconds, 1.f) : 1;
		Touches::Move(finger, glm::mix(from, to, part));
	}
}

Routine Drag(Script&, Words words)
{
	size_t next = 0;
	const glm::vec2 from = Script::Place(words, next);
	if (next >= words.size() || words[next++] != "to") Script::Fail("drag from one place \"to\" another");
	const glm::vec2 to = Script::Place(words, next);
	const int finger = Touches::FreeFinger();
	Touches::Press(finger, from);
	co_await MoveFinger(finger, from, to, Optional(words, next, 0.3f));
	co_await LetGo(finger);
}
const ScriptCommand s_Drag("drag", "drag PLACE to PLACE [SECONDS]", &Drag);

// Several fingers, each by its number.
Routine Finger(Script&, Words words)
{
	if (words.size() < 2) Script::Fail("finger NUMBER down, move, up or cancel");
	const int finger = int(Script::Number(words[0]));
	size_t next = 2;
	if (words[1] == "down") Touches::Press(finger, Script::Place(words, next));
	else if (words[1] == "move")
	{
		const Touch* touch = Touches::Find(finger);
		if (!touch) Script::Fail("that finger is not down");
		const glm::vec2 from = touch->position, to = Script::Place(words, next);
		co_await MoveFinger(finger, from, to, Optional(words, next, 0));
	}
	else if (words[1] == "up") co_await LetGo(finger);
	else if (words[1] == "cancel") Touches::Cancel(finger);
	else Script::Fail("a finger can't " + words[1]);
	co_await NextFrame();
}
const ScriptCommand s_Finger("finger", "finger NUMBER down PLACE | move PLACE [SECONDS] | up | cancel", &Finger);

Routine PressKey(Script&, Words words)
{
	const auto key = words.empty() ? std::nullopt : EnumValue<Key>(words[0]);
	if (!key) Script::Fail("there is no such key; known are Escape, Enter, Left, Right, Up, Down, Tab, Space, Backspace");
	Keys::Press(*key);
	Keys::Release(*key);
	co_await NextFrame();
	co_await NextFrame();
}
const ScriptCommand s_Key("key", "key NAME: Escape, Enter, Left, Right, Up, Down, ...", &PressKey);

Routine Network(Script&, Words words)
{
	if (words != Words{"on"} && words != Words{"off"}) Script::Fail("network on or off");
	Device::SetInternetReachability(words[0] == "on" ? Reachability::LocalNetwork : Reachability::None);
	co_return;
}
const ScriptCommand s_Network("network", "network on | off", &Network);

// No frame runs while an app is in the background; time goes on.
Routine Background(Script&, Words words)
{
	const float seconds = Optional(words, 0, 1);
	App::SetPaused(true);
	if (auto* clock = dynamic_cast<VirtualClock*>(Time::Source().get())) clock->Advance(seconds);
	else std::this_thread::sleep_for(std::chrono::duration<float>(seconds));
	App::SetPaused(false);
	co_await NextFrame();
}
const ScriptCommand s_Background("background", "background [SECONDS]: sends the app away and takes it back", &Background);

std::string FieldOf(const std::string& path)
{
	const size_t last = path.rfind('.'), first = path.rfind('.', last - 1);
	if (last == path.npos || first == path.npos) Script::Fail("expected OBJECT.Component.field, found " + path);
	const std::string component = path.substr(first + 1, last - first - 1), field = path.substr(last + 1);
	for (Component* each : Script::Object(path.substr(0, first)).Components())
	{
		if (SimpleName(typeid(*each)) != component) continue;
		const Class& type = Class::Of(*each);
		if (const auto* found = type.FindField(field)) return found->type->write(found->in(type.self(*each)));
		Script::Fail(component + " has no field " + field);
	}
	Script::Fail(path.substr(0, first) + " has no " + component);
}

Routine Check(Script& script, Words words)
{
	if (words.size() < 2) Script::Fail("check what?");
	if (words[0] == "log")
	{
		if (!script.WasLogged(words[1])) Script::Fail("\"" + words[1] + "\" was not logged");
	}
	else if (words[0] == "there") Script::Object(words[1]);
	else if (words[0] == "gone")
	{
		if (Scenes::FindObject(words[1])) Script::Fail(words[1] + " is still there");
	}
	else if (const std::string found = FieldOf(words[0]); found != words[1])
		Script::Fail(fmt::format("{} should be \"{}\", and is \"{}\"", words[0], words[1], found));
	co_return;
}
const ScriptCommand s_Check("check", "check OBJECT.Component.field VALUE | check there OBJECT | check gone OBJECT | check log TEXT", &Check);

Routine ExpectError(Script& script, Words words)
{
	if (words.empty()) Script::Fail("expect which error?");
	script.ExpectError(words[0]);
	co_return;
}
const ScriptCommand s_Expect("expect", "expect TEXT: an error line with this text doesn't end the run", &ExpectError);

Routine TakePicture(Script&, Words words)
{
	if (words.empty()) Script::Fail("picture FILE");
	Drawing::SetEvery(1);
	co_await NextFrame(); // the frame in which this is said isn't drawn yet
	Drawing::ReadScreen().Write(words[0]);
	Log::Info("saved " + words[0]);
}
const ScriptCommand s_Picture("picture", "picture FILE.png: saves what is on the screen", &TakePicture);

Routine Draw(Script&, Words words)
{
	if (words.empty()) Script::Fail("draw all, none, or every how many frames");
	Drawing::SetEvery(words[0] == "all" ? 1 : words[0] == "none" ? 0 : int(Script::Number(words[0])));
	co_return;
}
const ScriptCommand s_Draw("draw", "draw all | none | N: every frame, no frame, every Nth frame", &Draw);

Routine Size(Script&, Words words)
{
	if (words.size() != 2) Script::Fail("size WIDTH HEIGHT");
	Window::SetSize({int(Script::Number(words[0])), int(Script::Number(words[1]))});
	co_await NextFrame();
}
const ScriptCommand s_Size("size", "size WIDTH HEIGHT: of the window, in pixels", &Size);

Routine Load(Script&, Words words)
{
	if (words.empty()) Script::Fail("scene NAME");
	Scenes::Load(words[0]);
	co_await NextFrame();
}
const ScriptCommand s_Load("scene", "scene NAME: loads it alone", &Load);

Routine Seed(Script&, Words words)
{
	GlobalRandom::Seed(int(Optional(words, 0, 0)));
	co_return;
}
const ScriptCommand s_Seed("seed", "seed NUMBER: of the app's random generator", &Seed);

Routine Quit(Script&, Words)
{
	App::Quit();
	co_return;
}
const ScriptCommand s_Quit("quit", "quit", &Quit);

}

}
