/*
 * Uses the row of crabs as a ring: nobody changes places in the list, only m_Called moves the
 * front on. Whoever hops up comes back at the end.
 */
#include "NextCrabs.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::ZizoZover
{

REGISTER(NextCrabs)

namespace
{

constexpr int Colors[] = {2, 3}; // in turn
constexpr float HopTime = 0.12f, HopHeight = 64;
constexpr float CloseUpTime = 0.22f;

}

void NextCrabs::OnWake()
{
	for (size_t i = 0; i < m_Crabs.size(); ++i)
	{
		m_Crabs[i]->GetBelow<CrabPaint>()->SetRampIndex(Colors[i % 2]);
		m_Crabs[i]->SetLocalPosition(PlaceOf(i));
	}
}

int NextCrabs::Call()
{
	const size_t first = m_Called++ % m_Crabs.size();
	for (size_t i = 1; i < m_Crabs.size(); ++i)
	{
		SceneObject* crab = m_Crabs[(first + i) % m_Crabs.size()];
		// Calls may follow quickly: a crab still hopping is stopped and gets back its full size
		// before it closes up.
		Tweens::Kill(crab);
		crab->SetLocalScale(1);
		Tween::MoveLocal(crab, PlaceOf(i - 1), CloseUpTime);
	}
	SceneObject* crab = m_Crabs[first];
	Tweens::Kill(crab);
	Tween::Scale(crab, 0.2f, HopTime).Ease(Ease::InQuad);
	Tween::MoveLocal(crab, Axis::Y, HopHeight, HopTime).OnComplete(crab, [crab, last = PlaceOf(m_Crabs.size() - 1)]
	{
		crab->SetLocalPosition(last);
		Tween::Appear(crab, 1, CloseUpTime);
	});
	return Colors[first % 2];
}

}
