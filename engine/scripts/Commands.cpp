/*
 * Defines the script commands, each a routine that takes its words from the line in order and a
 * static ScriptCommand that ties it to a name and a help text. What takes time waits with
 * co_await, so frames go on and the next line of the script starts later. Wrong words and failed
 * checks both end in Script::Fail. Waits and checks of a field share FieldOf, which turns its
 * value into text.
 */
#include "Fingers.h"
#include "Script.h"
#include <engine/audio/Audio.h>
#include <engine/core/App.h>
#include <engine/core/Claims.h>
#include <engine/core/Class.h>
#include <engine/core/EnumNames.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <engine/device/Touches.h>
#include <engine/device/Window.h>
#include <engine/drawing/Drawing.h>
#include <engine/text/IShownText.h>
#include <fmt/format.h>
#include <thread>

// The commands that every script knows.
namespace Engine
{

namespace
{

constexpr float LongestWait = 10; // seconds, unless the script says otherwise
constexpr int LargestWindow = 8192;

// Reads a field as text. The path is split at its last two dots, so an object's name may have dots
// itself: "Menu.Old.Button.m_Size" is field m_Size of the Button on "Menu.Old". Script::Fail must
// not return, as the lines after each check rely on it.
std::string FieldOf(const std::string& path)
{
	const size_t last = path.rfind('.'), first = path.rfind('.', last - 1);
	if (last == path.npos || first == path.npos) Script::Fail("expected OBJECT.Component.field, found " + path);
	const std::string name = path.substr(0, first), component = path.substr(first + 1, last - first - 1), field = path.substr(last + 1);
	const SceneObject* object = Script::Find(name);
	if (!object) Script::Fail("there is no object " + name + " that is shown");
	for (Component* each : object->Components())
	{
		// The first component of that type decides: if it lacks the field, later ones aren't
		// tried.
		if (SimpleName(typeid(*each)) != component) continue;
		const Class& type = Class::Of(*each);
		if (const auto* found = type.FindField(field)) return found->type->write(found->In(type.Self(*each)));
		Script::Fail(type.WithoutField(field));
	}
	Script::Fail(name + " has no " + component);
}

// ---- time ----

Routine WaitForValue(ScriptLine& line)
{
	const std::string path = line.Text("gone, or OBJECT.Component.field"), wanted = line.Text("its value");
	// Real time, so a paused or slowed game doesn't stretch the wait.
	const float end = Time::RealSinceStart() + line.Number(LongestWait);
	// FieldOf fails at once if the object or component isn't there, so this waits for a value
	// only, not for the object to come. The value is read before the time is looked at, so even 0
	// seconds allow one try.
	while (FieldOf(path) != wanted)
	{
		if (Time::RealSinceStart() > end) Script::Fail(fmt::format("{} should become \"{}\", and is \"{}\"", path, wanted, FieldOf(path)));
		co_await NextFrame();
	}
}

Routine WaitForObject(ScriptLine& line, bool shallBeThere)
{
	const std::string name = line.Text("an object's name");
	const float end = Time::RealSinceStart() + line.Number(LongestWait);
	while (bool(Script::Find(name)) != shallBeThere)
	{
		if (Time::RealSinceStart() > end) Script::Fail(name + (shallBeThere ? " did not come" : " is still there"));
		co_await NextFrame();
	}
}

Routine Wait(Script&, ScriptLine& line)
{
	// The words are tried in this order, and what begins with none of them must be a number of
	// seconds.
	if (line.Take("for")) co_await WaitForObject(line, true);
	else if (line.Take("until"))
	{
		if (line.Take("gone")) co_await WaitForObject(line, false);
		else co_await WaitForValue(line);
	}
	else co_await RealSeconds(line.Number());
}
const ScriptCommand s_Wait("wait",
	"wait SECONDS\n"
	"wait for OBJECT [SECONDS]: until it is there; fails after 10 s, or as said\n"
	"wait until gone OBJECT [SECONDS]\n"
	"wait until OBJECT.Component.field VALUE [SECONDS]", &Wait);

// No frame runs while an app is in the background; time goes on.
Routine Background(Script&, ScriptLine& line)
{
	const float seconds = line.Number(1);
	// Held until the routine ends, so the scale is still 0 in the frame awaited below.
	const Claim frozen = Time::ClaimScale(0); // a round doesn't make up for what it has missed
	Window::SetAway(true);
	// A virtual clock jumps ahead without any waiting. Otherwise the thread itself must sleep,
	// since co_await would let frames run while the app is away.
	if (auto* clock = dynamic_cast<VirtualClock*>(Time::Source().get())) clock->Advance(seconds);
	else std::this_thread::sleep_for(std::chrono::duration<float>(seconds));
	Window::SetAway(false);
	co_await NextFrame();
}
const ScriptCommand s_Background("background", "background [SECONDS]: the app is sent away, and comes back", &Background);

// ---- fingers and keys ----

Routine Hold(glm::vec2 place, float seconds)
{
	// A finger that isn't in use, so that those held down by the finger command are left alone.
	const int finger = Touches::FreeFinger();
	Touches::Press(finger, place);
	co_await RealSeconds(seconds);
	co_await LiftFinger(finger);
}

Routine Tap(Script&, ScriptLine& line)
{
	co_await Hold(line.Place(), 0.08f);
}
const ScriptCommand s_Tap("tap", "tap PLACE", &Tap);

Routine HoldDown(Script&, ScriptLine& line)
{
	// Taken in a statement of its own, because C++ doesn't fix the order in which a call's
	// arguments are evaluated and the place stands before the seconds.
	const glm::vec2 place = line.Place();
	co_await Hold(place, line.Number(1));
}
const ScriptCommand s_Hold("hold", "hold PLACE [SECONDS]: 1 s if nothing is said", &HoldDown);

Routine Drag(Script&, ScriptLine& line)
{
	// The whole line is read before the finger comes down, so a mistake in it leaves no finger
	// pressed.
	const glm::vec2 from = line.Place();
	if (!line.Take("to")) Script::Fail("drag from one place \"to\" another");
	const glm::vec2 to = line.Place();
	const float seconds = line.Number(0.3f);
	const int finger = Touches::FreeFinger();
	Touches::Press(finger, from);
	co_await MoveFinger(finger, from, to, seconds);
	co_await LiftFinger(finger);
}
const ScriptCommand s_Drag("drag", "drag PLACE to PLACE [SECONDS]: in 0.3 s", &Drag);

Routine Finger(Script&, ScriptLine& line)
{
	// The finger stays down after the command, which lets the following lines move others at the
	// same time.
	const int finger = line.Whole(0, Touches::Most - 1);
	if (line.Take("down"))
	{
		const glm::vec2 place = line.Place();
		Touches::Press(finger, place);
	}
	else if (line.Take("move"))
	{
		const Touch* touch = Touches::Find(finger);
		if (!touch) Script::Fail("that finger is not down");
		// The position is copied now, before frames pass and the touch changes.
		const glm::vec2 from = touch->position, to = line.Place();
		// With 0 seconds, as when none are given, MoveFinger makes one move in the next frame.
		co_await MoveFinger(finger, from, to, line.Number(0));
	}
	else if (line.Take("up")) co_await LiftFinger(finger);
	else if (line.Take("cancel")) Touches::Cancel(finger);
	else Script::Fail("a finger goes down, moves, goes up, or is cancelled");
	co_await NextFrame();
}
const ScriptCommand s_Finger("finger",
	"finger 0-9 down PLACE: for several fingers at once, each by its number\n"
	"finger 0-9 move PLACE [SECONDS]\n"
	"finger 0-9 up\n"
	"finger 0-9 cancel: as when the system takes it", &Finger);

Routine PressKey(Script&, ScriptLine& line)
{
	const auto key = EnumValue<Key>(line.Text("a key"));
	if (!key) Script::Fail("there is no such key; known are Escape, Enter, Left, Right, Up, Down, Tab, Space, Backspace, F6");
	// Pressed and released within one frame; the script goes on two frames later.
	Keys::Press(*key);
	Keys::Release(*key);
	co_await NextFrame();
	co_await NextFrame();
}
const ScriptCommand s_Key("key", "key Escape: the back key; also Enter, Left, Right, Up, Down, Tab, Space, Backspace, F6", &PressKey);

Routine Type(Script&, ScriptLine& line)
{
	Keys::Type(line.Text("what is typed"));
	co_await NextFrame();
	co_await NextFrame();
}
const ScriptCommand s_Type("type", "type \"12 May\": on the keyboard, into what listens to it", &Type);

// ---- the world around ----

Routine Network(Script&, ScriptLine& line)
{
	const bool isOn = line.Take("on");
	if (!isOn && !line.Take("off")) Script::Fail("network on or off");
	Device::SetInternetReachability(isOn ? Reachability::LocalNetwork : Reachability::None);
	// Nothing to wait for, but without a co_ word the function would be no coroutine and would
	// have to return a Routine itself.
	co_return;
}
const ScriptCommand s_Network("network", "network on | off", &Network);

Routine Break(Script&, ScriptLine&)
{
	Plugins::BreakAll();
	co_return;
}
const ScriptCommand s_Break("break", "break: from now on every call to the device fails", &Break);

Routine Size(Script&, ScriptLine& line)
{
	// Read before the height, in the order of the line.
	const int width = line.Whole(1, LargestWindow);
	Window::SetSize({width, line.Whole(1, LargestWindow)});
	co_await NextFrame();
}
const ScriptCommand s_Size("size", "size WIDTH HEIGHT: of the window, in pixels", &Size);

Routine Load(Script&, ScriptLine& line)
{
	Scenes::Load(line.Text("a scene's name"));
	co_await NextFrame();
}
const ScriptCommand s_Load("scene", "scene NAME: loads it", &Load);

Routine Seed(Script&, ScriptLine& line)
{
	GlobalRandom::Seed(line.Whole(INT_MIN, INT_MAX));
	co_return;
}
const ScriptCommand s_Seed("seed", "seed NUMBER: of all that is random", &Seed);

Routine Quit(Script& script, ScriptLine&)
{
	script.End();
	App::Quit();
	co_return;
}
const ScriptCommand s_Quit("quit", "quit: leaves out the rest of the script", &Quit);

// ---- checks ----

bool IsShown(const std::string& text)
{
	const auto all = Scenes::FindAll<IShownText>();
	return std::any_of(all.begin(), all.end(), [&](const IShownText* shown)
	{
		// A part of the text is enough: "OVER" is found in "GAME OVER". The cast to a reference
		// throws if the object is no Component, so whatever implements IShownText must be one.
		return dynamic_cast<const Component&>(*shown).IsEnabled() && shown->ShownText().find(text) != text.npos;
	});
}

// Looks once, at this moment; for something still to come, the script has to wait first.
Routine Check(Script& script, ScriptLine& line)
{
	if (line.Take("there")) line.Object();
	else if (line.Take("gone"))
	{
		const std::string& name = line.Text("an object's name");
		if (Script::Find(name)) Script::Fail(name + " is still there");
	}
	else if (line.Take("text"))
	{
		const std::string& text = line.Text("a text");
		if (!IsShown(text)) Script::Fail("no text on the screen says \"" + text + "\"");
	}
	else if (line.Take("log"))
	{
		const std::string& text = line.Text("a text");
		if (!script.WasLogged(text)) Script::Fail("\"" + text + "\" was not logged");
	}
	else
	{
		// Everything else is taken for a path, so a mistyped word such as "their" ends up in
		// FieldOf, which fails for want of dots.
		const std::string& path = line.Text("OBJECT.Component.field, there, gone, text or log");
		const std::string &wanted = line.Text("its value"), found = FieldOf(path);
		// Compared as text, not as numbers: 1.50 is not 1.5.
		if (found != wanted) Script::Fail(fmt::format("{} should be \"{}\", and is \"{}\"", path, wanted, found));
	}
	co_return;
}
const ScriptCommand s_Check("check",
	"check there OBJECT\n"
	"check gone OBJECT\n"
	"check text \"GAME OVER\": can be read somewhere\n"
	"check log \"saved\": stands in a log line so far\n"
	"check OBJECT.Component.field VALUE: as --dump shows it", &Check);

Routine ExpectError(Script& script, ScriptLine& line)
{
	script.ExpectError(line.Text("the error's text"));
	co_return;
}
const ScriptCommand s_Expect("expect", "expect \"no network\": errors with this text don't end the run", &ExpectError);

// ---- what is seen and heard ----

Routine TakePicture(Script&, ScriptLine& line)
{
	const std::string& file = line.Text("a file's name");
	// Every frame must be drawn for this, or after "draw none" there would be no picture to read.
	// The old setting comes back and is restored below.
	const int every = Drawing::SetEvery(1);
	co_await EndOfFrame(); // until then this frame isn't drawn
	Drawing::ReadScreen().Write(file);
	Drawing::SetEvery(every);
	Log::Info("saved " + file);
	co_await NextFrame();
}
const ScriptCommand s_Picture("picture", "picture FILE.png: saves what is on the screen", &TakePicture);

Routine RecordSound(Script&, ScriptLine& line)
{
	// An empty name ends the recording. This is asked first, since the next branch refuses
	// everything while a recording runs.
	if (line.Take("end")) Audio::Record({});
	else if (Audio::IsRecording()) Script::Fail("a sound file is still being written; \"record end\" completes it");
	else Audio::Record(line.Text("a file's name, or end"));
	co_return;
}
const ScriptCommand s_Record("record",
	"record FILE.wav: saves what is heard from here\n"
	"record end: to here", &RecordSound);

Routine Draw(Script&, ScriptLine& line)
{
	if (line.Take("all")) Drawing::SetEvery(1);
	else if (line.Take("none")) Drawing::SetEvery(0);
	else Drawing::SetEvery(line.Whole(1, INT_MAX));
	co_return;
}
const ScriptCommand s_Draw("draw", "draw all | none | N: every frame, no frame, every Nth", &Draw);

}

}
