#pragma once
#include "TransformableController.h"
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <map>

namespace Radaz::UI::Scrollers
{

// Makes what entries of a list stand for, by their ids: copies of templates, or what the game hands back.
class ScrollItemAssetManager : public Patterns::Singleton::SingletonComponent<ScrollItemAssetManager>
{
public:
	std::function<SceneObject*(const std::string& itemId)> OnLoadedDropItem;
	std::string PrefabPath;              // the folder of the templates: "Prefabs/Puzzle"
	bool UseDefaultLoadDropItem = true;  // off: asks OnLoadedDropItem

	virtual SceneObject* LoadDropItem(const std::string& itemId); // none when there is no such thing

	FIELDS(PrefabPath, UseDefaultLoadDropItem)
};

}

namespace Radaz::UI::Scrollers::Draggable
{

// A piece on the play area, made of an entry's id. It can be moved, turned and resized, and has a collider like its template's.
class DroppedItem : public Component
{
public:
	Radaz::TouchInput::TouchPriority TouchPriority = Radaz::TouchInput::TouchPriority::High;
	Ref<AudioClip> SfxTouchBegin, SfxTouchEnded;
	std::string ItemId;

	bool LoadDropItem(const std::string& itemId); // false, and it goes, when there is no such thing
	bool LoadDropItem(const std::string& itemId, const std::map<std::string, std::string>& parameters);
	virtual bool InitializeLoadedItem(SceneObject* loadedItem, const std::string& itemId); // the same with something that is there already
	void InitCollider(const SceneObject& item);

	// What makes it differ from others of its id, say a colour: derived ones tell it to who saves a board, and take it back.
	virtual std::map<std::string, std::string> GetParameters() const { return {}; }
	virtual void LoadParameters(const std::map<std::string, std::string>& /*parameters*/) {}

	FIELDS(TouchPriority, SfxTouchBegin, SfxTouchEnded, ItemId)
};

}
