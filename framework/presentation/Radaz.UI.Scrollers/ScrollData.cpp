/*
 * Keeps the ordered entries of a list and knows which of them is highlighted. Initialization
 * gathers and sorts them as its flags ask, then hides them, once on waking and again when forced.
 * The highlight is kept as an item id, and SetComponentVisible applies it whenever it shows or
 * hides an entry, so a hidden entry gets the right look the next time it passes through there.
 */
#include "ScrollData.h"
#include <Radaz.Types/Errors.h>
#include <engine/files/Unicode.h>

namespace Radaz::UI::Scrollers
{

REGISTER(ScrollDataItem)
REGISTER(ScrollData)

void ScrollDataItem::OnWake() { if (!ToBeDisplayed && !Owner().Children().empty()) ToBeDisplayed = Owner().Children().front(); }

// As people sort them: small letters don't come after all capitals.
int ScrollDataItem::CompareTo(const ScrollDataItem& other) const
{
	const int order = ToLower(Name()).compare(ToLower(other.Name()));
	// Names that differ just in case put the small letter first: "song" compared with "Song" gives
	// a value below 0, because the operands are swapped.
	return order != 0 ? order : other.Name().compare(Name());
}

void ScrollDataItem::HighlightItem(bool enable)
{
	ItemIsHighlighted = enable;
	if (_highlightItem) _highlightItem->SetActive(enable);
}

void ScrollData::Initialization(bool forceInitialized)
{
	if (std::exchange(m_IsInitialized, true) && !forceInitialized) return;
	if (AutoFeedComponentList) FeedComponentList();
	std::erase(ComponentList, nullptr);
	for (ScrollDataItem* item : ComponentList) SetComponentVisible(item, false);
}

void ScrollData::FeedComponentList()
{
	RefreshComponentList();
	if (!ShouldSortComponentList) return;
	std::stable_sort(ComponentList.begin(), ComponentList.end(), [](const auto& a, const auto& b) { return a->CompareTo(*b) < 0; });
}

void ScrollData::RefreshComponentList()
{
	ComponentList.clear();
	for (auto* item : Owner().GetAllBelow<ScrollDataItem>(true)) ComponentList.emplace_back(item);
}

int ScrollData::GetIndex(std::string_view itemId) const
{
	for (size_t i = 0; i < ComponentList.size(); ++i) if (ComponentList[i] && ComponentList[i]->ItemID() == itemId) return int(i);
	return -1;
}

ScrollDataItem* ScrollData::GetScrollDataItemItemByItemID(std::string_view itemId) const
{
	const int index = GetIndex(itemId);
	return index < 0 ? nullptr : ComponentList[index].Get();
}

void ScrollData::InsertBefore(ScrollDataItem* toInsert, const ScrollDataItem* nextItem)
{
	if (!toInsert || toInsert == nextItem) return;
	const int index = nextItem ? GetIndex(nextItem->ItemID()) : int(ComponentList.size());
	if (index < 0) throw ArgumentOutOfRangeError("nextItem");
	// The index was taken with toInsert still in the list, so its own places before that index are
	// taken off: moving A before C in A, B, C gives 2 - 1 = 1, and the list becomes B, A, C.
	const auto before = std::count(ComponentList.begin(), ComponentList.begin() + index, toInsert);
	std::erase(ComponentList, toInsert);
	ComponentList.emplace(ComponentList.begin() + index - before, toInsert);
}

void ScrollData::InsertAfter(ScrollDataItem* toInsert, const ScrollDataItem* prevItem)
{
	if (!toInsert || toInsert == prevItem) return;
	std::erase(ComponentList, toInsert);
	// toInsert has been taken out already, so the index needs no correction. An id that isn't
	// found gives -1 + 1 = 0, the beginning, where InsertBefore would throw.
	const int index = prevItem ? GetIndex(prevItem->ItemID()) + 1 : 0;
	ComponentList.emplace(ComponentList.begin() + index, toInsert);
}

// ---- what is highlighted ----

void ScrollData::HighlightItem(const std::string& itemId)
{
	if (itemId.empty() || itemId == m_HighlightedItemId) return;
	m_HighlightedItemId = itemId;
	// Goes over all visible entries, not just the new one, so that the entry highlighted before
	// loses its highlight.
	for (ScrollDataItem* item : ComponentList)
		if (item && item->ToBeDisplayed && item->ToBeDisplayed->IsActiveInHierarchy()) SetComponentVisible(item, true);
}

void ScrollData::UnHighlightItem()
{
	for (ScrollDataItem* item : ComponentList)
		if (item && !m_HighlightedItemId.empty() && item->ItemID() == m_HighlightedItemId && item->ToBeDisplayed && item->ToBeDisplayed->IsActiveInHierarchy())
			UnhighlightData(*item);
	m_HighlightedItemId.clear();
}

void ScrollData::SetComponentVisible(ScrollDataItem* item, bool visible)
{
	if (!item || !item->ToBeDisplayed) return;
	item->ToBeDisplayed->SetActive(visible);
	if (!m_HighlightedItemId.empty() && item->ItemID() == m_HighlightedItemId) HighlightData(*item);
	else UnhighlightData(*item);
}

}
