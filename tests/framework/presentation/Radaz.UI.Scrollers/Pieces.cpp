/*
 * Checks how a piece answers to fingers: how it is dragged, turned and stretched, which piece gets
 * a finger, and what its owner and observers hear. A test presses or moves fingers through
 * Touches, runs a frame so that the piece takes them in, and then reads position, angle and scale.
 * The fixture makes pixels and world units the same, so places of fingers and pieces can be
 * compared directly.
 */
#include "TestRun.h"
#include <Radaz.TouchInput/TouchManager.h>
#include <Radaz.UI.Scrollers/Draggable/DroppedItem.h>
#include <engine/drawing/Drawing.h>
#include <engine/physics2d/Colliders2D.h>
#include <engine/physics3d/Colliders3D.h>

using namespace Radaz::UI::Scrollers::Draggable;

namespace
{

// A screen of 200 x 200 pixels and as many units, with a piece at (100, 100).
struct SomePiece : TestRun
{
	Camera* camera = nullptr;
	TransformableController* piece = nullptr;

	SomePiece()
	{
		Drawing::SetScreenSize(200, 200);
		camera = SceneObject::New("Camera")->Add<Camera>();
		camera->isOrthographic = true;
		// This is half the height of the view, so 200 units fill 200 pixels; with the camera at
		// (100, 100), pixel (0, 0) is the world's origin.
		camera->orthographicSize = 100;
		camera->Owner().SetPosition({100, 100, -100});
		piece = New({100, 100, 0});
		Frame();
	}

	TransformableController* New(glm::vec3 place)
	{
		SceneObject* object = SceneObject::New("Piece");
		object->SetPosition(place);
		object->Add<BoxCollider3D>()->SetSize({40, 40, 1});
		auto* made = object->Add<TransformableController>();
		made->Camera = camera;
		return made;
	}

	bool IsAt(glm::vec2 place) { return glm::distance(glm::vec2(piece->Owner().Position()), place) < 0.01f; }
	float Turn() { return piece->Owner().LocalAngles().z; }
};

}

TEST_CASE_FIXTURE(SomePiece, "a piece goes with the first finger, while a second one turns and stretches it")
{
	Touches::Press(2, {5, 50}); // a thumb that holds the tablet
	Seconds(1);
	Touches::Press(0, {110, 100});
	Frame();
	Touches::Move(0, {120, 100});
	Frame();
	CHECK(IsAt({110, 100}));
	CHECK_FALSE(piece->IsUsingTwoFingers());

	// After its move the piece reaches from x 90 to 130, so this finger lands outside it and still
	// counts as the second.
	Touches::Press(1, {140, 100}); // beside it
	Frame();
	// The fingers were 20 apart along x and are now 30 apart along y: 30 / 20 is the ratio of 1.5,
	// and the line between them has turned by 90 degrees.
	Touches::Move(1, {120, 130});
	Frame();
	CHECK(std::abs(piece->CurrentScaleRatio() - 1.5f) < 0.01f);
	CHECK(std::abs(Turn() - 90) < 0.1f);
	CHECK(IsAt({110, 100}));
	// At 90 apart the ratio would be 4.5, but it ends at 2.
	Touches::Move(1, {120, 190}); // further than it may grow
	Frame();
	CHECK(piece->CurrentScaleRatio() == 2);
	CHECK(IsAt({110, 100}));

	Touches::Release(1);
	Frame();
	Touches::Move(0, {130, 100});
	Frame();
	CHECK(IsAt({120, 100}));
	Touches::Release(0);
	Frame();
	CHECK(glm::distance(glm::vec2(piece->CurrentTouchedPosition()), {130, 100}) < 0.01f);
}

TEST_CASE_FIXTURE(SomePiece, "one piece at a time is held, also after the held one has gone")
{
	TransformableController* other = New({40, 40, 0});
	Frame();
	Touches::Press(0, {100, 100});
	Frame();
	// This finger lies on the other piece, yet it goes to the held one as its second.
	Touches::Press(1, {40, 40});
	Frame();
	CHECK(piece->IsUsingTwoFingers());
	CHECK_FALSE(other->IsHeld());
	// The piece goes while two fingers are on it. Its hold has to end with it, or the other piece
	// could not be taken below.
	Destroy(&piece->Owner());
	Touches::ReleaseAll();
	Frames(2);
	Touches::Press(0, {40, 40});
	Frame();
	CHECK(other->IsHeld());
}

TEST_CASE_FIXTURE(SomePiece, "who owns a piece may refuse a finger, and says how large it is at first")
{
	struct Strict : Component, Radaz::TouchInput::ITouchable
	{
		bool OnTouchBegan(const Radaz::TouchInput::TouchEvent&) override { return isWilling; }
		void OnTouchMoved(const Radaz::TouchInput::TouchEvent&) override {}
		void OnTouchEnded(const Radaz::TouchInput::TouchEvent&) override { ++ended; }
		bool isWilling = false;
		int ended = 0;
	};
	auto* owner = SceneObject::New("Owner")->Add<Strict>();
	piece->DraggableObject = owner;
	piece->Type = TransformType::None; // its owner hears of it all the same
	for (const bool isWilling : {false, true})
	{
		owner->isWilling = isWilling;
		Touches::Press(0, {100, 100});
		Frame();
		CHECK(piece->IsHeld() == isWilling);
		Touches::Release(0);
		Frames(2);
		// The count runs over both rounds: 0 after the refusal, since a refused finger has no end
		// to report, and 1 after the accepted one.
		CHECK(owner->ended == isWilling);
	}
	SceneObject* board = SceneObject::New("Board");
	board->SetLocalScale(4);
	piece->Owner().SetParent(board, Keep::World);
	piece->UseLossyScale = true;
	piece->IsZScaleEnabled = false;
	piece->StartingLocalScale = {2, 2, 4};
	piece->SetTransformableScale(2);
	// The board's scale of 4 is divided out: x and y are 2 * 2 / 4 = 1, while z goes without the
	// factor 2 and is 4 / 4 = 1.
	CHECK(piece->Owner().LocalScale() == glm::vec3(1, 1, 1));
}

TEST_CASE_FIXTURE(SomePiece, "a dropped piece has a collider as large as its template's, and tells when it is turned about the first finger")
{
	AddFile("templates/Puzzle/Star.xml", "<template><object name='Star' scale='2'><BoxCollider2D m_Size='30 20'/></object></template>");
	Radaz::UI::Scrollers::ScrollItemAssetManager::Instance().PrefabPath = "Prefabs/Puzzle";
	auto* item = SceneObject::New("Item")->Add<DroppedItem>();
	item->Add<TransformableController>()->Camera = camera;
	Frame();
	REQUIRE(item->LoadDropItem("Star"));
	// 30 x 20 in the template, times its scale of 2.
	CHECK(item->Owner().Get<BoxCollider2D>()->Size() == glm::vec2(60, 40));
	CHECK(Radaz::TouchInput::TouchManager::Instance().HandlerOf(item->Owner())->Priority() == item->TouchPriority);

	struct Watcher : Object, Radaz::Patterns::Observer::IObserver
	{
		void OnNotify(Radaz::Patterns::Observer::ISubject&, const std::any&) override { ++told; }
		int told = 0;
	} watcher;
	piece->RegisterObserver(watcher);
	Touches::Press(0, {100, 100}); // its middle
	Touches::Press(1, {150, 100});
	Frame();
	// Presses may have been told as well, so the count starts anew for the one move.
	watcher.told = 0;
	Touches::Move(1, {100, 150});
	Frame();
	CHECK(Turn() == doctest::Approx(90));
	CHECK(watcher.told == 1);
}
