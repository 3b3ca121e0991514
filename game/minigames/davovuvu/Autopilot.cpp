#include "DavoVuvuGameController.h"
#include <deque>
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DavoVuvu
{

namespace
{

constexpr float SwipeLength = 0.1f; // of the picture's width
constexpr Direction Directions[] = {Direction::Left, Direction::Right, Direction::Up, Direction::Down};

class Painter : public Autopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<DavoVuvuGameController>(); }

	void OnFrame() override
	{
		if (std::exchange(m_HasSwiped, false)) return Touches::Release(0);
		if (!m_Game->Ball().IsMoving()) Play();
	}

	void Play() override
	{
		const glm::vec2 middle = glm::vec2(Screen::Width(), Screen::Height()) / 2.f;
		if (!Touches::IsPointerDown()) return Touches::Press(0, middle);
		const Direction way = m_Random.Value() < skill ? WayToPaint() : Directions[m_Random.Next() % 4];
		Touches::Move(0, middle + glm::vec2(StepOf(way)) * (SwipeLength * float(Screen::Width())));
		m_HasSwiped = true;
	}

private:
	// The first swipe of the fewest that lead over a clean tile.
	Direction WayToPaint() const
	{
		struct Stop
		{
			glm::ivec2 cell;
			Direction first;
		};
		const auto &floor = m_Game->Level().FloorTilemap(), &paint = m_Game->Level().PaintedFloorTilemap();
		std::deque<Stop> stops{{floor.CellAt(m_Game->Ball().Owner().Position()), Direction::None}};
		std::vector<glm::ivec2> known{stops.front().cell};
		for (; !stops.empty(); stops.pop_front())
			for (const Direction direction : Directions)
			{
				const Direction first = stops.front().first == Direction::None ? direction : stops.front().first;
				glm::ivec2 cell = stops.front().cell;
				while (floor.HasTile(cell + StepOf(direction))) if (!paint.HasTile(cell += StepOf(direction))) return first;
				if (std::find(known.begin(), known.end(), cell) != known.end()) continue;
				known.push_back(cell);
				stops.push_back({cell, first});
			}
		return Direction::None;
	}

	Ref<DavoVuvuGameController> m_Game;
	bool m_HasSwiped = false;
};

const AutopilotFor<Painter> s_Painter("DAVO_VUVU");

}

}
