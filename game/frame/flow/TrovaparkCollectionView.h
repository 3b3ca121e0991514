#pragma once
#include <Radaz.Flow/View.h>
#include <engine/core/Class.h>

namespace RadazTrovapark
{

// The base of a game's collection or its choice of levels.
class TrovaparkCollectionView : public Radaz::Flow::View
{
public:
	void StartOpeningSequence() override; // the start screens on both sides leave and come behind the hexagons, too
	void StartClosingSequence() override;

private:
	FIELDS()
};

}
