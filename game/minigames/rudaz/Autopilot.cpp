/*
 * Plays the swarm by itself through the joystick. Until a run has started it keeps the finger up,
 * then it puts it down and at each glance drags it towards the best of sixteen ways. Worth() rates
 * a way by the one loose germ that suits it best, less a penalty for every enemy close to the
 * path. Skill shortens the pause between glances and lengthens the sight.
 */
#include "ViralLevelController.h"
#include <engine/core/Numbers.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::Rudaz
{

namespace
{

constexpr int Ways = 16;               // that it thinks about
constexpr float Glance = 0.8f, QuickGlance = 0.12f; // seconds from one look to the next
constexpr float ShortSight = 10, Sight = 430;       // units ahead
constexpr float Margin = 45;           // between the swarm and an enemy
constexpr float WorstAim = 80;         // degrees beside it
constexpr float FingerWay = 85;        // units, from the middle of the joystick
constexpr float Edge = 230;            // farther out it puts the finger down anew

class Leader : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Flock = Scenes::FindOne<ViralFlockController>();
		m_Level = Scenes::FindOne<ViralLevelController>();
		m_Joystick = Scenes::FindOne<ViralInput>();
	}

	void Play() override
	{
		if (!m_Flock->HasStarted()) return LetGo();
		if (!IsHolding()) return Hold();
		if ((m_NextGlance -= Time::Frame()) > 0) return;
		m_NextGlance = glm::mix(Glance, QuickGlance, skill);
		const float way = BestWay() + glm::radians(Mistake() * WorstAim);
		const glm::vec2 joystick = m_Joystick->JoyStickPosition();
		// The next Play() finds no finger down and calls Hold(), which puts it down afresh.
		if (glm::length(joystick) > Edge) return LetGo();
		Hold(SeenAt({joystick + glm::vec2(std::cos(way), std::sin(way)) * FingerWay, 0}, Layers::Number("GUI")));
	}

private:
	float BestWay()
	{
		float best = 0, most = -1e9f;
		for (int i = 0; i < Ways; ++i)
		{
			const float way = glm::radians(m_Flock->Heading()) + 2 * glm::pi<float>() * float(i) / Ways;
			// Each step to the side costs 0.02, up to 0.16 for turning back (i = 8), so between
			// equal ways it keeps its heading.
			const float worth = Worth({std::cos(way), std::sin(way)}) - 0.02f * float(std::min(i, Ways - i)); // rather straight on
			if (worth > most) best = way, most = worth;
		}
		return best;
	}

	float Worth(glm::vec2 way)
	{
		float worth = 0;
		const glm::vec2 place = Ahead(m_Flock->Place(), WayOf(m_Flock->Heading()) * m_Flock->CurrentFlockSpeed());
		for (const auto& germ : m_Level->LooseViruses())
		{
			if (!germ->IsAlive()) continue;
			const glm::vec2 there = germ->Place() - place;
			// A germ 200 units straight along the way is worth 300 / 300 = 1, one at 500 units
			// only 0.5. As worth starts at 0, germs behind take nothing off.
			worth = std::max(worth, glm::dot(Normalized(there), way) * 300 / (glm::length(there) + 100));
		}
		const float sight = glm::mix(ShortSight, Sight, skill) + m_Flock->GatherRadius();
		m_Level->ForEachEnemy([&](const ViralEnemy& enemy)
		{
			// The point of the path that is nearest to the enemy. Enemies behind are measured from
			// the start of the path, those beyond sight from its end.
			const float ahead = std::clamp(glm::dot(enemy.Place() - place, way), 0.f, sight);
			const float gap = enemy.Distance(place + way * ahead) - m_Flock->GatherRadius();
			// A gap of 5 costs 40 / 20 * 1.2 = 2.4 right here, but only 0.4 at the end of sight,
			// where there is still time to turn.
			if (gap < Margin) worth -= (Margin - gap) / 20 * (1.2f - ahead / sight);
		});
		return worth;
	}

	Ref<ViralFlockController> m_Flock;
	Ref<ViralLevelController> m_Level;
	Ref<ViralInput> m_Joystick;
	float m_NextGlance = 0;
};

const AutopilotFor<Leader> s_Leader("VIRAL");

}

}
