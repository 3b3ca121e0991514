/*
 * Runs whole lists with simulated fingers and checks where entries stand, which of them are shown
 * and what a listener hears. Make builds a list, its data and its touch area while they are
 * inactive, then wakes them and lets two frames pass. After that a test presses, moves and
 * releases in the list's own units, one frame for each step, and compares heights or the text that
 * the listener has gathered. The expected heights follow from the layout: with a height of 100 and
 * a padding of 20, neighbours are 120 apart, and the first entry of a scrollable list stands at
 * 300 - 20 - 50 = 230.
 */
#include "TestRun.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.UI.Scrollers/Draggable/DraggableScrollItemController.h>
#include <Radaz.UI.Scrollers/ItemManager.h>
#include <engine/core/Class.h>
#include <engine/drawing/Drawing.h>

using namespace Radaz::UI::Scrollers;

namespace
{

struct ScrollListener : ItemManager
{
	std::string heard;

	// Hands out what was heard and empties it, so that the next check sees just what came after
	// this one. The selected entry is kept apart and stays.
	std::string Read() { return std::exchange(heard, {}); }
	void OnItemTouchTap(ItemContainer& container) override { heard += "tap " + container.ItemID + ", "; }
	void OnItemTouchCancel(ItemContainer&) override { heard += "no tap, "; }
	void OnItemTouchDrop(ItemContainer& container) override { heard += "dropped " + container.ItemID + ", "; }
	void OnScrollTouchEnd(ScrollTouchController&) override { heard += "scrolled, "; }
	void OnScrollTouchCancel(ScrollTouchController&) override { heard += "no scroll, "; }
	void OnScrollStarted(ScrollDataItem*) override { heard += "moves, "; }
	void OnScrollFinished() override { heard += "still, "; }
	void OnScrollSelectItem(ScrollDataItem* item) override { selected = item->ItemID(); }
	std::string selected;
};

// Writes a field by its name from text, by way of the class description, so that tests can set
// what has no setter. The class must have a field of that name, as the result of the search is
// used at once.
void Set(Component& component, std::string_view field, std::string_view value)
{
	const Class& type = Class::Of(component);
	const Class::Field* found = type.FindField(field);
	found->type->read(found->In(type.Self(component)), TextSource(value));
}

// A list from y 300 down to -300, its entries 100 high with gaps of 20, on a screen where a pixel is a unit.
struct SomeList : TestRun
{
	ScrollItemController* list = nullptr;
	ScrollData* data = nullptr;
	ScrollListener* listener = nullptr;

	template <class List = ScrollItemController, class Item = ScrollDataItem>
	void Make(int count, std::initializer_list<std::pair<const char*, const char*>> fields = {})
	{
		Drawing::SetScreenSize(768, 1024);
		Radaz::Cameras::CameraManager::Init();
		SceneObject* root = SceneObject::New("List");
		root->SetLayer(Layers::Number("GUI"));
		// Kept inactive until the data, both ends and all fields are in place, so that the list
		// doesn't start half furnished.
		root->SetActive(false);
		const auto below = [&](const char* name, glm::vec3 place)
		{
			SceneObject* object = SceneObject::New(name, root);
			object->SetLocalPosition(place);
			return object;
		};
		SceneObject* const entries = below("Data", {});
		data = entries->Add<ScrollData>();
		for (int i = 0; i < count; ++i)
		{
			// Four digits keep the order of names the same as the order of numbers, which matters
			// where the data is sorted by name.
			SceneObject* object = SceneObject::New(fmt::format("Entry{:04}", i), &data->Owner());
			SceneObject* shown = SceneObject::New("Shown", object);
			shown->Add<BoxCollider3D>()->SetSize({400, 100, 1});
			auto* item = object->Add<Item>();
			item->ToBeDisplayed = shown;
			item->SetItemID(std::to_string(i));
		}
		list = root->Add<List>();
		list->InitialScrollData = data;
		SceneObject* const begin = below("Begin", {0, 300, 0});
		SceneObject* const end = below("End", {0, -300, 0});
		// References can't be given as text like the other fields, so the object is put straight
		// into the field's memory; the field must really be a Ref<SceneObject>.
		const auto refer = [&](const char* field, SceneObject* object)
		{
			const Class& type = Class::Of(*list);
			*static_cast<Ref<SceneObject>*>(type.FindField(field)->In(type.Self(*list))) = object;
		};
		refer("_beginClippingPoint", begin);
		refer("_endClippingPoint", end);
		Set(*list, "_isVertical", "true");
		Set(*list, "_fixedPadding", "20");
		// These come after the defaults above, so a test may replace the padding or the direction
		// too.
		for (const auto& [field, value] : fields) Set(*list, field, value);

		SceneObject* area = below("Area", {0, 0, -10});
		area->Add<BoxCollider3D>()->SetSize({500, 600, 1});
		auto* touch = area->Add<ScrollTouchController>();
		const Class& type = Class::Of(*touch);
		*static_cast<Ref<ScrollItemController>*>(type.FindField("ScrollItemController")->In(type.Self(*touch))) = list;

		listener = SceneObject::New("Listener")->Add<ScrollListener>();
		list->RegisterObserver(*listener);
		root->SetActive(true);
		Frames(2);
	}

	// The list's middle is the middle of a screen of 768 x 1024, so (0, 0) becomes pixel (384,
	// 512).
	static glm::vec2 Pixel(glm::vec2 place) { return place + glm::vec2(384, 512); }
	void Press(glm::vec2 place) { Touches::Press(0, Pixel(place)); Frame(); }
	void Move(glm::vec2 place) { Touches::Move(0, Pixel(place)); Frame(); }
	void Release() { Touches::Release(0); Frame(); }

	// The entry is counted by its place in the data, not by its ID. The value for a hidden one is
	// so large that it can't be taken for a place in the list.
	float HeightOf(int entry) const // of what is shown for it; far away when it isn't
	{
		const SceneObject& shown = *data->ComponentList[entry]->ToBeDisplayed;
		return shown.IsActiveInHierarchy() ? shown.Position().y : 1e9f;
	}
};

}

TEST_CASE_FIXTURE(SomeList, "a list follows the finger exactly, and shows a thousand entries in the few places that can be seen")
{
	Make(1000);
	// 600 / 120 gives five places, and a sixth serves an entry that is partly in view while the
	// list moves.
	CHECK(list->ItemContainers().size() == 6);
	CHECK(HeightOf(0) == 230);
	CHECK(HeightOf(900) == 1e9f);
	Press({0, 0});
	Move({0, 20}); // from here on it is a scroll
	// The way is counted from where the finger came down, so the first 20 are not lost: entry 1
	// goes from 110 to 257.
	Move({3, 147});
	CHECK(std::abs(HeightOf(1) - (110 + 147)) < 0.01f);
	Move({3, 20});
	CHECK(std::abs(HeightOf(1) - 130) < 0.01f);
	Release();
	listener->Read();
	// The list still stands 20 higher than at first, so entry 2 has its middle at 10 and lies
	// under this finger.
	Press({0, 0});
	Release();
	CHECK(listener->Read() == "tap 2, ");
	list->SnapToItem(900);
	CHECK(std::abs(HeightOf(900) - 230) < 0.1f);
	CHECK(list->ItemContainers().size() == 6);
	list->SnapToItem(999);
	// The last entry can't go up to 230, because the list ends with it: -300 + 20 + 50 = -230.
	CHECK(std::abs(HeightOf(999) + 230) < 0.1f);
}

TEST_CASE_FIXTURE(SomeList, "entries join and leave a list while it is shown, and what is seen stays in its place")
{
	Make(3);
	const auto join = [&](const char* id, const ScrollDataItem* next)
	{
		SceneObject* object = SceneObject::New("Late", &data->Owner());
		auto& item = *object->Add<ScrollDataItem>();
		item.ToBeDisplayed = SceneObject::New("Shown", object);
		item.ToBeDisplayed->Add<BoxCollider3D>()->SetSize({400, 100, 1});
		item.SetItemID(id);
		data->InsertBefore(&item, next);
		Frames(2);
	};
	// Eight entries need 8 * 120 + 20 = 980 units, more than the 600 there are, so the list can be
	// scrolled from now on.
	for (const char* id : {"3", "4", "5", "6", "7"}) join(id, nullptr);
	CHECK(list->IsScrollable());
	CHECK(HeightOf(7) == 1e9f);
	list->SnapToItem(2);
	Frames(2);
	const float height = HeightOf(2);
	join("first", data->ComponentList[0]);
	// The new entry at the front moves the numbers up by one, so what was number 2 is now number 3
	// and must not have moved on the screen.
	CHECK(std::abs(HeightOf(3) - height) < 0.1f);
	Destroy(&data->ComponentList[4]->Owner());
	Frames(2);
	CHECK(std::abs(HeightOf(3) - height) < 0.1f);
	// The destroyed entry 4 still has its number but takes no room any more, so number 5 stands
	// one step below number 3 and not two.
	CHECK(std::abs(HeightOf(5) - (height - 120)) < 0.1f);

	auto& stranger = *SceneObject::New("Stranger")->Add<ScrollDataItem>();
	stranger.SetItemID("stranger");
	const auto entries = data->ComponentList;
	// An entry that isn't in this data can't be a neighbour. The call has to fail before it
	// changes anything, which the next check compares.
	CHECK_THROWS(data->InsertBefore(entries[1], &stranger));
	CHECK(data->ComponentList == entries);
	data->InsertBefore(entries[1], entries[3]);
	// Taking the entry out of place 1 moves the ones behind it forward, so before the former
	// number 3 means place 2.
	CHECK(data->GetIndex(entries[1]->ItemID()) == 2);
	entries[3]->Owner().SetName("apple"); // the others are called Entry or Late
	// Sorts by name without regard to capitals; otherwise "apple" would come after "Entry".
	data->Initialization(true);
	CHECK(data->ComponentList[0] == entries[3]);
}

TEST_CASE_FIXTURE(SomeList, "a touch that became a scroll is no tap, and a flung list flies on and comes to rest softly at its end")
{
	Make(12, {{"_scrollBehaviourType", "Momentum"}});
	Press({0, 230});
	Release();
	CHECK(listener->Read() == "tap 0, ");
	Press({0, -100});
	// Eight quick steps of 20, so the finger is still moving when it is lifted and the list flies
	// on.
	for (int y = -80; y <= 60; y += 20) Move({0, float(y)});
	const float before = HeightOf(3);
	CHECK(listener->Read() == "no tap, ");
	Release();
	CHECK(listener->Read() == "scrolled, ");
	Frames(5);
	CHECK(HeightOf(3) > before + 50);
	Press({0, 0}); // what stops it opens nothing
	Release();
	CHECK(listener->Read().find("tap") == std::string::npos);

	list->SnapToItem(0);
	Press({0, 0});
	Move({0, -20});
	Move({0, -220}); // beyond its beginning it doesn't go
	CHECK(HeightOf(0) == 230);
	// The 200 that the finger went too far are not saved up: 30 back moves the list by 30 at once,
	// from 230 to 260.
	Move({0, -190}); // but back at once
	CHECK(HeightOf(0) == 260);
	Release();
	Seconds(2);
	CHECK_FALSE(list->IsScrolling());
}

TEST_CASE_FIXTURE(SomeList, "who catches a flung list may press a button in it where the list says so, but none that he pulls away")
{
	for (const bool ignoresTaps : {false, true})
	{
		CAPTURE(ignoresTaps);
		Make(12, {{"_scrollBehaviourType", "Momentum"}, {"_detectButtonsInItemContainer", "true"}, {"_allowInputOnControllerMove", "true"},
			{"_ignoreTapOnScrollingMomentum", ignoresTaps ? "true" : "false"}});
		int fired = 0;
		for (ScrollDataItem* item : data->ComponentList)
			item->ToBeDisplayed->Add<Radaz::UI::Components::UIButton>()->ButtonFiredResponse.Add(item, [&] { ++fired; });
		// The buttons were added after the list had been set up, so it is reset to take them in.
		list->ResetScrollController();
		Frames(2);
		// Tells how often a button fired during one press and release, and sets the count back for
		// the next call. A pull above zero moves the finger in between.
		const auto tap = [&](float pull = 0)
		{
			Press({0, 0});
			Frame();
			if (pull > 0) Move({0, pull});
			Release();
			return std::exchange(fired, 0);
		};
		const auto fling = [&]
		{
			// Sets the speed directly, so that both rounds begin with the same fling whatever a
			// finger would have given.
			dynamic_cast<Behaviours::MomentumScrollBehaviour&>(*list->CurrentScrollBehaviour()).ScrollAtMomemtumVelocity(1000);
			Frames(3);
		};
		CHECK(tap() == 1);
		const float before = HeightOf(3);
		fling();
		CHECK(HeightOf(3) > before);
		CHECK(tap() == (ignoresTaps ? 0 : 1));
		fling();
		CHECK(tap(20) == 0);
		// Brings the list to rest, so that this tap must work in both rounds, whether taps on a
		// moving list are ignored or not.
		list->StopScroll();
		CHECK(tap() == 1);

		Set(*list, "_allowInputOnControllerMove", "false");
		Press({0, 0});
		fling(); // it moves off under the finger
		Release();
		CHECK(fired == 0);
		// The fixture lives through both rounds, so the first list and its entries have to go
		// before Make builds the next.
		DestroyNow(&list->Owner());
	}
}

TEST_CASE_FIXTURE(SomeList, "a game moves a list in its own way, changes it while it is seen, and asks what lies next to a place")
{
	struct Jumps : Behaviours::ScrollBehaviour // back to the beginning
	{
		using ScrollBehaviour::ScrollBehaviour;
		void OnReleased(float) override { m_Controller.SetListPosition(0); }
	};
	Make(12);
	list->SetCurrentScrollBehaviour(std::make_unique<Jumps>(*list));
	Press({0, 0});
	Move({0, 20});
	Move({0, 200});
	// Entry 0 would be at 230 + 200 = 430. If it is hidden there, HeightOf gives 1e9, which passes
	// as well.
	CHECK(HeightOf(0) > 400);
	Release();
	CHECK(HeightOf(0) == 230);

	// The middles of the entries count: 110 is the nearest above 0 and -10 the nearest below.
	// Naming "1" in the next call goes on from there to the one before it.
	CHECK(list->GetItemContainerBefore({0, 0, 0})->ItemID == "1");
	CHECK(list->GetItemContainerBefore({0, 0, 0}, "1")->ItemID == "0");
	CHECK(list->GetItemContainerAfter({0, 0, 0})->ItemID == "2");
	CHECK_FALSE(list->GetItemContainerBefore({0, 290, 0}));
	CHECK(list->GetItemContainersBefore({0, 0, 0}).size() == 2);
	// Entry 4 stands at -250 and so comes before this place. Entry 5 at -370 is out of sight but
	// already has its container.
	CHECK(list->GetItemContainersAfter({0, -260, 0}).front()->ItemID == "5");
	list->SnapToItem(6);
	// Containers are used again as the list moves, so a container's index has to be looked up and
	// is not the entry's number.
	CHECK(list->ItemContainers()[list->GetItemContainerIndex(8)]->ItemID == "8");
	CHECK(list->GetItemIndexByScrollDataItem(data->ComponentList[8]) == 8);
	list->SnapToItem(0);
	list->SetFixedPadding(50);
	// Entry 0 now stands at 300 - 50 - 50 = 200, and the next one 150 lower.
	CHECK(HeightOf(1) == 50);

	auto* ball = data->ComponentList[0]->Owner().Add<SphereCollider3D>();
	ball->SetRadius(20);
	data->ComponentList[0]->ItemCollider = ball; // instead of the box, which is larger
	// A height of 0 leaves the size along the list to the entry's own collider: 300 - 50 - 20 =
	// 230 with the ball's radius, where the box would give 200.
	list->SetFixedColliderSize({400, 0});
	CHECK(std::abs(HeightOf(0) - 230) < 0.1f);
}

TEST_CASE_FIXTURE(SomeList, "a list that goes round takes the short way, also over its end")
{
	Make(8, {{"_isLoopable", "true"}, {"_firstItemAtBegin", "false"}, {"_snapItems", "true"}});
	CHECK(HeightOf(0) == 0);
	CHECK(HeightOf(7) == 120);
	// A round is 8 * 120 = 960 long. Entry 6 is 720 away forwards but 240 backwards, so entry 0
	// has to sink.
	list->ScrollTo(2000, 6);
	Frames(3);
	CHECK(HeightOf(0) < 0);
	Seconds(1);
	CHECK(std::abs(HeightOf(6)) < 0.1f);
	CHECK(listener->selected == "6");
	const auto& motion = *list->CurrentScrollBehaviour();
	CHECK(motion.ScrollToIndex() == 6);
	CHECK(motion.CurrentVelocity() == 0);
	// Entry 7 is left out from here on, so 0 follows 6 and 6 comes before 0.
	data->ComponentList[7]->ShowInTray = false;
	Frames(2);
	list->ScrollToNext();
	Seconds(1);
	CHECK(listener->selected == "0");
	list->ScrollToPrevious();
	Seconds(1);
	CHECK(listener->selected == "6");
	list->ScrollLoop(500, true);
	Seconds(3);
	CHECK(motion.IsScrollLooping());
	CHECK(motion.CurrentVelocity() == 500);
	list->StopScroll();
	CHECK_FALSE(motion.IsScrollLooping());
	CHECK(listener->Read().find("still") != std::string::npos);
}

TEST_CASE_FIXTURE(SomeList, "a pager turns one page at a swipe or a long pull, and goes back after a short one")
{
	// 580 and a padding of 20 make one page as long as the list, 600 units.
	Make(5, {{"_scrollBehaviourType", "Oneslide"}, {"_fixedColliderSize", "400 580"}, {"_areLimitItemsCentered", "true"}});
	// Pulls from the middle and returns the page on which the list settles. The first small move
	// turns the touch into a scroll; many steps are followed by a pause, so that the release isn't
	// a swipe, while few steps end in full motion.
	const auto pull = [&](float way, int steps)
	{
		Press({0, 0});
		Move({0, 12 * (way < 0 ? -1.f : 1.f)});
		for (int i = 1; i <= steps; ++i) Move({0, way * float(i) / float(steps)});
		if (steps > 10) Seconds(0.2);
		Release();
		Seconds(1.5);
		return list->CurrentDataItemIndex();
	};
	CHECK(pull(100, 20) == 0);
	CHECK(pull(320, 20) == 1);
	// The way is not much longer than the 100 that went back above, so it is the speed that turns
	// the page.
	CHECK(pull(120, 4) == 2);
	listener->Read();
	CHECK(pull(-120, 4) == 1);
	CHECK(listener->Read() == "no tap, moves, scrolled, still, ");
	CHECK(HeightOf(1) == 0);
}

TEST_CASE_FIXTURE(SomeList, "short and empty lists stand still, and entries may go while they are pressed")
{
	Make(3);
	CHECK_FALSE(list->IsScrollable());
	// Three entries leave 300 units free, which makes four gaps of 75 and heights of 175, 0 and
	// -175.
	CHECK(HeightOf(1) == 0); // evenly spread

	list->MoveThreshold = 0.1f;
	for (const int height : {1366, 1024})
	{
		Drawing::SetScreenSize(768, height);
		// Pixel adds 512, half of 1024, so a taller screen needs the rest: 512 + 171 = 683 is the
		// middle of 1366.
		const float middle = float(height - 1024) / 2;
		Press({-100, middle});
		Move({130, middle}); // three tenths of the width, and none of the height
		Release();
		CHECK(listener->Read() == "no tap, ");
	}

	Set(*data->ComponentList[1], "_enableItemTappedFeedback", "true");
	Set(*data->ComponentList[1], "_feedbackPositionOffset", "0 5 0");
	list->ResetScrollController();
	Press({0, 0});
	CHECK(HeightOf(1) == 5);
	// The new layout comes while the entry is pushed up by 5. That offset must neither stay nor be
	// taken away twice, so the entry ends at 0.
	list->SetFixedPadding(30); // it is laid out anew meanwhile
	Release();
	CHECK(HeightOf(1) == 0);

	Press({0, 0});
	const Ref<SceneObject> shown = data->ComponentList[1]->ToBeDisplayed;
	DestroyNow(&data->ComponentList[1]->Owner());
	data->Initialization(true);
	list->ResetScrollController();
	Frame();
	Release();
	// The former third entry is now number 1. Two entries leave 400 units in three gaps of
	// 133.333, so it stands at -300 + 133.333 + 50.
	CHECK(std::abs(HeightOf(1) + 116.667f) < 0.1f);
	CHECK_FALSE(shown);
	data->ComponentList.clear();
	list->ResetScrollController();
	Press({0, 0});
	Move({0, 200});
	Release();
	CHECK(list->GetSelectedComponent() == nullptr);
}

TEST_CASE_FIXTURE(SomeList, "an entry is pulled out across the list, and vanishes when it goes meanwhile")
{
	using namespace Draggable;
	Make<DraggableScrollItemController, DraggableScrollDataItem>(8);
	// Looked up anew at each call, as a reset may change the containers.
	const auto dragged = [&] { return dynamic_cast<DraggableItemContainer&>(*list->ItemContainers()[1]).DraggedItem(); };
	Press({0, 110});
	Move({25, 110});
	CHECK_FALSE(dragged());
	Move({40, 110});
	Move({300, 0});
	REQUIRE(dragged());
	// The entry was taken at its middle, (0, 110), so its middle is now where the finger is.
	CHECK(dragged()->Position().x == 300);
	CHECK(dragged()->Position().y == 0);
	CHECK(HeightOf(1) == 110); // the list stays as it was
	Release();
	CHECK(listener->Read() == "dropped 1, ");

	Press({0, 110});
	Move({40, 110});
	const Ref<SceneObject> held = dragged();
	REQUIRE(held);
	// The entry goes while its copy hangs on the finger. The copy must go with it, and the moves
	// after that must find nothing to pull.
	DestroyNow(&data->ComponentList[1]->Owner());
	data->Initialization(true);
	list->ResetScrollController();
	Frame();
	CHECK_FALSE(held);
	Move({50, 110});
	Release();

	listener->Read();
	auto& container = dynamic_cast<DraggableItemContainer&>(*list->ItemContainers()[1]);
	int taken = 0;
	// Takes the copy out of the container as soon as it is made. The further moves must not make
	// another, but the drop is still told.
	container.ContainerCloned.Add(listener, [&](SceneObject&) { taken += container.TakeDraggedItem() != nullptr; });
	Press({0, 110});
	for (const float x : {40.f, 60.f, 80.f}) Move({x, 110});
	Release();
	CHECK(taken == 1);
	CHECK(listener->Read().starts_with("dropped "));
}

TEST_CASE_FIXTURE(SomeList, "what has been pulled out and kept lies on its board until that is cleared")
{
	using namespace Draggable;
	Make<DraggableScrollItemController, DraggableScrollDataItem>(8);
	auto& tray = dynamic_cast<DraggableScrollItemController&>(*list);
	auto* board = SceneObject::New("Board")->Add<DraggableItemContainerManager>();
	tray.ItemContainersManager = board;
	const auto pullOut = [&](bool isKept)
	{
		tray.AutoDestroyDraggableItemContainer = !isKept;
		Press({0, 110});
		Move({40, 110});
		Move({300, 0});
		Release();
		// One more frame, so that a copy which isn't kept has gone before the board is counted.
		Frame();
		return int(board->CurrentDraggableItemContainers().size());
	};
	CHECK(pullOut(false) == 0);
	CHECK(pullOut(true) == 1);
	CHECK(pullOut(true) == 2);
	const Ref<SceneObject> first = board->CurrentDraggableItemContainers()[0], second = board->CurrentDraggableItemContainers()[1];
	CHECK(first->Position() == glm::vec3(300, 0, -20));
	// The list isn't one of the board's pieces, so this must leave it alone; the last check of
	// this test makes sure of that.
	board->DestroyDraggableItemContainer(&list->Owner()); // none of them
	board->DestroyDraggableItemContainer(first);
	Frame();
	CHECK_FALSE(first);
	CHECK(board->IsManaged(second));
	// Null stands for all that the board still holds.
	board->DestroyDraggableItemContainer(nullptr);
	Frame();
	CHECK_FALSE(second);
	CHECK(list->IsActiveAndEnabled());
}
