/*
 * Lays the entries of a ScrollData out along one axis and moves a position over them, while a few
 * containers show those near it. Build and TakeUpChanges read the entries, Arrange gives them
 * starts and a gap, and SetListPosition places the containers and finds the entry nearest to the
 * middle. The behaviour moves the position, driven by touches and by OnFrame. Two counts are in
 * use: data indexes follow ScrollData's list, while entry numbers follow the shown entries and run
 * on past the ends when the list goes round.
 */
#include "ScrollItemController.h"
#include "ScrollTouchController.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.UI.Components/ClipShaders.h>
#include <engine/core/Log.h>
#include <engine/core/Time.h>
#include <engine/drawing/Renderer.h>

namespace Radaz::UI::Scrollers
{

REGISTER(ScrollItemController)

namespace
{

constexpr float Depth = 1; // of what can be touched

// Unlike % alone this is never negative for a positive divisor: Remainder(-1, 10) is 9 and
// Turns(-1, 10) is -1, so the entry before the first is the last one of the turn before.
int Remainder(int value, int by) { return ((value % by) + by) % by; }
int Turns(int value, int by) { return (value - Remainder(value, by)) / by; }

}

// ---- what it shows ----

void ScrollItemController::OnStart()
{
	SubjectObserver::OnStart();
	Initialize();
}

void ScrollItemController::OnDestroy()
{
	for (ItemContainer* container : m_Containers) if (container) container->GiveBack();
	SubjectObserver::OnDestroy();
}

void ScrollItemController::Initialize() { if (!_scrollData && InitialScrollData) SetScrollData(InitialScrollData); }

void ScrollItemController::SetScrollData(Scrollers::ScrollData* data)
{
	if (!data) return;
	// Comes before the data is replaced, so that the containers give back what they hold of the
	// old list.
	ClearScrollController();
	_scrollData = data;
	data->Initialization(true);
	Build(0);
}

void ScrollItemController::ResetScrollController()
{
	if (!_scrollData) return Initialize();
	ClearScrollController();
	Build(0);
}

void ScrollItemController::ClearScrollController()
{
	if (m_Behaviour) m_Behaviour->ResetScrollState();
	for (ItemContainer* container : m_Containers)
	{
		if (!container) continue;
		container->CancelTouches();
		container->GiveBack();
		// No entry stands here now. PlaceContainer compares this with the entry it is given, and
		// fills the container anew when they differ.
		container->m_Index = -1;
	}
}

void ScrollItemController::ReadEntries()
{
	m_Items.clear();
	const auto& all = _scrollData->ComponentList;
	for (size_t i = 0; i < all.size(); ++i)
	{
		if (!all[i]) continue;
		SceneObject* displayed = all[i]->ToBeDisplayed;
		if (displayed && displayed->Parent() == &all[i]->Owner()) _scrollData->SetComponentVisible(all[i], false); // it has joined just now, or is out of sight
		// Keeps the index in the data, since entries that are empty or left out make the numbers
		// in m_Items run behind it.
		if (all[i]->ShowInTray) m_Items.push_back(Measure(*all[i], int(i)));
	}
	// Must come before Arrange, which works out the gap and whether the list scrolls from the
	// stretch.
	MeasureStretch();
	Arrange();
}

bool ScrollItemController::HaveEntriesChanged() const
{
	// Walks the data and m_Items side by side. The test of the size comes first and keeps the
	// second list from being read past its end; a count that ends short means that entries at the
	// end have gone.
	size_t count = 0;
	for (const auto& item : _scrollData->ComponentList)
		if (item && item->ShowInTray && (count == m_Items.size() || m_Items[count++].item != item)) return true;
	return count != m_Items.size();
}

// What is seen stays where it is, as far as it is still there.
void ScrollItemController::TakeUpChanges()
{
	if (m_Items.empty()) return Build(0);
	const int first = FirstEntryFrom(m_Position);
	const Ref<ScrollDataItem> seen = ItemAt(first).item;
	// How far the list is scrolled into the first entry in sight. At position 130 with that entry
	// starting at 110 it is 20; if a new one before it moves its start to 220, the list goes to
	// 240. Should the entry be gone, the old position is kept within the new ends.
	const float shift = m_Position - StartOf(first);
	ReadEntries();
	const auto found = std::ranges::find(m_Items, seen, &Shown::item);
	SetListPosition(LimitedPosition(found == m_Items.end() ? m_Position : found->start + shift));
}

void ScrollItemController::Build(int firstIndex)
{
	// The behaviour and the holder must exist before ReadEntries: Arrange sets IsScrollable on the
	// one, and Along measures in the space of the other.
	if (!m_Behaviour) InitBehaviour();
	if (!m_Holder) m_Holder = SceneObject::New("ItemContainer", &Owner());
	ReadEntries();
	if (m_Items.empty()) return;

	const int entry = EntryOf(firstIndex);
	// Set before the list is placed, so that FindSelectedComponent tells observers of a selection
	// only if another entry than the requested one turns out nearest to the middle.
	m_SelectedEntry = entry;
	SetListPosition(LimitedPosition(_firstItemAtBegin ? StartOf(entry) - m_Gap : CentreOf(entry) - m_Middle));
	m_PreviouslySelected = CurrentDataItemIndex();
}

void ScrollItemController::InitBehaviour()
{
	using namespace Behaviours;
	if (_scrollBehaviourType == ScrollItemBehaviour::Momentum) m_Behaviour = std::make_unique<MomentumScrollBehaviour>(*this);
	else if (_scrollBehaviourType == ScrollItemBehaviour::Oneslide) m_Behaviour = std::make_unique<OneSlideScrollBehaviour>(*this);
	else m_Behaviour = std::make_unique<ScrollBehaviour>(*this);
}

void ScrollItemController::SetCurrentScrollBehaviour(std::unique_ptr<Behaviours::ScrollBehaviour> behaviour)
{
	// The old behaviour may be the caller, so it is kept alive until OnFrame clears the list,
	// before the next Update.
	m_FormerBehaviours.push_back(std::exchange(m_Behaviour, std::move(behaviour)));
	if (!m_Behaviour) InitBehaviour();
	// Arrange is what sets IsScrollable, which the new behaviour hasn't been given yet.
	if (!m_Items.empty()) ArrangeAgain();
}

ScrollItemController::Shown ScrollItemController::Measure(ScrollDataItem& item, int index) const
{
	Shown shown{&item, index};
	SceneObject* displayed = item.ToBeDisplayed;
	auto* box = dynamic_cast<BoxCollider3D*>(item.ItemCollider ? item.ItemCollider.Get() : displayed ? displayed->Get<BoxCollider3D>() : nullptr);
	if (box)
	{
		// Brings the box into the units of the item. A box on the displayed object takes that
		// object's own scale, so a size of 200 at scale 0.5 counts as 100; one elsewhere takes its
		// world scale relative to the item's.
		const glm::vec2 scale = &box->Owner() == displayed ? displayed->LocalScale() : box->Owner().WorldScale() / item.Owner().WorldScale();
		shown.size = glm::vec2(box->Size()) * scale;
		shown.centre = glm::vec2(box->Centre()) * scale;
	}
	else if (displayed && std::min(_fixedColliderSize.x, _fixedColliderSize.y) <= 0)
	{
		// Reached without a box, and only if at least one axis has no fixed size. The collider's
		// bounds are used first, then those of all renderers together, and the object goes back to
		// its former state afterwards.
		const bool wasActive = displayed->IsActive();
		displayed->SetActive(true); // hidden things have no size
		Bounds bounds = item.ItemCollider ? item.ItemCollider->Bounds() : Bounds();
		if (!bounds.IsEmpty()) shown.centre = glm::vec2((bounds.Centre() - item.ItemCollider->Owner().Position()) / item.Owner().WorldScale());
		else for (const Renderer* renderer : displayed->GetAllBelow<Renderer>()) if (!renderer->WorldBounds().IsEmpty()) bounds.Add(renderer->WorldBounds());
		shown.size = glm::vec2(bounds.Size() / item.Owner().WorldScale());
		displayed->SetActive(wasActive);
	}
	// Each axis is fixed by itself: {0, 80} sets the height and leaves the measured width.
	for (int i = 0; i < 2; ++i) if (_fixedColliderSize[i] > 0) shown.size[i] = _fixedColliderSize[i];
	shown.length = _isVertical ? shown.size.y : shown.size.x;
	return shown;
}

// ---- how it is laid out; places count from the beginning of the stretch ----

float ScrollItemController::Along(glm::vec3 point) const
{
	const glm::vec3 local = m_Holder->ToLocal(point);
	// A vertical list runs downward, so y is turned round and places grow from the beginning to
	// the end in both directions.
	return (_isVertical ? -local.y : local.x) - m_Begin;
}

bool ScrollItemController::MeasureStretch()
{
	const float before[] = {m_Begin, m_Stretch, m_Middle};
	// Along subtracts m_Begin, so it has to be 0 while the beginning itself is measured. In a
	// vertical list from y 300 to y -300, m_Begin becomes -300, the stretch 600 and the middle
	// 300.
	m_Begin = 0;
	m_Begin = Along(_beginClippingPoint->Position());
	m_Stretch = std::max(Along(_endClippingPoint->Position()), 1.f);
	m_Middle = _centerPoint ? Along(_centerPoint->Position()) : m_Stretch / 2;
	// The tolerance keeps rounding from laying the list out again in each frame, as OnFrame asks
	// this every time.
	return std::abs(before[0] - m_Begin) + std::abs(before[1] - m_Stretch) + std::abs(before[2] - m_Middle) > 0.01f;
}

void ScrollItemController::Arrange()
{
	float sum = 0;
	for (const Shown& shown : m_Items) sum += shown.length;
	const int count = EntryCount();
	// There is one gap before each entry and none after the last, so a list that goes round has
	// equal gaps at the seam too. Three entries of 100 with a gap of 50 start at 50, 200 and 350,
	// and the length is 450.
	m_Gap = _useFixedSpacing ? _fixedPadding : count > 0 ? std::max((m_Stretch - sum) / float(count), 0.f) : 0;
	m_Behaviour->IsScrollable = count > 1 && (_useFixedSpacing ? sum + m_Gap * float(count) : sum) > m_Stretch;
	// Here the end gets a gap as well, hence count + 1, and fixed spacing is overruled: three
	// entries of 100 in a stretch of 600 get gaps of 300 / 4 = 75.
	if (!m_Behaviour->IsScrollable && _evenlySpaceNonScrollable) m_Gap = std::max((m_Stretch - sum) / float(count + 1), 0.f);
	m_Length = 0;
	for (Shown& shown : m_Items)
	{
		shown.start = m_Length + m_Gap;
		m_Length = shown.start + shown.length;
	}
	const auto longest = std::ranges::max_element(m_Items, {}, &Shown::length);
	m_IsLongEnoughForLoop = longest != m_Items.end() && m_Length - longest->length >= m_Stretch; // or an entry would have to be at both ends
	// Comes last, since the number of containers depends on the starts and on whether the list can
	// go round.
	AdjustContainers();
}

void ScrollItemController::ArrangeAgain()
{
	Arrange();
	SetListPosition(LimitedPosition(m_Position));
}

int ScrollItemController::MostSeenAtOnce() const
{
	int most = std::min(EntryCount(), 1);
	for (int first = 0, last = 0; first < EntryCount(); ++first)
	{
		// The worst case is a list scrolled until just the end of this entry is left in sight.
		// With entries of 100, gaps of 50 and a stretch of 400, the first ends at 150, and those
		// starting below 550 count: 50, 200, 350 and 500, so four. As the ends grow with each
		// entry, last needn't go back.
		const float end = StartOf(first) + ItemAt(first).length + m_Stretch;
		while (last < first + EntryCount() && (IsLoopable() || last < EntryCount()) && StartOf(last) < end) ++last;
		most = std::max(most, last - first);
	}
	return most;
}

void ScrollItemController::AdjustContainers()
{
	std::erase(m_Containers, nullptr);
	const size_t wanted = MostSeenAtOnce();
	// Entries may have new sizes and another container each, so all of them have to be filled
	// again.
	for (ItemContainer* container : m_Containers) container->m_Index = -1;
	while (m_Containers.size() > wanted)
	{
		m_Containers.back()->GiveBack();
		Destroy(&m_Containers.back()->Owner());
		m_Containers.pop_back();
	}
	while (m_Containers.size() < wanted)
	{
		SceneObject* object = SceneObject::New(fmt::format("ItemContainer{}", m_Containers.size()), m_Holder);
		object->SetActive(false); // it wakes with all that it needs
		object->Add<BoxCollider3D>();
		ItemContainer* container = CreateItemContainer(*object);
		container->_scrollController = this;
		object->SetActive(true);
		m_Containers.emplace_back(container);
	}
}

const ScrollItemController::Shown& ScrollItemController::ItemAt(int entry) const { return m_Items[Remainder(entry, EntryCount())]; }
// An entry on another turn lies whole list lengths away: with ten entries and a length of 1500,
// entry 12 starts 1500 after entry 2. There must be at least one entry, as ItemAt divides by their
// count.
float ScrollItemController::StartOf(int entry) const { return ItemAt(entry).start + float(Turns(entry, EntryCount())) * m_Length; }

int ScrollItemController::FirstEntryFrom(float position) const
{
	// Splits the position into whole turns and a rest, and searches for the rest. With starts 50,
	// 200 and 350, entries of 100 and a length of 450, position 620 is turn 1 and rest 170; entry
	// 1 is the first to end beyond it, so the result is 1 * 3 + 1 = 4. Without looping, a position
	// past the end gives EntryCount().
	const int turn = IsLoopable() ? int(std::floor(position / m_Length)) : 0;
	const float rest = position - float(turn) * m_Length;
	const auto found = std::partition_point(m_Items.begin(), m_Items.end(), [&](const Shown& shown) { return shown.start + shown.length <= rest; });
	return turn * EntryCount() + int(found - m_Items.begin());
}

float ScrollItemController::LimitedPosition(float position) const
{
	if (m_Items.empty()) return 0;
	if (IsLoopable() && IsScrollable()) return position;
	// Leaves one gap after the last entry: a length of 450, a gap of 50 and a stretch of 400 let
	// the list move from 0 to 100.
	float first = 0, last = std::max(m_Length + m_Gap - m_Stretch, 0.f);
	if (_areLimitItemsCentered)
	{
		first = CentreOf(0) - m_Middle;
		last = CentreOf(EntryCount() - 1) - m_Middle;
	}
	return std::clamp(position, first, std::max(first, last));
}

void ScrollItemController::SetListPosition(float position)
{
	m_Position = position;
	if (m_Items.empty()) return;
	// Containers are placed first, so that observers told of a new selection find them where they
	// belong.
	PlaceContainers();
	FindSelectedComponent();
}

void ScrollItemController::PlaceContainers()
{
	const int count = int(m_Containers.size());
	int first = FirstEntryFrom(m_Position);
	// Near the end fewer entries follow than there are containers, so the window is moved back to
	// stay on real entries. This relies on there being no more containers than entries, which
	// MostSeenAtOnce ensures.
	if (!IsLoopable() || !IsScrollable()) first = std::clamp(first, 0, EntryCount() - count);
	// The remainder ties an entry to a container while it stays in sight. With four containers,
	// going from entries 2 to 5 on to 3 to 6 refills just container 2, which passes from entry 2
	// to entry 6.
	for (int entry = first; entry < first + count; ++entry)
		if (ItemContainer* container = m_Containers[Remainder(entry, count)]) PlaceContainer(*container, entry);
}

void ScrollItemController::PlaceContainer(ItemContainer& container, int entry)
{
	const Shown& shown = ItemAt(entry);
	if (container.m_Index != entry || container.ScrollDataItem() != shown.item)
	{
		container.m_Index = entry;
		container.Show(shown.item);
		auto& collider = container.Need<BoxCollider3D>();
		collider.SetSize({shown.size, Depth});
		collider.SetCentre({shown.centre, 0});
		ClipContainer(container);
	}
	if (!shown.item) return;
	const float along = m_Begin + CentreOf(entry) - m_Position;
	float across = 0;
	if (shown.item->Alignment != ScrollDataItemAlignment::Center)
	{
		// Places the centre so that an edge lies on the middle line, apart from the padding: a
		// width of 80 and a padding of 10 give 50, with the near edge at 10. The other alignment
		// mirrors it to -50.
		across = shown.item->AlignmentPadding + (_isVertical ? shown.size.x : shown.size.y) / 2;
		if (shown.item->Alignment == ScrollDataItemAlignment::RightOrTop) across = -across;
	}
	// The collider's centre is taken off because the middle of the measured area, not the object's
	// origin, has to land on this place.
	const glm::vec2 place = (_isVertical ? glm::vec2(across, -along) : glm::vec2(along, across)) - shown.centre;
	container.RemoveTappedFeedback(); // or what it has been moved by would be taken off its new place
	container.Owner().SetLocalPosition({place, 0});
}

void ScrollItemController::ClipContainer(const ItemContainer& container) const
{
	const glm::vec3 from = _beginClippingPoint->Position(), to = _endClippingPoint->Position();
	if (!_clipsItems || !container.Item()) return;
	if (_isVertical) Components::Clip(*container.Item(), true, from.y, to.y);
	else Components::Clip(*container.Item(), false, from.x, to.x);
}

void ScrollItemController::ClipAll()
{
	const glm::vec3 from = _beginClippingPoint->Position();
	// The cutting edges are world coordinates, so they must be set anew once the list itself has
	// moved. A changed stretch is covered by ArrangeAgain, which makes PlaceContainer clip again.
	if (std::exchange(m_ClippedFrom, from) == from) return;
	for (const ItemContainer* container : m_Containers) if (container) ClipContainer(*container);
}

// ---- the entry in the middle ----

void ScrollItemController::FindSelectedComponent()
{
	const float middle = m_Position + m_Middle;
	const auto distance = [&](int entry) { return std::abs(CentreOf(entry) - middle); };
	const int near = FirstEntryFrom(middle);
	int nearest = near;
	// The entry that ends beyond the middle needn't have the nearest centre. If it is 300 long and
	// ends 1 past the middle, its centre is 149 away, while a next one of 40 after a gap of 10 is
	// just 31 away.
	for (const int entry : {near - 1, near + 1}) if (distance(entry) < distance(nearest)) nearest = entry;
	if (!IsLoopable()) nearest = std::clamp(nearest, 0, EntryCount() - 1);

	// Data indexes are compared, not entry numbers, so the same entry on another turn is no new
	// selection. Both indexes are updated before observers are told, so they can read them at
	// once.
	const int before = CurrentDataItemIndex();
	m_SelectedEntry = nearest;
	if (CurrentDataItemIndex() == before) return;
	m_PreviouslySelected = before;
	NotifyObservers(ScrollItemNotifyState::ItemSelected);
	if (!SFXSelectionItems.empty()) Audio::AudioManager::Instance().PlayRandomSFX(SFXSelectionItems);
}

ScrollDataItem* ScrollItemController::GetSelectedComponent()
{
	InitializeIfAwake();
	return m_Items.empty() ? nullptr : ItemAt(m_SelectedEntry).item.Get();
}

int ScrollItemController::GetSelectedComponentIndex()
{
	InitializeIfAwake();
	return CurrentDataItemIndex();
}

float ScrollItemController::GetSelectedItemSpace() const { return m_Items.empty() ? 0 : 2 * ItemAt(m_SelectedEntry).length + m_Gap; }
int ScrollItemController::GetItemIndexByItemId(std::string_view itemId) const { return _scrollData ? std::max(_scrollData->GetIndex(itemId), 0) : 0; }

int ScrollItemController::GetItemIndexByScrollDataItem(const ScrollDataItem* item) const
{
	if (!_scrollData) return 0;
	const auto& all = _scrollData->ComponentList;
	const auto found = std::ranges::find(all, item, &Ref<ScrollDataItem>::Get);
	// Without the check for null, an empty place in the data would count as a match.
	return item && found != all.end() ? int(found - all.begin()) : 0;
}

int ScrollItemController::GetItemContainerIndex(int dataIndex) const
{
	// An index of -1 would be counted round to the last entry, so containers without an item are
	// ruled out first.
	const auto shows = [&](const ItemContainer* container) { return container && container->ScrollDataItem() && DataIndexOf(container->m_Index) == dataIndex; };
	const auto found = std::ranges::find_if(m_Containers, shows);
	return found == m_Containers.end() ? 0 : int(found - m_Containers.begin());
}

std::vector<ItemContainer*> ScrollItemController::Beyond(glm::vec3 place, float side) const
{
	std::vector<ItemContainer*> found;
	for (ItemContainer* container : m_Containers)
		if (container && container->ScrollDataItem() && (Along(container->Owner().Position()) - Along(place)) * side > 0) found.push_back(container);
	return found;
}

ItemContainer* ScrollItemController::NextTo(glm::vec3 place, std::string_view excludedId, float side) const
{
	std::vector<ItemContainer*> containers = Beyond(place, side);
	if (!excludedId.empty()) std::erase_if(containers, [&](const ItemContainer* container) { return container->ItemID == excludedId; });
	// Multiplying by side lets one search serve both directions: before a place, 100 and 250
	// become -100 and -250, and the smallest is the nearer one at 250.
	const auto nearest = std::ranges::min_element(containers, {}, [&](const ItemContainer* container) { return Along(container->Owner().Position()) * side; });
	return nearest == containers.end() ? nullptr : *nearest;
}

int ScrollItemController::EntryOf(int dataIndex) const
{
	// An entry that is left out gives the next one shown: with data indexes 0, 1, 3 and 4, asking
	// for 2 gives entry 2, which is data index 3. Past the end it is the last. Callers make sure
	// that there are entries, or the result would be -1.
	const auto found = std::find_if(m_Items.begin(), m_Items.end(), [&](const Shown& shown) { return shown.index >= dataIndex; });
	return std::min(int(found - m_Items.begin()), EntryCount() - 1);
}

int ScrollItemController::EntryFor(int index, bool isClosest, bool isAnotherTurn) const
{
	const int count = EntryCount();
	if (!IsLoopable()) return std::clamp(index, 0, count - 1);
	// Steps forward from the selected entry. With ten entries, 2 selected and 9 wanted, that is 7;
	// the closest way is 7 - 10 = -3, so the result is entry -1, the tenth on the turn before.
	int way = Remainder(index - m_SelectedEntry, count);
	if (isClosest && way > count / 2) way -= count;
	if (isAnotherTurn && way == 0) way = count;
	return m_SelectedEntry + way;
}

float ScrollItemController::PositionOf(int entry) const { return m_Items.empty() ? 0 : LimitedPosition(CentreOf(entry) - m_Middle); }

// ---- moving ----

void ScrollItemController::OnFrame()
{
	m_FormerBehaviours.clear();
	// Changes wait while the list moves, since new starts would shift the places it is moving
	// between.
	if (_scrollData && !IsScrolling() && !IsItemControllerMoved() && HaveEntriesChanged()) TakeUpChanges();
	if (m_Items.empty() || !m_Behaviour) return;
	if (MeasureStretch()) ArrangeAgain(); // the window has another shape, say
	m_Behaviour->Update(Time::Frame());
	ClipAll();
}

bool ScrollItemController::CanScrollToIndex(int index)
{
	InitializeIfAwake();
	return m_Behaviour && _scrollData && m_Items.size() > 1 && (IsLoopable() || (index >= 0 && index < int(_scrollData->ComponentList.size())));
}

void ScrollItemController::ScrollTo(float velocity, int index, bool scrollToClosest, bool ignoreCurrentIndex)
{
	if (!CanScrollToIndex(index)) return;
	const int count = int(_scrollData->ComponentList.size());
	// A looping list takes any index and wraps it over the data, so -1 means the last one; only
	// then is it turned into an entry number.
	m_Behaviour->ScrollTo(velocity, EntryOf(Remainder(index, count)), scrollToClosest, ignoreCurrentIndex);
}

void ScrollItemController::ScrollTo(float velocity, const std::string& name, bool scrollToClosest, bool ignoreCurrentIndex)
{
	InitializeIfAwake();
	const int index = _scrollData ? _scrollData->GetIndex(name) : -1;
	if (index < 0) return Log::Warning("Invalid index to scroll to", {}, this);
	ScrollTo(velocity, index, scrollToClosest, ignoreCurrentIndex);
}

// Entries that are left out are passed over.
void ScrollItemController::ScrollToNeighbour(int side)
{
	InitializeIfAwake();
	const int entry = m_SelectedEntry + side;
	if (!m_Items.empty() && (IsLoopable() || (entry >= 0 && entry < EntryCount()))) ScrollTo(_scrollVelocity, ItemAt(entry).index);
}

void ScrollItemController::ScrollToNearest() { ScrollTo(_scrollVelocity, GetSelectedComponentIndex()); }

void ScrollItemController::SnapToItem(int index)
{
	Initialize();
	if (!_scrollData || index < 0 || index >= int(_scrollData->ComponentList.size())) return;
	// Ends a scroll under way and empties the containers; Build then reads the entries anew and
	// places the list without a movement.
	ClearScrollController();
	Build(index);
}

void ScrollItemController::SnapToItem(const std::string& name)
{
	Initialize();
	const int index = _scrollData ? _scrollData->GetIndex(name) : -1;
	if (index < 0) return Log::Warning("SnapToItem: Invalid index to snap to, requested name was: " + name, {}, this);
	SnapToItem(index);
}

void ScrollItemController::ScrollLoop(float velocity, bool upward)
{
	InitializeIfAwake();
	if (m_Behaviour && IsLoopable()) m_Behaviour->ScrollLoop(velocity == 0 ? _scrollVelocity : velocity, upward);
}

void ScrollItemController::Scroll360Momentum()
{
	InitializeIfAwake();
	if (auto* momentum = dynamic_cast<Behaviours::MomentumScrollBehaviour*>(m_Behaviour.get())) momentum->Scroll360();
}

void ScrollItemController::StopScroll() { if (m_Behaviour) m_Behaviour->StopScroll(); }

void ScrollItemController::SetScrollVelocity(float velocity)
{
	_scrollVelocity = std::abs(velocity);
	// The behaviour has a velocity of its own, so a running one must be told as well.
	if (m_Behaviour) m_Behaviour->ScrollVelocity = _scrollVelocity;
}

// ---- fingers ----

const Camera& ScrollItemController::SeenBy() const { return AssignedCamera ? *AssignedCamera : *Cameras::CameraManager::Instance().GUICamera(); }
glm::vec3 ScrollItemController::PlaceOf(const TouchInput::TouchEvent& touch) const { return SeenBy().ScreenToWorld({touch.Position, 0}); }
// The camera's size is half the height it sees: a size of 5 with an aspect of 1.5 gives 15 by 10.
glm::vec2 ScrollItemController::SeenSize() const { return glm::vec2(SeenBy().Aspect(), 1) * SeenBy().orthographicSize * 2.f; }

void ScrollItemController::SetDetectButtonsInItemContainer(bool detects)
{
	_detectButtonsInItemContainer = detects;
	for (ItemContainer* container : m_Containers) if (container) container->TakeTouchSettings();
}

void ScrollItemController::SetTouchPriority(TouchInput::TouchPriority priority)
{
	_touchPriority = priority;
	for (ItemContainer* container : m_Containers) if (container) container->TakeTouchSettings();
}

bool ScrollItemController::OnTouchStart(ScrollTouchController& touch)
{
	// A list that fits its stretch refuses the touch, and observers hear nothing of it.
	if (!IsScrollable()) return false;
	m_Behaviour->Hold();
	NotifyObservers(&touch);
	return true;
}

void ScrollItemController::OnTouchMoved(ScrollTouchController& touch, glm::vec2 way)
{
	if (!IsItemControllerMoved()) for (ItemContainer* container : m_Containers) if (container) container->CancelTouches(); // a scroll is no tap
	const glm::vec3 scale = m_Holder->WorldScale();
	// Turns the finger's way into units of the holder, with the sign that lets entries follow the
	// finger: 30 to the left at scale 0.5 moves the position on by 60.
	m_Behaviour->Drag(_isVertical ? way.y / scale.y : -way.x / scale.x);
	NotifyObservers(&touch);
}

void ScrollItemController::OnMoveBegin()
{
	if (!_allowInputOnControllerMove) for (ItemContainer* container : m_Containers) if (container) container->CancelButtons();
}

void ScrollItemController::OnTouchEnd(ScrollTouchController& touch)
{
	// The behaviour learns whether the touch counted or failed, and lets go before observers are
	// told, so they see the list as released.
	if (m_Behaviour) m_Behaviour->Release(touch.TouchSubState() != ScrollTouchSubStates::TouchFail);
	NotifyObservers(&touch);
}

}
