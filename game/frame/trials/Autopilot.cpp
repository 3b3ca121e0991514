/*
 * Plays the current view through simulated touches, with delays and misses that shrink as skill
 * goes from 0 to 1. When no wish is pending, a frame asks Play for one; Decide notes what the
 * finger shall do, where and when. Act carries it out once it is due, Follow moves a finger that
 * is down, and Lift ends the touch. Places are shares of the shown picture and become pixels only
 * at the touch. Pilots are registered by the key of their view, and Start finds or makes the
 * fitting one.
 */
#include "Autopilot.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <engine/scripts/Script.h>
#include <map>

namespace RadazTrovapark
{

using Radaz::Flow::FlowManager;

namespace
{

std::map<std::string, Autopilot* (*)(SceneObject&)>& Known()
{
	// Built at first use, so that a registration during static initialisation finds it whatever
	// the order of the files.
	static std::map<std::string, Autopilot* (*)(SceneObject&)> s_known;
	return s_known;
}

constexpr float Reaction = 0.25f, QuickestReaction = 0.1f; // seconds
constexpr float Rhythm = 0.18f;                            // from tap to tap in a series: it needn't look anew
constexpr float LeastForesight = 0.5f;                    // of that
constexpr float GoodTiming = 0.05f, BadTiming = 0.08f;    // seconds that it is too early or too late, as a rule
constexpr float GoodAim = 0.015f, BadAim = 0.04f;         // widths of the picture beside the place
constexpr float Speed = 1.5f;                             // widths a second
constexpr double TapTime = 0.08;
constexpr double StillFor = 0.5;                          // seconds, then a finger that holds lies a little elsewhere

Rectangle ShownPart() { return Radaz::Cameras::CameraManager::Instance().GUICamera()->PixelRectangle(); } // beside it hangs the curtain
// In a part that begins at 100 and is 800 wide, 0.5 becomes pixel 500.
glm::vec2 Pixel(glm::vec2 place) { return glm::vec2(ShownPart().x, ShownPart().y) + place * ShownPart().Size(); }

Routine Fly(Script&, ScriptLine& line)
{
	if (line.Take("off")) Autopilot::Stop();
	else Autopilot::Start(line.Number(1));
	co_return;
}

const ScriptCommand s_Command("autopilot", "autopilot [SKILL] | off: the game that is shown plays itself, badly (0) or well (1)", &Fly);

}

KnownAutopilot::KnownAutopilot(const char* viewKey, Make make) { Known()[viewKey] = make; }

void Autopilot::Start(float skill)
{
	auto* game = FlowManager::Instance().CurrentView();
	const auto known = game ? Known().find(game->Key) : Known().end();
	if (known == Known().end()) throw std::runtime_error("no autopilot knows " + (game ? game->Key : "what to play"));
	auto* pilot = game->Get<Autopilot>();
	// A pilot that Stop has disabled is still there and is used again.
	if (!pilot) pilot = known->second(game->Owner());
	pilot->m_Game = game;
	pilot->skill = skill;
	pilot->SetEnabled(true);
}

void Autopilot::Stop() { for (auto* pilot : Scenes::FindAll<Autopilot>()) pilot->SetEnabled(false); }

// ---- what it wishes

glm::vec2 Autopilot::SeenAt(glm::vec3 place, int layer)
{
	const Camera* camera = Camera::ThatShows(layer);
	return camera ? (glm::vec2(camera->WorldToScreen(place)) - Pixel({0, 0})) / ShownPart().Size() : Middle;
}

// Turns a way measured in widths into shares of the picture: in 800 by 400, a height of 0.1 widths
// is 0.2.
glm::vec2 Autopilot::Widths(glm::vec2 way) { return {way.x, way.y * ShownPart().width / ShownPart().height}; }

void Autopilot::Tap(glm::vec2 where) { Decide(Finger::Taps, where); }

void Autopilot::Drag(glm::vec2 from, glm::vec2 to)
{
	Decide(Finger::Drags, from);
	m_DragEnd = to;
}

void Autopilot::Hold(glm::vec2 where)
{
	// A finger that is down isn't pressed again; it learns of the new place after the reaction
	// time.
	if (IsHolding()) m_Aims.push_back({m_Now + Reaction, where});
	else Decide(Finger::Holds, where);
}

void Autopilot::LetGo() { if (IsHolding()) Decide(Finger::Up, m_Goal); }

void Autopilot::Decide(Finger next, glm::vec2 where)
{
	m_Wish = next;
	m_Goal = where;
	// With skill 1 and an error of 2 it acts after 0.25 + 0.1 = 0.35 seconds. With skill 0 and -2
	// it would be 0.09, which is raised to 0.1.
	m_ActsAt = m_Now + std::max(Latency() + Error() * glm::mix(BadTiming, GoodTiming, skill), QuickestReaction);
}

float Autopilot::Latency() const { return m_Now - m_LastTap < TapTime ? Rhythm : Reaction; }
// Skill 0 allows for half of its own delay, 0.125 of 0.25 seconds, skill 1 for all of it.
float Autopilot::Ahead() const { return Latency() * glm::mix(LeastForesight, 1.f, skill); }

// ---- what becomes of it

void Autopilot::OnFrame()
{
	m_Now += Time::UnscaledFrame();
	if (FlowManager::Instance().CurrentView() != m_Game) return Rest(); // another screen lies on it
	const bool isDragging = m_Finger == Finger::Drags; // the game feels the end of it only in the next frame
	if (m_Finger == Finger::Taps && m_Now >= m_LiftsAt) Lift();
	if (m_Finger == Finger::Holds || m_Finger == Finger::Drags) Follow();
	if (m_Wish && m_Now >= m_ActsAt) Act();
	else if (!m_Wish && !isDragging) Play();
}

void Autopilot::Act()
{
	// There is one finger, so the touch before ends first; this also drops the aims of an earlier
	// hold.
	Lift();
	m_Finger = *std::exchange(m_Wish, {});
	if (m_Finger == Finger::Up) return;
	m_LiftsAt = m_Now + TapTime;
	if (m_Finger == Finger::Taps) m_LastTap = m_Now;
	m_NextAside = m_Now + StillFor;
	m_Aside = Aside();
	m_Id = Touches::FreeFinger();
	Touches::Press(m_Id, m_Place = Pixel(m_Goal) + m_Aside);
	// The finger has gone down at the start; from now on Follow leads it to the end.
	if (m_Finger == Finger::Drags) m_Goal = m_DragEnd;
}

void Autopilot::Follow()
{
	// Aims lie in order of time, so the last one that is due wins.
	for (; !m_Aims.empty() && m_Aims.front().time <= m_Now; m_Aims.pop_front()) m_Goal = m_Aims.front().place;
	if (m_Now >= m_NextAside)
	{
		m_Aside = Aside();
		m_NextAside = m_Now + StillFor;
	}
	const glm::vec2 way = Pixel(m_Goal) + m_Aside - m_Place;
	const float distance = glm::length(way), most = Speed * ShownPart().width * Time::UnscaledFrame();
	// At 800 pixels and 60 frames a second a step is at most 20 pixels. A shorter way is taken
	// whole, which also avoids dividing by zero.
	m_Place += distance > most ? way * (most / distance) : way;
	Touches::Move(m_Id, m_Place);
	if (m_Finger == Finger::Drags && distance <= most) Lift();
}

void Autopilot::Lift()
{
	// Only a finger that is down is released, so calling this twice does no harm.
	if (std::exchange(m_Finger, Finger::Up) != Finger::Up) Touches::Release(m_Id);
	m_Aims.clear();
}

void Autopilot::Rest()
{
	Lift();
	// A wish made before the interruption is forgotten; Play decides anew when the game is back.
	m_Wish.reset();
}

// The sum of three draws gathers round the middle, so large misses are rare.
float Autopilot::Error() { return m_Random.Range(-1, 1) + m_Random.Range(-1, 1) + m_Random.Range(-1, 1); }

// In a picture 800 wide, an error of 1 is 12 pixels with skill 1 and 32 with skill 0.
glm::vec2 Autopilot::Aside() { return glm::vec2(Error(), Error()) * (glm::mix(BadAim, GoodAim, skill) * ShownPart().width); }

}
