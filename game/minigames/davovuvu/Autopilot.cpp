#include "DavoVuvuGameController.h"
#include "levels/WayToPaint.h"
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::DavoVuvu
{

namespace
{

constexpr float SwipeLength = 0.1f; // of the picture's width

class Painter : public HoldingAutopilot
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
		if (!Touches::IsPointerDown()) return Touches::Press(0, Middle());
		const Direction way = m_Random.Value() < skill ? Way() : Direction(m_Random.Next() % 4);
		Touches::Move(0, Middle() + glm::vec2(StepOf(way)) * (SwipeLength * float(Screen::Width())));
		m_HasSwiped = true;
	}

private:
	Direction Way() const
	{
		const auto &floor = m_Game->Level().FloorTilemap(), &paint = m_Game->Level().PaintedFloorTilemap();
		return WayToPaint(floor.CellAt(m_Game->Ball().Owner().Position()), [&](glm::ivec2 cell) { return floor.HasTile(cell); }, [&](glm::ivec2 cell) { return paint.HasTile(cell); });
	}

	Ref<DavoVuvuGameController> m_Game;
	bool m_HasSwiped = false;
};

const AutopilotFor<Painter> s_Painter("DAVO_VUVU");

}

}
