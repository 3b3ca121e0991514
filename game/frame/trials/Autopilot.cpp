#include "Autopilot.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/Scenes.h>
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
	static std::map<std::string, Autopilot* (*)(SceneObject&)> s_known;
	return s_known;
}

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
	const auto* game = FlowManager::Instance().CurrentView();
	const auto known = game ? Known().find(game->Key) : Known().end();
	if (known == Known().end()) throw std::runtime_error("no autopilot knows " + (game ? game->Key : "what to play"));
	auto* pilot = game->Get<Autopilot>();
	if (!pilot) pilot = known->second(game->Owner());
	pilot->skill = skill;
	pilot->SetEnabled(true);
}

void Autopilot::Stop()
{
	Touches::Release(0);
	for (auto* pilot : Scenes::FindAll<Autopilot>()) pilot->SetEnabled(false);
}

void Autopilot::OnFrame()
{
	if (Touches::IsPointerDown()) Touches::Release(0);
	else Play();
}

void Autopilot::Tap(glm::vec2 where) { Touches::Press(0, glm::vec2(Screen::Width(), Screen::Height()) * where); }

glm::vec2 HoldingAutopilot::Middle() { return glm::vec2(Screen::Width(), Screen::Height()) / 2.f; }

void Autopilot::Tap(const SceneObject& thing)
{
	if (const Camera* camera = Camera::ThatShows(thing.Layer())) Touches::Press(0, glm::vec2(camera->WorldToScreen(thing.Position())));
}

}
