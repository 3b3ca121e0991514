#include "DroppedItem.h"
#include <engine/core/Log.h>
#include <engine/core/Resources.h>
#include <engine/physics/Collider.h>

namespace Radaz::UI::Scrollers
{

REGISTER(ScrollItemAssetManager)

SceneObject* ScrollItemAssetManager::LoadDropItem(const std::string& itemId)
{
	if (!UseDefaultLoadDropItem) return OnLoadedDropItem ? OnLoadedDropItem(itemId) : nullptr;
	const auto* original = PrefabPath.empty() ? nullptr : Resources::Load<SceneObject>(PrefabPath + "/" + itemId);
	return original ? Copy(*original) : nullptr;
}

}

namespace Radaz::UI::Scrollers::Draggable
{

REGISTER(DroppedItem)

bool DroppedItem::LoadDropItem(const std::string& itemId)
{
	ItemId = itemId;
	SceneObject* loaded = ScrollItemAssetManager::Instance().LoadDropItem(itemId);
	if (!loaded)
	{
		Destroy(&Owner());
		return false;
	}
	loaded->SetParent(&Owner(), Keep::Local);
	loaded->SetLocalPosition({0, 0, 0});
	const Collider* collider = loaded->GetBelow<Collider>();
	if (!collider) Log::Error("DroppedItem has no Collider !", {}, this);
	auto* controller = Owner().GetBelow<TransformableController>();
	if (!controller) controller = (collider ? collider->Owner() : *loaded).Add<TransformableController>();
	controller->SfxTouchBegin = SfxTouchBegin;
	controller->SfxTouchEnd = SfxTouchEnded;
	controller->TouchPriority = TouchPriority;
	return true;
}

}
