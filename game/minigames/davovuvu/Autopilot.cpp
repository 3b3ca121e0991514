#include "DavoVuvuGameController.h"
#include "levels/WayToPaint.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DavoVuvu
{

namespace
{

constexpr float SwipeLength = 0.1f; // of the picture's width

class Painter : public Autopilot
{
protected:
	void OnWake() override { m_Game = Scenes::FindOne<DavoVuvuGameController>(); }

	void Play() override
	{
		if (m_Game->Ball().IsMoving()) return;
		const Direction way = m_Random.Value() < skill ? Way() : Direction(m_Random.Next() % 4);
		Swipe(Widths(glm::vec2(StepOf(way)) * SwipeLength));
	}

private:
	Direction Way() const
	{
		const auto &floor = m_Game->Level().FloorTilemap(), &paint = m_Game->Level().PaintedFloorTilemap();
		return WayToPaint(floor.CellAt(m_Game->Ball().Owner().Position()), [&](glm::ivec2 cell) { return floor.HasTile(cell); }, [&](glm::ivec2 cell) { return paint.HasTile(cell); });
	}

	Ref<DavoVuvuGameController> m_Game;
};

const AutopilotFor<Painter> s_Painter("DAVO_VUVU");

}

}
