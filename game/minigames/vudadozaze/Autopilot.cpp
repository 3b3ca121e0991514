#include "PathGrid.h"
#include "VudadozazeCharacter.h"
#include "VudadozazeLevelController.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::Vudadozaze
{

namespace
{

class Runner : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Knight = Scenes::FindOne<VudadozazeCharacter>();
		m_Level = Scenes::FindOne<VudadozazeLevelController>();
	}

	// He turns where he comes into line with the next run, wherever on the path he is now.
	void Play() override
	{
		const auto corner = NextCorner();
		if (corner && Advance(Ahead(glm::vec2(m_Knight->Owner().Position()), m_Knight->Velocity())) >= Advance(*corner)) Tap();
	}

private:
	// Grows as long as he runs this way, and keeps still when he has turned.
	float Advance(glm::vec2 place) const { return place.y / TILE_Y_SIZE + (m_Knight->IsRight() ? place.x : -place.x) / TILE_X_SIZE; }

	// Where the path that leads his way turns off to the other side.
	std::optional<glm::vec2> NextCorner() const
	{
		const auto& path = m_Level->Path().Placed();
		const auto leadsHisWay = [&](size_t tile) { return (path[tile].object->Position().x > path[tile - 1].object->Position().x) == m_Knight->IsRight(); };
		const float height = m_Knight->Owner().Position().y - TILE_Y_SIZE;
		for (size_t i = 1; i + 1 < path.size(); ++i)
			if (const glm::vec2 tile = path[i].object->Position(); tile.y > height && leadsHisWay(i) && !leadsHisWay(i + 1)) return tile;
		return {};
	}

	Ref<VudadozazeCharacter> m_Knight;
	Ref<VudadozazeLevelController> m_Level;
};

const AutopilotFor<Runner> s_Runner("VUDADOZAZE");

}

}
