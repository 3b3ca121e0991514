#include "Touches.h"
#include <algorithm>
#include <engine/core/FrameLoop.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>
#include <engine/drawing/Drawing.h>
#include <map>
#include <set>

namespace Engine
{

namespace
{

enum class Change { Press, Move, Release, Cancel };

constexpr int None = -1;

struct Happened
{
	Change change;
	int finger;
	glm::vec2 position;
};

struct Tap
{
	glm::vec2 position{0};
	double time = -1;
	int count = 0;
};

struct Stillness
{
	glm::vec2 position{0};
	double since = 0;
	double downSince = 0;
	bool cameAtSide = false;
};

struct TouchState
{
	std::vector<Happened> happened; // not yet told
	std::vector<Touch> touches, taken;
	std::set<int> down, resting;   // as of the last thing that happened; nobody hears of those that rest
	std::map<int, Stillness> still;
	int leader = None;             // the pointer
	bool hasNewLeader = false;
	std::map<int, Tap> taps;
	std::map<int, double> changedAt;
	glm::vec2 pointer{0};
	Tap ignored;                   // a second press there is
	bool isMultiTouchEnabled = true;

	std::vector<std::pair<Key, bool>> keysHappened;
	std::set<Key> keysDown, keysPressed, keysReleased;
	std::string written, typed; // not yet told, and in this frame
};

PerRun<TouchState> s_Touches;

constexpr double QuickTap = 0.3;      // seconds between two taps that count as one after the other
constexpr float SamePlace = 0.05f;    // of the screen's width
constexpr double SecondPress = 0.4;   // seconds
constexpr float Side = 0.15f, Slip = 0.03f; // of it, too: where thumbs lie, and how far one slips that lies still
constexpr double StillFor = 0.5;      // seconds, then it is one
constexpr double RestsFor = 2;        // seconds, then one that slid there is one, too, as soon as another plays

bool IsOver(const Touch& touch) { return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled; }

bool IsSoonAfter(const Tap& tap, glm::vec2 position, double seconds)
{
	const float near = SamePlace * float(std::max(Drawing::ScreenSize().x, 1));
	return tap.time >= 0 && Time::RealSinceStart() - tap.time < seconds && glm::distance(tap.position, position) < near;
}

int CountTaps(int finger, glm::vec2 position)
{
	Tap& tap = s_Touches->taps[finger];
	tap = {position, Time::RealSinceStart(), IsSoonAfter(tap, position, QuickTap) ? tap.count + 1 : 1};
	return tap.count;
}

Touch* Find(std::vector<Touch>& touches, int id)
{
	const auto found = std::find_if(touches.begin(), touches.end(), [id](const Touch& touch) { return touch.id == id; });
	return found == touches.end() ? nullptr : &*found;
}

// False when the finger has already been told of in this frame in a way that this can't be added to.
bool Tell(const Happened& event)
{
	auto& touches = s_Touches->touches;
	Touch* found = Find(touches, event.finger);
	if (!found) found = Find(s_Touches->taken, event.finger);
	if (event.change == Change::Press)
	{
		if (found) return false;
		if (IsSoonAfter(s_Touches->ignored, event.position, SecondPress)) return true;
		Touch touch;
		touch.id = event.finger;
		touch.position = event.position;
		touch.tapCount = CountTaps(event.finger, event.position);
		touches.insert(std::upper_bound(touches.begin(), touches.end(), touch, [](auto& a, auto& b) { return a.id < b.id; }), touch);
		return true;
	}
	if (!found) return true; // it was left out
	if (found->phase != TouchPhase::Stationary && !(event.change == Change::Move && found->phase == TouchPhase::Moved)) return false;
	if (event.change == Change::Move)
	{
		found->delta += event.position - found->position;
		found->position = event.position;
		found->phase = TouchPhase::Moved;
	}
	else found->phase = event.change == Change::Release ? TouchPhase::Ended : TouchPhase::Cancelled;
	return true;
}

bool IsAtSide(glm::vec2 position)
{
	const float width = float(Drawing::ScreenSize().x);
	return position.x < Side * width || position.x > (1 - Side) * width;
}

bool IsAnotherPlaying(int finger)
{
	const double now = Time::RealSinceStart();
	return std::any_of(s_Touches->touches.begin(), s_Touches->touches.end(), [&](const Touch& touch)
	{
		const bool isNew = touch.phase == TouchPhase::Began; // of whom nothing is known yet
		return touch.id != finger && !isNew && !touch.isThumb && !IsOver(touch) && now - s_Touches->still[touch.id].downSince >= StillFor;
	});
}

// What comes down at the side while another finger has been playing for a while is one from the beginning: it would take the
// game out of that finger's hand. Once it is one it stays one, however it slips, until it leaves the side. What came down
// elsewhere plays, also when it rests there, unless it has done so for long when a finger comes down in the middle.
void FindThumbs()
{
	const double now = Time::RealSinceStart();
	const auto comesToPlay = [](const Touch& touch) { return touch.phase == TouchPhase::Began && !IsAtSide(touch.position); };
	const bool isNextPlaying = std::any_of(s_Touches->touches.begin(), s_Touches->touches.end(), comesToPlay);
	for (Touch& touch : s_Touches->touches)
	{
		Stillness& still = s_Touches->still[touch.id];
		if (touch.phase == TouchPhase::Began) still = {touch.position, now, now, IsAtSide(touch.position)};
		const bool isAtSide = IsAtSide(touch.position), hasMoved = glm::distance(touch.position, still.position) > Slip * float(Drawing::ScreenSize().x);
		if (!isAtSide || (hasMoved && !touch.isThumb)) still = {touch.position, now, still.downSince, still.cameAtSide};
		const bool comesLater = touch.phase == TouchPhase::Began && IsAnotherPlaying(touch.id);
		const bool rests = still.cameAtSide ? now - still.since >= StillFor : isNextPlaying && now - still.since >= RestsFor;
		touch.isThumb = isAtSide && (touch.isThumb || comesLater || rests);
	}
}

// A finger that came down while another one plays leads until it goes up, or is known to be a thumb; then that one leads on.
void ChooseLeader()
{
	TouchState& state = *s_Touches;
	const int before = state.leader;
	for (const Touch& touch : state.touches) if (touch.phase == TouchPhase::Began) state.leader = touch.id;
	const Touch* leader = Find(state.touches, state.leader);
	if (!leader) state.leader = None;
	if (!leader || leader->isThumb || IsOver(*leader))
		for (const Touch& touch : state.touches) if (!touch.isThumb && !IsOver(touch)) state.leader = touch.id;
	leader = Find(state.touches, state.leader);
	state.hasNewLeader = leader && (leader->phase == TouchPhase::Began || state.leader != before);
	if (leader) state.pointer = leader->position;
}

void ReadTouches()
{
	TouchState& state = *s_Touches;
	for (auto* touches : {&state.touches, &state.taken})
	{
		std::erase_if(*touches, IsOver);
		for (Touch& touch : *touches)
		{
			touch.phase = TouchPhase::Stationary;
			touch.delta = glm::vec2(0);
		}
	}

	std::set<int> waiting; // what comes later for these fingers waits for the next frame
	std::erase_if(state.happened, [&](const Happened& event)
	{
		const bool isTold = !waiting.contains(event.finger) && Tell(event);
		if (!isTold) waiting.insert(event.finger);
		return isTold;
	});

	const double now = Time::RealSinceStart();
	for (Touch& touch : state.touches)
	{
		double& changedAt = state.changedAt.try_emplace(touch.id, now).first->second;
		touch.deltaTime = float(now - changedAt);
		if (touch.phase != TouchPhase::Stationary) changedAt = now;
	}
	FindThumbs();
	ChooseLeader();
}

void ReadKeys()
{
	TouchState& state = *s_Touches;
	state.typed = std::exchange(state.written, {});
	state.keysPressed.clear();
	state.keysReleased.clear();
	std::set<Key> waiting; // held for a frame at least; what comes later for these keys waits too
	std::erase_if(state.keysHappened, [&](const std::pair<Key, bool>& event)
	{
		const auto [key, isDown] = event;
		if (!isDown && state.keysPressed.contains(key)) waiting.insert(key);
		if (waiting.contains(key)) return false;
		if (isDown && state.keysDown.insert(key).second) state.keysPressed.insert(key);
		if (isDown && key == Key::Backspace) state.typed += '\b';
		if (!isDown && state.keysDown.erase(key) > 0) state.keysReleased.insert(key);
		return true;
	});
}

const LoadHook s_TouchHook(LoadPoint::AfterCodeLoad, []
{
	FrameLoop::Add<Touches>(FramePhase::Input, []
	{
		ReadTouches();
		ReadKeys();
	});
});

}

const std::vector<Touch>& Touches::All() { return s_Touches->touches; }

const Touch* Touches::Find(int id) { return Engine::Find(s_Touches->touches, id); }
bool Touches::IsThumb(int id) { return Find(id) && Find(id)->isThumb; }
const Touch* Touches::FindTaken(int id) { return Engine::Find(s_Touches->taken, id); }

void Touches::Take(int id)
{
	const Touch* found = Find(id);
	if (!found) return;
	s_Touches->taken.push_back(*found);
	std::erase_if(s_Touches->touches, [&](const Touch& touch) { return touch.id == id; });
}

bool Touches::IsMultiTouchEnabled() { return s_Touches->isMultiTouchEnabled; }
void Touches::SetMultiTouchEnabled(bool isEnabled) { s_Touches->isMultiTouchEnabled = isEnabled; }

const Touch* Touches::Pointer() { return Find(s_Touches->leader); }
bool Touches::IsPointerDown() { return Pointer() && !IsOver(*Pointer()); }
bool Touches::WasPointerPressed() { return IsPointerDown() && s_Touches->hasNewLeader; }
bool Touches::WasPointerReleased() { return Pointer() && IsOver(*Pointer()); }
glm::vec2 Touches::PointerPosition() { return s_Touches->pointer; }

void Touches::Press(int finger, glm::vec2 position)
{
	s_Touches->resting.erase(finger);
	if (!s_Touches->isMultiTouchEnabled && std::all_of(s_Touches->down.begin(), s_Touches->down.end(), &IsThumb)) LetRest();
	const bool isAllowed = finger < Most && (s_Touches->isMultiTouchEnabled || s_Touches->down.empty());
	if (!isAllowed) s_Touches->resting.insert(finger); // its number is taken all the same
	else if (s_Touches->down.insert(finger).second) s_Touches->happened.push_back({Change::Press, finger, position});
}

void Touches::Move(int finger, glm::vec2 position)
{
	if (s_Touches->down.contains(finger)) s_Touches->happened.push_back({Change::Move, finger, position});
}

void Touches::Release(int finger)
{
	s_Touches->resting.erase(finger);
	if (s_Touches->down.erase(finger)) s_Touches->happened.push_back({Change::Release, finger, {}});
}

void Touches::Cancel(int finger)
{
	s_Touches->resting.erase(finger);
	if (s_Touches->down.erase(finger)) s_Touches->happened.push_back({Change::Cancel, finger, {}});
}

void Touches::CancelAll()
{
	for (const int finger : std::set(s_Touches->down)) Cancel(finger);
	s_Touches->resting.clear();
}

void Touches::ReleaseAll() { for (const int finger : std::set(s_Touches->down)) Release(finger); }

void Touches::LetRest(const Touch* except)
{
	for (const int finger : std::set(s_Touches->down))
	{
		if (!Find(finger) || (except && finger == except->id)) continue; // one that comes down just now means what is there next
		Cancel(finger);
		s_Touches->resting.insert(finger);
	}
}

void Touches::IgnoreSecondPress() { s_Touches->ignored = {s_Touches->pointer, Time::RealSinceStart()}; }

int Touches::FreeFinger()
{
	int finger = 0;
	while (s_Touches->down.contains(finger) || s_Touches->resting.contains(finger)) ++finger;
	return finger;
}

bool Keys::IsDown(Key key) { return s_Touches->keysDown.contains(key); }
bool Keys::WasPressed(Key key) { return s_Touches->keysPressed.contains(key); }
bool Keys::WasReleased(Key key) { return s_Touches->keysReleased.contains(key); }
const std::string& Keys::Typed() { return s_Touches->typed; }
void Keys::Type(std::string_view text) { s_Touches->written += text; }
void Keys::Take(Key key)
{
	s_Touches->keysPressed.erase(key);
	s_Touches->keysReleased.erase(key);
}
void Keys::Press(Key key) { s_Touches->keysHappened.emplace_back(key, true); }
void Keys::Release(Key key) { s_Touches->keysHappened.emplace_back(key, false); }

}
