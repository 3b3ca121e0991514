#pragma once
#include "Block.h"
#include "Coin.h"
#include <Radaz.Patterns/Pooling/Pool.h>

namespace RadazTrovapark::ZizoZover
{

// The blocks and coins that all pieces of the course are built of, in turn.
class Supplies : public Component
{
public:
	template <class T> using Pool = Radaz::Patterns::Pooling::Generic::Pool<T*>;

	Pool<Block> Blocks{[this] { return Copy(*m_UnitPrefab, &Owner()); }};
	Pool<Coin> Coins{[this] { return Copy(*m_CollectablePrefab, &Owner()); }};

protected:
	void OnWake() override;

private:
	Ref<Block> m_UnitPrefab;
	Ref<Coin> m_CollectablePrefab;

	FIELDS(m_UnitPrefab, m_CollectablePrefab)
};

}
