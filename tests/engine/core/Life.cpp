/*
 * Records the calls that components get from waking to destruction and compares them with exact
 * lists. Noter writes each hook into the shared s_Calls, and NewCalls hands them out and empties
 * the list, so each check sees what happened since the one before. Tests clear the list where
 * earlier calls would be in the way. The length of a frame matters: 0.02 seconds bring a physics
 * step, 0.001 alone doesn't.
 */
#include "TestRun.h"
#include <engine/core/Class.h>
#include <engine/core/FrameLoop.h>

namespace
{

std::vector<std::string> s_Calls;

void Note(const Component& self, const char* what) { s_Calls.push_back(self.Name() + " " + what); }

std::vector<std::string> NewCalls() { return std::exchange(s_Calls, {}); }

using List = std::vector<std::string>;

class Noter : public Component
{
public:
	std::function<void()> whenWoken, whenDestroyed;

protected:
	void OnWake() override { Note(*this, "wake"); if (whenWoken) whenWoken(); }
	void OnEnable() override { Note(*this, "enable"); }
	void OnStart() override { Note(*this, "start"); }
	void OnFrame() override { Note(*this, "frame"); }
	void OnLateFrame() override { Note(*this, "late"); }
	void OnPhysicsStep() override { Note(*this, "physics"); }
	void OnDisable() override { Note(*this, "disable"); }
	// Noted before the function runs, so the call is on record even if that function throws.
	void OnDestroy() override { Note(*this, "destroy"); if (whenDestroyed) whenDestroyed(); }
	FIELDS()
};
REGISTER(Noter)

// Hides its own object as it wakes.
class Shy : public Noter
{
protected:
	// Wakes first and hides afterwards, so it is noted as woken but must not be enabled.
	void OnWake() override { Noter::OnWake(); Owner().SetActive(false); }
	FIELDS()
};
REGISTER(Shy)

}

TEST_CASE("A component lives through its hooks in order")
{
	TestRun run;
	s_Calls.clear();
	Ref<SceneObject> object = SceneObject::New("a");
	const Ref<Noter> noter = object->Add<Noter>();
	CHECK(NewCalls() == List{"a wake", "a enable"});

	run.Frame(0.02);
	CHECK(NewCalls() == List{"a start", "a physics", "a frame", "a late"});
	noter->SetEnabled(false);
	run.Frame(0.02);
	noter->SetEnabled(true);
	object->SetActive(false);
	object->SetActive(true);
	// The frame while it was disabled left no calls, and coming back neither wakes nor starts it
	// again.
	CHECK(NewCalls() == List{"a disable", "a enable", "a disable", "a enable"});

	Destroy(object);
	CHECK(object); // present until the end of the frame
	run.Frame(0.001);
	// The object still takes part in its last frame; disabling and destroying follow after the
	// late pass.
	CHECK(NewCalls() == List{"a frame", "a late", "a disable", "a destroy"});
	CHECK_FALSE(object);
	CHECK_FALSE(noter);
	// By now this passes a null pointer, which Destroy has to accept.
	Destroy(object.Get());
	CHECK_THROWS_AS(noter->Owner(), NoneError);
}

TEST_CASE("The error of what is missing says what it is, and who or where")
{
	TestRun run;
	const Ref<SceneObject> none;
	CHECK_THROWS_WITH(none->Path(), "Engine.SceneObject expected, found none");
	CHECK_THROWS_WITH(SceneObject::New("Shelf")->Need<Noter>(), "Shelf has no Noter");
	CHECK_THROWS_WITH(Resources::Need<SceneObject>("Prefabs/Lamp"), "there is no SceneObject \"Prefabs/Lamp\"");
}

TEST_CASE("Of a whole tree all wake before the first is enabled; nothing wakes below a hidden parent")
{
	TestRun run;
	SceneObject* parent = SceneObject::New("parent");
	// Hidden before the components are added, so none of them wakes until the whole tree stands.
	parent->SetActive(false);
	parent->Add<Noter>();
	SceneObject::New("shy", parent)->Add<Shy>();
	SceneObject* hidden = SceneObject::New("hidden", parent);
	hidden->SetActive(false);
	hidden->Add<Noter>();
	SceneObject::New("last", parent)->Add<Noter>();
	s_Calls.clear();

	parent->SetActive(true);
	// The shy one hid itself while waking, so it is missing among the enabled; the hidden one
	// doesn't even wake.
	CHECK(NewCalls() == List{"parent wake", "shy wake", "last wake", "parent enable", "last enable"});
}

TEST_CASE("Code runs on after it has destroyed its own object")
{
	TestRun run;
	SceneObject* object = SceneObject::New("a");
	auto* noter = object->Add<Noter>();
	std::string seen;
	// Destroys the object again from within its own destruction, which must neither recurse nor
	// free the function that is running.
	noter->whenDestroyed = [&, noter] { DestroyNow(&noter->Owner()); seen = noter->Name(); };
	DestroyNow(object);
	CHECK(seen == "a");
	CHECK(noter->IsDestroyed()); // its memory is still there
	run.Frames(3);
}

TEST_CASE("An error in one hook ends that call only")
{
	TestRun run;
	auto* bad = SceneObject::New("bad")->Add<Noter>();
	auto* good = SceneObject::New("good")->Add<Noter>();
	bad->whenDestroyed = [] { throw std::runtime_error("lamp is broken"); };
	s_Calls.clear();
	Destroy(bad);
	Destroy(good);
	run.Frame(0.001);
	CHECK(run.Logged("lamp is broken"));
	// The exception of the first component must not keep the second from being destroyed in the
	// same frame.
	CHECK(NewCalls().back() == "good destroy");
}

TEST_CASE("What is made or enabled during a pass joins in the next one, in the order of creation")
{
	TestRun run;
	auto* first = SceneObject::New("first")->Add<Noter>();
	auto* second = SceneObject::New("second")->Add<Noter>();
	// Disabled before its first frame, so its start is still to come, while the second one starts
	// in the frame below.
	first->SetEnabled(false);
	run.Frame(0.001);
	s_Calls.clear();
	struct Key {};
	// Runs ahead of the frame pass, so the component starts and gets its frame at once, and comes
	// before the second because it was created earlier.
	FrameLoop::Add<Key>(FramePhase::PreUpdate, [&] { first->SetEnabled(true); });
	run.Frame(0.001);
	CHECK(NewCalls() == List{"first enable", "first start", "first frame", "second frame", "first late", "second late"});
	(void)second;
}
