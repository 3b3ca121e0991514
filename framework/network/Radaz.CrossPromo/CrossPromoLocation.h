#pragma once
#include <engine/files/Json.h>

namespace Radaz::CrossPromo
{

// On which screens the tray of sibling apps shows itself, and how forward it is there.
struct CrossPromoLocation
{
	enum class FrequencyType { LAUNCHES, GAME_LOOPS }; // what counts: starts of the app, or finished rounds
	enum class eScreenPosition { BOTTOM, TOP };

	bool Enabled = true;
	int SkipUntilSessionCount = 0;    // the whole screen is left out before that many launches
	FrequencyType FrequencyCountType = FrequencyType::LAUNCHES;
	int TrayHiddenUntilCount = 2;     // from there on it can be pulled down by its button
	int TrayClosedUntilCount = 0;     // from there on it opens by itself
	int TrayOpenFrequency = 1;        // every so many times; 0: never
	int MaxCountOpen = 0;             // so often in a run of the app it may open by itself; 0: always
	int MaxCountAvailable = 0;        // and so often be there at all
	bool AllowTrayToClose = false;
	eScreenPosition TrayOrientation = eScreenPosition::BOTTOM; // the edge from which it comes

	int CurrentCountTrayStartedOpen = 0, CurrentCountTrayWasAvailable = 0; // in this run

	static CrossPromoLocation FromHashtable(const JsonTable& table);
	bool TrayIsAvailable() const { return MaxCountAvailable == 0 || CurrentCountTrayWasAvailable < MaxCountAvailable; }
	bool TrayCanStartOpen() const { return MaxCountOpen == 0 || CurrentCountTrayStartedOpen < MaxCountOpen; }
};

}
