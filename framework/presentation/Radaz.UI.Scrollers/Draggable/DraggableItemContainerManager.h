#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::UI::Scrollers
{
class ScrollItemController;
}

namespace Radaz::UI::Scrollers::Draggable
{

// What is pulled out of a list lies below this object, and is known here for as long as it exists, also when it has been
// dropped and kept: a whole board can be cleared at once.
//
//     <object id="board" name="Board"><DraggableItemContainerManager/></object>
//     <DraggableScrollItemController ItemContainersManager="#board" ... />
class DraggableItemContainerManager : public Component
{
public:
	Event<SceneObject&> ItemCloned;           // has just been pulled out
	float DraggableItemContainerZoffset = 20; // how far before its list that lies
	Ref<ScrollItemController> ScrollController;

	const std::vector<Ref<SceneObject>>& CurrentDraggableItemContainers();
	bool IsManaged(const SceneObject* item) const;
	void DestroyDraggableItemContainer(SceneObject* item); // if it is one of them; none: all

	virtual SceneObject* Clone(const SceneObject& objToClone); // what the finger takes along instead of it
	virtual void OnClone(const SceneObject& /*oldItem*/, SceneObject& /*newItem*/) {} // for what a copy hasn't got by itself
	virtual void OnItemCloned(SceneObject& item) { ItemCloned(item); }

protected:
	void OnDestroy() override { DestroyDraggableItemContainer(nullptr); }

private:
	std::vector<Ref<SceneObject>> m_Items;

	FIELDS(DraggableItemContainerZoffset)
};

}
