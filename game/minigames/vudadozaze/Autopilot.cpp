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
		if (corner && Advance(m_Knight->Owner().Position()) >= Advance(*corner)) Tap();
	}

private:
	// Grows as long as he runs this way, and keeps still when he has turned.
	float Advance(glm::vec2 place) const { return place.y / TILE_Y_SIZE + (m_Knight->IsRight() ? place.x : -place.x) / TILE_X_SIZE; }

	std::optional<glm::vec2> NextCorner() const
	{
		const auto& path = m_Level->Path().Placed();
		const float height = m_Knight->Owner().Position().y - TILE_Y_SIZE;
		for (size_t i = 0; i + 1 < path.size(); ++i)
		{
			const glm::vec2 tile = path[i].object->Position(), next = path[i + 1].object->Position();
			if (tile.y > height && (next.x > tile.x) != m_Knight->IsRight()) return tile;
		}
		return {};
	}

	Ref<VudadozazeCharacter> m_Knight;
	Ref<VudadozazeLevelController> m_Level;
};

const AutopilotFor<Runner> s_Runner("VUDADOZAZE");

}

}
