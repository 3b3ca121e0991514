/*
 * Builds small scenes from registered functions, loads and unloads them by name, and reads the
 * string logs that their components write. The logs show in which order waking, starting, frames
 * and waiting routines come. Unloading takes effect at the end of the frame, so the tests look at
 * a Ref after run.Frame(), when it has become empty if its object went.
 */
#include "TestRun.h"
#include <engine/core/Class.h>

namespace
{

struct Opened : Component
{
	std::string log;
	void OnWake() override { log += "wake "; }
	void OnStart() override { log += "start "; }
	void OnFrame() override { log += "frame "; }
};

struct RoomView : Component
{
	std::string log;

	Routine Open()
	{
		log += "load ";
		co_await Scenes::LoadLater("Next", Scenes::Mode::Additive);
		log += "loaded ";
	}

	// Unloads its own scene and then goes on writing to its components.
	void Close()
	{
		Scenes::Unload(Owner().Scene(), Callback<>(this, [this] { log += "never, its owner has gone"; }));
		log += "closed ";
	}

	void CloseAndGoOn()
	{
		// Close only asks for the unloading. If the scene went at once, the lines after it would
		// write to a component that no longer exists.
		Close();
		Scenes::Load("Next", Scenes::Mode::Additive);
		// Load has run OnWake when it returns, but not yet OnStart, so just "wake " is copied
		// here.
		log += Scenes::FindOne<Opened>()->log;
	}
};

}

TEST_CASE("A later load lands in another frame, and its objects are up before the waiting routine goes on")
{
	TestRun run;
	Scenes::Register("Next", [] { SceneObject::New("opened")->Add<Opened>(); });
	auto* view = SceneObject::New("view")->Add<RoomView>();
	view->StartRoutine(view->Open());
	CHECK(Scenes::FindOne<Opened>() == nullptr);
	run.Frame();
	REQUIRE(Scenes::FindOne<Opened>());
	CHECK(Scenes::FindOne<Opened>()->log == "wake start frame ");
	CHECK(view->log == "load loaded ");
}

TEST_CASE("Of two scenes with one name the right one is unloaded, at the end of the frame")
{
	TestRun run;
	Scenes::Register("Room", [] { SceneObject::New("view")->Add<RoomView>(); });
	// Both loads are additive, or the second would replace the first and there would be no pair to
	// tell apart.
	const Ref<Scene> first = Scenes::Load("Room", Scenes::Mode::Additive), second = Scenes::Load("Room", Scenes::Mode::Additive);
	const Ref<RoomView> view = second->Roots()[0]->Get<RoomView>();
	view->Close();
	CHECK(view->log == "closed ");
	run.Frame();
	CHECK(first);
	CHECK_FALSE(second);
	CHECK_FALSE(view);
	CHECK(Scenes::Find("Room") == first);
}

TEST_CASE("A view closes itself and opens the next one inside one call; a broken one replaces nothing")
{
	TestRun run;
	Scenes::Register("Next", [] { SceneObject::New("opened")->Add<Opened>(); });
	Scenes::Register("Room", [] { SceneObject::New("view")->Add<RoomView>(); });
	Scenes::Register("Broken", [] { throw std::runtime_error("no such thing"); });
	const Ref<RoomView> view = Scenes::Load("Room")->Roots()[0]->Get<RoomView>();
	// The load fails while it builds its objects. The frame after it matters, since a scene
	// wrongly marked for unloading would vanish only there.
	CHECK_THROWS(Scenes::Load("Broken"));
	run.Frame();
	REQUIRE(view);
	view->CloseAndGoOn();
	CHECK(view->log == "closed wake ");
	run.Frame();
	CHECK_FALSE(view);
	CHECK(Scenes::FindOne<Opened>()->log == "wake start frame ");
}

TEST_CASE("What is kept survives a scene loaded alone")
{
	TestRun run;
	Scenes::Register("Room", [] {});
	const Ref<SceneObject> kept = SceneObject::New("kept"), lost = SceneObject::New("lost");
	Scenes::KeepAcrossLoads(*kept);
	Scenes::Load("Room");
	// New objects belong to the loaded scene at once, before a frame has run.
	CHECK(SceneObject::New("new")->Scene()->Name() == "Room");
	run.Frame();
	CHECK(kept);
	CHECK_FALSE(lost);
	CHECK(Scenes::FindObject("kept") == kept);
	CHECK_THROWS_WITH(Scenes::Load("Nowhere"), "there is no scene Nowhere");
}
