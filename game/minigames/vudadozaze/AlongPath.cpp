/*
 * Keeps one pool for each kind, numbered as the template's children are, and remembers the kind of
 * each placed thing so that it returns to the right pool.
 */
#include "AlongPath.h"

namespace RadazTrovapark::Vudadozaze
{

REGISTER(AlongPath)

void AlongPath::OnWake()
{
	for (const SceneObject* kind : m_Kinds->Children()) m_Pools.emplace_back([this, kind] { return Copy(*kind, &Owner()); }).Fill(m_Count);
	// The copies made above are children too, and wait hidden until Place.
	for (SceneObject* each : Owner().Children()) each->SetActive(false);
}

SceneObject& AlongPath::Place(size_t kind, glm::vec3 place)
{
	SceneObject* object = m_Pools.at(kind).Get();
	m_Placed.push_back({kind, object});
	object->SetPosition(place);
	object->ShowHereAtOnce();
	object->SetActive(true);
	return *object;
}

void AlongPath::Release(const Thing& thing)
{
	thing.object->SetActive(false);
	m_Pools[thing.kind].Release(thing.object.Get());
}

void AlongPath::CleanUp(float lowest)
{
	// Only the first is looked at, so things should be placed from below upwards.
	if (m_Placed.empty() || m_Placed.front().object->Position().y >= lowest) return;
	Release(m_Placed.front());
	m_Placed.erase(m_Placed.begin());
}

void AlongPath::Reset()
{
	for (const Thing& thing : m_Placed) Release(thing);
	m_Placed.clear();
}

}
