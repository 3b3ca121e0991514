/*
 * Keeps a single list of references to the copies that Clone makes; entries whose object has gone
 * read as null and are swept out before the list is handed out or grows.
 */
#include "DraggableItemContainerManager.h"

namespace Radaz::UI::Scrollers::Draggable
{

REGISTER(DraggableItemContainerManager)

const std::vector<Ref<SceneObject>>& DraggableItemContainerManager::CurrentDraggableItemContainers()
{
	std::erase(m_Items, nullptr);
	return m_Items;
}

bool DraggableItemContainerManager::IsManaged(const SceneObject* item) const { return item && std::ranges::find(m_Items, item) != m_Items.end(); }

void DraggableItemContainerManager::DestroyDraggableItemContainer(SceneObject* item)
{
	// Without an item each entry matches, null ones too, and the list ends empty.
	std::erase_if(m_Items, [item](const Ref<SceneObject>& managed)
	{
		if (item && managed != item) return false;
		if (managed) Destroy(managed.Get());
		return true;
	});
}

SceneObject* DraggableItemContainerManager::Clone(const SceneObject& objToClone)
{
	std::erase(m_Items, nullptr);
	SceneObject* copy = m_Items.emplace_back(Copy(objToClone, &Owner(), Keep::World));
	OnClone(objToClone, *copy);
	return copy;
}

}
