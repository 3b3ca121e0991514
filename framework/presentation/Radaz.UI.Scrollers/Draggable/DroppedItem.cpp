/*
 * Turns an entry's id into a piece that fingers can move. ScrollItemAssetManager supplies the
 * object, and DroppedItem gives its owner a matching collider, takes the object in as a child and
 * sees to it that there is a TransformableController. When no object comes, the owner is destroyed
 * and the caller gets false.
 */
#include "DroppedItem.h"
#include <engine/core/Log.h>
#include <engine/core/Resources.h>
#include <engine/physics2d/Colliders2D.h>
#include <engine/physics3d/Colliders3D.h>

namespace Radaz::UI::Scrollers
{

REGISTER(ScrollItemAssetManager)

SceneObject* ScrollItemAssetManager::LoadDropItem(const std::string& itemId)
{
	if (!UseDefaultLoadDropItem) return OnLoadedDropItem ? OnLoadedDropItem(itemId) : nullptr;
	// With "Prefabs/Puzzle" and the id "cat" this loads "Prefabs/Puzzle/cat"; an empty path gives
	// null, which InitializeLoadedItem takes as failure.
	const auto* original = PrefabPath.empty() ? nullptr : Resources::Load<SceneObject>(PrefabPath + "/" + itemId);
	return original ? Copy(*original) : nullptr;
}

}

namespace Radaz::UI::Scrollers::Draggable
{

REGISTER(DroppedItem)

bool DroppedItem::LoadDropItem(const std::string& itemId)
{
	return InitializeLoadedItem(ScrollItemAssetManager::Instance().LoadDropItem(itemId), itemId);
}

bool DroppedItem::LoadDropItem(const std::string& itemId, const std::map<std::string, std::string>& parameters)
{
	if (!LoadDropItem(itemId)) return false;
	LoadParameters(parameters);
	return true;
}

bool DroppedItem::InitializeLoadedItem(SceneObject* loadedItem, const std::string& itemId)
{
	if (!itemId.empty()) ItemId = itemId;
	if (!loadedItem)
	{
		Destroy(&Owner());
		return false;
	}
	// Done before the item moves below the owner, so that its bounds are read where it was handed
	// in.
	InitCollider(*loadedItem);
	loadedItem->SetParent(&Owner(), Keep::Local);
	loadedItem->SetLocalPosition({0, 0, 0});
	auto* controller = Owner().GetBelow<TransformableController>();
	if (!controller) controller = Owner().Add<TransformableController>();
	controller->SfxTouchBegin = SfxTouchBegin;
	controller->SfxTouchEnd = SfxTouchEnded;
	controller->TouchPriority = TouchPriority;
	// Passes the priority on if the controller has started already; otherwise its OnStart does so.
	controller->UpdateTouchHandlerProperties();
	return true;
}

// Like the item's own, or as large as that.
void DroppedItem::InitCollider(const SceneObject& item)
{
	const auto* collider = item.GetBelow<Collider>();
	if (!collider) return Log::Error("DroppedItem has no Collider !", {}, this);
	const Bounds bounds = collider->Bounds();
	// Asked before the general 2D case, which would make a box of it.
	if (const auto* polygon = dynamic_cast<const PolygonCollider2D*>(collider)) Owner().Add<PolygonCollider2D>()->SetPoints(polygon->Points());
	else if (dynamic_cast<const Collider2D*>(collider))
	{
		const auto* box = dynamic_cast<const BoxCollider2D*>(collider);
		const auto* circle = dynamic_cast<const CircleCollider2D*>(collider);
		auto* own = Owner().Add<BoxCollider2D>();
		// The item's scale is multiplied in: a box of 2 by 1 on an item scaled by 3 becomes 6 by
		// 3. Other shapes get a box as large as their bounds.
		own->SetSize(box ? box->Size() * glm::vec2(item.LocalScale()) : glm::vec2(bounds.max - bounds.min));
		own->SetOffset(box ? box->Offset() : circle ? circle->Offset() : glm::vec2(0));
	}
	else
	{
		const auto* box = dynamic_cast<const BoxCollider3D*>(collider);
		auto* own = Owner().Add<BoxCollider3D>();
		own->SetSize(box ? box->Size() * item.LocalScale() : bounds.max - bounds.min);
		if (box) own->SetCentre(box->Centre());
	}
}

}
