#pragma once
#include <Radaz.UI/UIService.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/physics/Collider.h>
#include <optional>

namespace Radaz::UI::Components
{

// Keeps a part of the screen free, that of its collider: what a RepositionToResizeCam places moves out of it.
//
//     <object name="Badge"><BoxCollider3D m_Size="200 90 1"/><SafeAreaScreenSpaceReservation _id="Badge" _collider="#Badge"/></object>
class SafeAreaScreenSpaceReservation : public Component, public IScreenSpaceReservation
{
public:
	Rectangle Area() override; // found once
	const std::string& ID() const override { return _id; }

protected:
	void OnEnable() override;
	void OnDisable() override;

private:
	std::string _id;
	Ref<Collider> _collider;

	std::optional<Rectangle> _areaRect;

	FIELDS(_id, _collider)
};

}
