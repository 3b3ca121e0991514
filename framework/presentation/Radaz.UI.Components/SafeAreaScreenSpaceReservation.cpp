/*
 * Offers its collider's bounds as a part of the screen to keep free, listed with the UI service
 * while enabled.
 */
#include "SafeAreaScreenSpaceReservation.h"
#include <Radaz.Core/CoreServices.h>

namespace Radaz::UI::Components
{

REGISTER(SafeAreaScreenSpaceReservation)

Rectangle SafeAreaScreenSpaceReservation::Area()
{
	// No collider yields an empty rectangle, which isn't stored, so one assigned later is still
	// measured.
	if (!_collider) return {};
	if (!_areaRect)
	{
		const Bounds bounds = _collider->Bounds();
		_areaRect = Rectangle{bounds.min.x, bounds.min.y, bounds.max.x - bounds.min.x, bounds.max.y - bounds.min.y};
	}
	return *_areaRect;
}

void SafeAreaScreenSpaceReservation::OnEnable() { if (auto* ui = Core::CoreServices::Get<UIService>()) ui->Add(*this); }
void SafeAreaScreenSpaceReservation::OnDisable() { if (auto* ui = Core::CoreServices::Get<UIService>()) ui->Remove(*this); }

}
