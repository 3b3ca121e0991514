/*
 * Plays the cube game by itself in two alternating phases: it steers the scoop to loose cubes
 * until the load is worth a trip, then drags the load over cells in use until it is empty.
 * m_IsLoaded keeps the phase between calls of Play, so that the scoop doesn't turn back after
 * losing a single cube.
 */
#include "RidazEdizoPixelGenerator.h"
#include "ScoopMover.h"
#include <engine/core/Scenes.h>
#include <game/frame/trials/Autopilot.h>

namespace RadazTrovapark::RidazEdizo
{

namespace
{

constexpr size_t SmallLoad = 8, LargeLoad = 30; // that are worth a way to the picture

// Gathers cubes, and drags them over the nearest cells until none is left.
class Painter : public Autopilot
{
protected:
	void OnWake() override
	{
		m_Scoop = Scenes::FindOne<ScoopMover>();
		m_Spawner = Scenes::FindOne<RidazEdizoCubeSpawner>();
		m_Picture = Scenes::FindOne<RidazEdizoPixelGenerator>();
	}

	void Play() override
	{
		const auto& load = m_Scoop->Load();
		const auto* cube = NearestCube();
		// With skill 0.5 it goes at 8 + 11 = 19 cubes, or earlier if no loose one is left.
		if (load.size() >= SmallLoad + size_t(skill * float(LargeLoad - SmallLoad)) || !cube) m_IsLoaded = true;
		// Has to come second: with neither load nor loose cubes it undoes the line above.
		if (load.empty()) m_IsLoaded = false;
		if (!m_IsLoaded) return cube ? Hold(SeenAt(*cube)) : void();
		// Aims the first cube, not the scoop, at the cell by keeping their offset: with the cell
		// at x 5, the cube at 2 and the scoop at 3, the scoop goes to 6.
		if (const auto* cell = NearestCell(load.front()->Owner().Position())) Hold(SeenAt(cell->Position() - load.front()->Owner().Position() + m_Scoop->Owner().Position()));
	}

private:
	const SceneObject* NearestCube() const
	{
		const auto& load = m_Scoop->Load();
		// Cubes already in the scoop would otherwise be the nearest.
		const auto isFree = [&](const auto* cube) { return !cube->IsPlaced() && std::find(load.begin(), load.end(), cube) == load.end(); };
		return Nearest(m_Spawner->LooseCubes(), m_Scoop->Owner().Position(), isFree);
	}

	const SceneObject* NearestCell(glm::vec3 to) const
	{
		return Nearest(m_Picture->GetAllCatchers(), to, [](const auto* catcher) { return catcher->IsInUse(); });
	}

	template <class T, class Fits> static const SceneObject* Nearest(const std::vector<T*>& all, glm::vec3 to, const Fits& fits)
	{
		const SceneObject* nearest = nullptr;
		for (const T* each : all)
			if (fits(each) && (!nearest || glm::distance(each->Owner().Position(), to) < glm::distance(nearest->Position(), to))) nearest = &each->Owner();
		// Null if none fits; Play takes that as nothing left to go to.
		return nearest;
	}

	Ref<ScoopMover> m_Scoop;
	Ref<RidazEdizoCubeSpawner> m_Spawner;
	Ref<RidazEdizoPixelGenerator> m_Picture;
	bool m_IsLoaded = false;
};

const AutopilotFor<Painter> s_Painter("RIDAZ_EDIZO");

}

}
