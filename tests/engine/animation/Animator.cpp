/*
 * Plays small clips, written as XML by each test, on puppets and compares places, fields and
 * events with values worked out by hand. Most tests load clips into an animator or a clip player,
 * ask for one by name, let frames of a tenth of a second pass and look at the object. The first
 * frame after a clip is asked for shows its moment 0, so three frames reach 0.2 seconds. Helper
 * components write down the events or answer them by playing something else, which puts calls back
 * into the animator in the middle of its work.
 */
#include "TestRun.h"
#include <engine/animation/Animator.h>
#include <engine/animation/ClipPlayer.h>
#include <engine/animation/IAnimatedFields.h>
#include <engine/drawing/Color.h>
#include <engine/drawing/MeshRenderer.h>

namespace
{

enum class Mood { Calm, Angry };

struct Face : Component, IAnimatedFields
{
	std::string picture = "open";
	Mood mood = Mood::Calm;
	Color color;
	Ref<Material> coat;
	int changes = 0;

	// Counts the frames in which a clip wrote to the fields, so a test can see that a clip at rest
	// writes nothing more.
	void OnFieldsAnimated() override { ++changes; }
	FIELDS(picture, mood, color, coat)
};
REGISTER(Face)

struct ClipListener : Component
{
	// The events in the order they came: '[' for a start, ']' for an end, and the argument of each
	// OnStep, as in "[lr]".
	std::string heard;

	void OnAnimationClipStart() { heard += '['; }
	void OnAnimationClipEnd() { heard += ']'; }
	void OnStep(const std::string& foot) { heard += foot; }

	FIELDS()
	METHODS(OnAnimationClipStart, OnAnimationClipEnd, OnStep)
};
REGISTER(ClipListener)

// Gives its object back to a pool and takes it again, say.
struct ShownAgain : Component
{
	// Both calls happen inside the animator's own event, so it is switched off and on again before
	// it has finished its frame.
	void OnAnimationClipEnd()
	{
		Owner().SetActive(false);
		Owner().SetActive(true);
	}

	FIELDS()
	METHODS(OnAnimationClipEnd)
};
REGISTER(ShownAgain)

// Stands above an animator and plays its clips as screens ask for them: what the clips' ends tell is all that it needs.
struct Character : Component
{
	// What follows the end of a clip when nothing is queued: Idle plays "Idle", Again repeats the
	// clip, Back turns the speed round, and Stay asks for nothing, which leaves the last moment
	// standing.
	enum class AtEnd { Idle, Again, Back, Stay };

	Ref<Animator> animator;
	std::string playing = "Idle";
	AtEnd atEnd = AtEnd::Again;
	std::vector<std::pair<std::string, AtEnd>> queue;

	void Play(const std::string& clip, AtEnd next)
	{
		playing = clip;
		atEnd = next;
		// Back may have left the speed at -1, and the new clip must run forwards.
		animator->SetFloat(Animator::Speed, 1);
		animator->SetTrigger(clip);
	}

	// Events of other animators below the character arrive here too. Without this test the end of
	// the pet's clip would start the character's next one.
	bool IsMeant() const { return AnimationPlayer::Sender() == &animator->Owner(); }

	// A start heard at positive speed is an ordinary beginning and needs no answer. At negative
	// speed it means that a clip played backwards has arrived at its first moment, so the speed
	// turns round and the clip runs forwards from 0 again.
	void OnAnimationClipStart()
	{
		if (!IsMeant() || animator->Float(Animator::Speed) > 0) return;
		animator->SetFloat(Animator::Speed, 1);
		animator->Play(playing, 0);
	}

	void OnAnimationClipEnd()
	{
		if (!IsMeant()) return;
		if (!queue.empty())
		{
			// Copied before the erase, which would leave a reference to the front entry dangling.
			const auto [clip, next] = queue.front();
			queue.erase(queue.begin());
			Play(clip, next);
		}
		else if (atEnd == AtEnd::Idle) Play("Idle", AtEnd::Again);
		else if (atEnd == AtEnd::Again) Play(playing, AtEnd::Again);
		else if (atEnd == AtEnd::Back) animator->SetFloat(Animator::Speed, -1);
	}

	FIELDS()
	METHODS(OnAnimationClipStart, OnAnimationClipEnd)
};
REGISTER(Character)

// Plays a clip whenever it is shown, and hears of that before the animator below it does.
struct Greeter : Component
{
	void OnEnable() override { Owner().GetBelow<Animator>()->SetTrigger("Left"); }
};

constexpr double Tenth = 0.1;

float X(const SceneObject* object) { return object->LocalPosition().x; }

// Clips that hold a puppet 10 units to the left and to the right.
void AddSides(TestRun& run)
{
	// One key at 0 holds for the whole clip, so the place tells which clip is at work and how far
	// a fade has come.
	run.AddFile("animations/Left.xml", "<clip length='1' position.x='0 -10'/>");
	run.AddFile("animations/Right.xml", "<clip length='1' position.x='0 10'/>");
}

// An object with a part "Head" that has a face, and an animator with the clips of these names.
SceneObject* NewPuppet(const std::vector<std::string>& clips, int placeholders = 0)
{
	SceneObject* puppet = SceneObject::New("Puppet");
	// Hidden while it is put together, so that the animator is first enabled with its head, face
	// and clips in place.
	puppet->SetActive(false);
	SceneObject* head = SceneObject::New("Head", puppet);
	// The rest values differ from 0, so that going back to rest can't be mistaken for being set to
	// nothing.
	head->SetLocalPosition({0, 7, 0});
	head->SetLocalAngles({0, 0, 350});
	head->Add<Face>();
	head->Add<MeshRenderer>()->SetSharedMaterial(Material::New());
	std::vector<Ref<AnimationClip>> loaded;
	for (const auto& clip : clips) loaded.push_back(Resources::Load<AnimationClip>(clip));
	puppet->Add<Animator>()->SetController(AnimatorController::New(loaded, placeholders));
	puppet->Add<ClipListener>();
	puppet->SetActive(true);
	return puppet;
}

}

TEST_CASE("a clip moves places, fields and material values; what the next one doesn't mention goes back to its rest")
{
	TestRun run;
	run.AddFile("animations/Idle.xml", "<clip length='1' settle='0.2 Linear'/>");
	run.AddFile("animations/Act.xml", R"(<clip length="1" ease="Linear" position.x="0 0, 1 10">
		<in path="Head" position.y="0 0, 0.2 2, 0.4 4" turn="0.4 10" active="0 true, 0.9 false">
			<Face picture="0 closed, 0.5 wide" mood="0.5 Angry" color.a="0 1, 1 0"/>
			<material _Color="0 #000000, 1 #FFFFFF"/>
		</in></clip>)");
	SceneObject* puppet = NewPuppet({"Idle", "Act"});
	SceneObject* head = puppet->Find("Head");
	Face* face = head->Get<Face>();
	Material* shared = head->Get<MeshRenderer>()->SharedMaterial();
	puppet->Get<Animator>()->SetTrigger("Act");
	run.Frame(Tenth);
	CHECK(face->picture == "closed");
	CHECK(face->mood == Mood::Calm); // until its first key
	// Now at 0.2 seconds: x is a fifth of the way to 10, and the head's second key gives 2.
	run.Frames(2, Tenth);
	CHECK(X(puppet) == doctest::Approx(2));
	CHECK(head->LocalPosition().y == doctest::Approx(2));
	CHECK(head->LocalAngles().z == doctest::Approx(0).epsilon(0.01)); // from 350 to 10, half-way
	// Now at 0.5 seconds, where the keys of picture and mood fall due and the colours are
	// half-way.
	run.Frames(3, Tenth);
	CHECK(face->picture == "wide");
	CHECK(face->mood == Mood::Angry);
	CHECK(face->color.a == doctest::Approx(0.5f));
	CHECK(head->Get<MeshRenderer>()->OwnMaterial()->Color().r == doctest::Approx(0.5f));
	// The clip must colour the renderer's own material; writing to the shared one would tint
	// whatever else uses it.
	CHECK(shared->Color() == Color::White);
	run.Frames(6, Tenth);
	CHECK_FALSE(head->IsActive());
	CHECK(X(puppet) == 10); // it holds its last moment
	// The clip is past its end here, so another frame may not write the fields again.
	const int changes = face->changes;
	run.Frame(Tenth);
	CHECK(face->changes == changes);

	puppet->Get<Animator>()->SetTrigger("Idle");
	// Idle names nothing, so its settle time brings everything back. The second frame is 0.1 into
	// the 0.2 seconds, which puts x at 5, half-way from 10 to 0.
	run.Frames(2, Tenth);
	CHECK(X(puppet) == doctest::Approx(5));
	run.Frames(2, Tenth);
	CHECK(X(puppet) == 0);
	CHECK(head->IsActive());
	CHECK(head->LocalPosition().y == 7);
	CHECK(head->LocalAngles().z == doctest::Approx(350));
	CHECK(face->picture == "open");
	puppet->SetLocalPosition({3, 0, 0}); // then it is left alone
	run.Frame(Tenth);
	CHECK(X(puppet) == 3);
}

TEST_CASE("a clip gives a part what it didn't have, and the next one takes it away")
{
	TestRun run;
	run.AddFile("data/Red.xml", "<Material/>");
	run.AddFile("animations/Dressed.xml", "<clip><in path='Head'><Face coat='0 Red'/></in></clip>");
	run.AddFile("animations/Bare.xml", "<clip/>");
	SceneObject* puppet = NewPuppet({"Dressed", "Bare"});
	const Face& face = puppet->Find("Head")->Need<Face>();
	run.Frame();
	CHECK(face.coat == Resources::Load<Material>("Red"));
	puppet->Get<Animator>()->SetTrigger("Bare");
	run.Frame();
	// The coat was empty before the first clip, so its rest is an empty Ref and going back has to
	// clear it.
	CHECK_FALSE(face.coat);
}

TEST_CASE("events tell of both ends, loops go round without losing time, and a clip turned round plays backwards")
{
	TestRun run;
	run.AddFile("animations/Walk.xml", R"(<clip length="0.4" ease="Linear" loop="true" position="0 0 0, 0.4 4 0">
		<event at="0.1" method="OnStep" argument="l"/><event at="0.3" method="OnStep" argument="r"/></clip>)");
	run.AddFile("animations/Bow.xml", "<clip length='0.2' ease='Linear' position='0 0 0, 0.2 2 0'/>");
	SceneObject* puppet = NewPuppet({"Walk", "Bow"});
	Animator* animator = puppet->Get<Animator>();
	ClipListener* listener = puppet->Get<ClipListener>();
	// Ten frames reach 0.9 seconds: two rounds of 0.4 and 0.1 more. The third round has just met
	// its first step, and x is 1.
	run.Frames(10, Tenth);
	CHECK(listener->heard == "[lr][lr][l");
	CHECK(X(puppet) == doctest::Approx(1));

	listener->heard.clear();
	animator->SetFloat(Animator::Speed, -1);
	// Starts at the clip's end, given as a fraction of its length. Running backwards, it tells of
	// the end first and of the start last.
	animator->Play("Bow", 1);
	run.Frames(4, Tenth);
	CHECK(listener->heard == "][");
	CHECK(X(puppet) == 0);
	listener->heard.clear();
	animator->Play("Walk", 1);
	// The second frame goes back 0.39 of the 0.4 seconds and meets the steps at 0.3 and 0.1 in
	// that order. The start is still 0.01 away, so no '[' is heard.
	run.Frames(2, 0.39);
	CHECK(listener->heard == "]rl");

	animator->SetFloat(Animator::Speed, 0.5f);
	// Half of 0.2 seconds is 0.1, where x is 1. The first frame shows that; the second adds 0.05
	// at half speed and gives 1.5.
	animator->Play("Bow", 0.5f);
	run.Frame(Tenth);
	run.Frame(Tenth);
	CHECK(X(puppet) == doctest::Approx(1.5f));
	animator->SetEnabled(false); // frozen
	// These 0.3 seconds must not be caught up on: the next frame adds 0.05 and just reaches 2.
	run.Frames(3, Tenth);
	animator->SetEnabled(true);
	run.Frame(Tenth);
	CHECK(X(puppet) == doctest::Approx(2));
}

TEST_CASE("a character idles, plays once, queues, goes to and fro, and stays")
{
	TestRun run;
	run.AddFile("animations/Idle.xml", "<clip length='0.2' position.x='0 0'/>");
	run.AddFile("animations/Wave.xml", "<clip length='0.3' ease='Linear' position.x='0 1, 0.3 4'/>");
	run.AddFile("animations/Bow.xml", "<clip length='0.2' ease='Linear' position.x='0 7, 0.2 9'/>");
	SceneObject* puppet = NewPuppet({"Idle", "Wave", "Bow"});
	Character* character = SceneObject::New("Character")->Add<Character>();
	puppet->SetParent(&character->Owner(), Keep::World);
	SceneObject* pet = SceneObject::New("Pet", &character->Owner());
	pet->Add<Animator>()->SetController(AnimatorController::New({Resources::Load<AnimationClip>("Wave")})); // ends in between
	DestroyNow(puppet->Get<ClipListener>());
	character->animator = puppet->Get<Animator>();
	const auto places = [&](int frames)
	{
		std::string seen;
		for (int i = 0; i < frames; ++i)
		{
			run.Frame(Tenth);
			seen += std::to_string(int(std::lround(X(puppet))));
		}
		return seen;
	};
	using AtEnd = Character::AtEnd;
	CHECK(places(3) == "000");
	character->Play("Wave", AtEnd::Idle);
	// The 4 at Wave's end isn't seen: the end event asks for Idle, and that is shown in the same
	// frame.
	CHECK(places(5) == "12300");
	// Idle has had its two frames, so its end comes with the next one and takes the first entry.
	// Bow follows at Wave's end, and Idle once the queue is empty.
	character->queue = {{"Wave", AtEnd::Idle}, {"Bow", AtEnd::Idle}};
	CHECK(places(7) == "1237800");
	character->Play("Wave", AtEnd::Back);
	// Here the end only turns the speed round, so 4 is seen once. The way back passes 3 and 2, and
	// at 1 the clip sets off again.
	CHECK(places(9) == "123432123");
	character->Play("Bow", AtEnd::Stay);
	CHECK(places(5) == "78999");
}

TEST_CASE("states are asked for by name: the last one wins, cross-fades begin where things are, hiding begins anew")
{
	TestRun run;
	for (const auto& [name, place] : {std::pair("Idle", "0"), {"Left", "-10"}, {"Right", "10"}})
		run.AddFile(std::string("animations/") + name + ".xml", std::string("<clip length='1' position.x='0 ") + place + "'/>");
	SceneObject* puppet = NewPuppet({"Idle", "Left", "Right"}, 2);
	Animator* animator = puppet->Get<Animator>();
	CHECK(animator->Controller()->Find("Right")->Length() == 1);
	CHECK(animator->Controller()->Find("right") == nullptr);
	CHECK(animator->Controller()->Find("Custom001"));

	run.Frame(Tenth);
	animator->SetTrigger("Left");
	animator->SetTrigger("Right");
	// Taking back the last request uncovers the one before it. Nothing changes until the next
	// frame, so the state is still Idle.
	animator->ResetTrigger("Right");
	CHECK(animator->IsInState("Idle"));
	run.Frame(Tenth);
	CHECK(animator->IsInState("Left"));
	CHECK(X(puppet) == -10);
	animator->CrossFade("Right", 0.4f);
	run.Frames(2, Tenth);
	// Must not restart the fade. The next frame is 0.2 into its 0.4 seconds, so x is 0, half-way
	// from -10 to 10.
	animator->Rebind();
	run.Frame(Tenth);
	CHECK(X(puppet) == doctest::Approx(0));
	run.Frames(2, Tenth);
	CHECK(X(puppet) == 10);
	animator->Play("Somersault");
	run.Frame(Tenth);
	CHECK(run.Logged("Puppet has no animation \"Somersault\""));

	puppet->SetActive(false);
	CHECK_FALSE(animator->IsInitialized());
	// Asked for while hidden, so it is forgotten: being shown begins with the first clip.
	animator->SetTrigger("Left");
	puppet->SetActive(true);
	run.Frame(Tenth);
	CHECK(animator->IsInState("Idle"));
	SceneObject* stage = SceneObject::New("Stage");
	puppet->SetParent(stage, Keep::World);
	// Its request comes while the objects are being shown, before the animator is enabled, and
	// must not be wiped out as the one above was.
	stage->Add<Greeter>();
	stage->SetActive(false);
	stage->SetActive(true);
	run.Frame(Tenth);
	CHECK(animator->IsInState("Left"));
	// Otherwise its trigger, and not the kept state, could be what brings Left back.
	DestroyNow(stage->Get<Greeter>());
	animator->SetKeepsState(true);
	animator->Play("Left");
	run.Frame(Tenth);
	puppet->SetActive(false);
	puppet->SetActive(true);
	run.Frame(Tenth);
	CHECK(animator->IsInState("Left"));

	auto* exchanged = AnimatorOverrideController::New(animator->Controller());
	// The state keeps the name Custom000 while its clip is now Right, so it is found by the old
	// name and x is 10.
	exchanged->Exchange(exchanged->Find("Custom000"), exchanged->Find("Right"));
	animator->SetController(exchanged);
	animator->Play("Custom000");
	run.Frame(Tenth);
	CHECK(animator->IsInState("Custom000"));
	CHECK(X(puppet) == 10);
}

TEST_CASE("what the next clip leaves alone fades back with a cross-fade, and is back at once when the object is shown again")
{
	TestRun run;
	run.AddFile("animations/Idle.xml", "<clip length='1' settle='0.2'/>");
	run.AddFile("animations/Left.xml", "<clip length='1' position.x='0 -10'><in path='Head'><MeshRenderer enabled='0 false'/></in></clip>");
	run.AddFile("animations/Right.xml", "<clip length='1' position.x='0 10'/>");
	SceneObject* puppet = NewPuppet({"Idle", "Left"}, 1);
	Animator* animator = puppet->Get<Animator>();
	run.Frame(Tenth);
	animator->Play("Left");
	run.Frame(Tenth);
	CHECK_FALSE(puppet->Find("Head")->Get<MeshRenderer>()->IsEnabled());
	animator->CrossFade("Idle", 0.4f);
	run.Frames(3, Tenth);
	// 0.2 into the fade's 0.4 seconds gives -5. Idle's own settle time of 0.2 would have ended
	// here with 0.
	CHECK(X(puppet) == doctest::Approx(-5));
	animator->Rebind(); // disturbs nothing
	run.Frames(2, Tenth);
	CHECK(X(puppet) == 0);
	animator->Play("Left");
	run.Frame(Tenth);
	puppet->SetActive(false);
	puppet->SetActive(true);
	// One frame is enough: neither a fade nor a settle time may delay the way back to rest after
	// hiding.
	run.Frame(Tenth);
	CHECK(X(puppet) == 0);
	CHECK(puppet->Find("Head")->Get<MeshRenderer>()->IsEnabled());

	auto* exchanged = AnimatorOverrideController::New(animator->Controller());
	animator->SetController(exchanged);
	animator->Play("Custom000");
	run.Frame(Tenth);
	// The placeholder is playing already when its clip is exchanged; after Rebind the next frame
	// has to show the new one.
	exchanged->Exchange(exchanged->Find("Custom000"), Resources::Load<AnimationClip>("Right"));
	animator->Rebind();
	run.Frame(Tenth);
	CHECK(X(puppet) == 10);
}

TEST_CASE("the copy of an object with clips of its own outlives the original")
{
	TestRun run;
	AddSides(run);
	run.AddFile("scenes/stage.xml", "<scene><object name='Fish'><Animator m_Clips='Left Right'/></object></scene>");
	Scenes::Load("stage");
	SceneObject* fish = Scenes::FindObject("Fish");
	// The clips are named in the scene itself, so what the fish made of them must not go with it
	// while the copy still plays.
	SceneObject* copy = Copy(*fish);
	DestroyNow(fish);
	run.Frame(Tenth);
	copy->Get<Animator>()->SetTrigger("Right");
	run.Frame(Tenth);
	CHECK(X(copy) == 10);
}

TEST_CASE("a pose leads on by itself, and the next clip is heard from its first moment")
{
	TestRun run;
	run.AddFile("animations/Pose.xml", "<clip loop='true' position.x='0 5'/>");
	run.AddFile("animations/Step.xml", "<clip length='1'><event at='0' method='OnStep' argument='l'/></clip>");
	run.AddFile("data/Moves.xml", "<AnimatorController m_Clips='Pose Step'><m_Transitions><go from='Pose' to='Step'/></m_Transitions></AnimatorController>");
	SceneObject* puppet = SceneObject::New("Puppet");
	puppet->Add<Animator>()->SetController(Resources::Load<AnimatorController>("Moves"));
	ClipListener* listener = puppet->Add<ClipListener>();
	run.Frame(Tenth);
	// All in one frame: the pose has no length, so it starts, ends and leads on to Step, whose
	// event at 0 is heard as well.
	CHECK(listener->heard == "[][l");
}

TEST_CASE("a cross-fade into a short loop is as even as any")
{
	TestRun run;
	AddSides(run);
	run.AddFile("animations/Run.xml", "<clip length='0.2' loop='true' position.x='0 10'/>");
	SceneObject* puppet = NewPuppet({"Left", "Run"});
	run.Frame(Tenth);
	puppet->Get<Animator>()->CrossFade("Run", 0.4f);
	// At 0.3 seconds the loop has gone round once, but the fade counts on: three quarters of the
	// way from -10 to 10 is 5.
	run.Frames(4, Tenth);
	CHECK(X(puppet) == doctest::Approx(5));
}

TEST_CASE("an animator whose object is hidden and shown by its own event plays on from its first clip")
{
	TestRun run;
	run.AddFile("animations/Grow.xml", "<clip length='0.4' ease='Linear' position.x='0 0, 0.4 4'/>");
	SceneObject* puppet = NewPuppet({"Grow"}, 0);
	puppet->Add<ShownAgain>();
	// The fifth frame reaches the end at 0.4 seconds, where the object is hidden and shown. Three
	// more frames begin at 0 again and reach 0.2, where x is 2.
	run.Frames(5, Tenth);
	run.Frames(3, Tenth);
	CHECK(puppet->Get<Animator>()->IsInState("Grow"));
	CHECK(X(puppet) == doctest::Approx(2));
}

TEST_CASE("layers lie over each other by their weight, and additive ones add to what is below")
{
	TestRun run;
	run.AddFile("animations/Low.xml", "<clip length='1' position='0 10 10'/>");
	run.AddFile("animations/High.xml", "<clip length='1' position.x='0 20'/>");
	run.AddFile("animations/Breath.xml", "<clip length='0.1' loop='true' position.y='0 1' position.z='0 3'><event at='0' method='OnStep' argument='b'/></clip>");
	run.AddFile("data/Layers.xml", R"(<AnimatorController m_Clips="Low"><m_Layers>
		<layer clips="High" weight="0.5"/><layer clips="Breath" isAdditive="true"/></m_Layers></AnimatorController>)");
	SceneObject* puppet = SceneObject::New("Puppet");
	puppet->Add<Animator>()->SetController(Resources::Load<AnimatorController>("Layers"));
	ClipListener* listener = puppet->Add<ClipListener>();
	run.Frames(3, Tenth);
	CHECK(listener->heard == "[bbb"); // what begins and ends above the first layer is nobody's business
	// High at half weight moves x from 10 to 15. Breath adds 1 to y and 3 to z.
	CHECK(puppet->LocalPosition() == glm::vec3(15, 11, 3));
	// Layer 0 is the controller's own clips, so 1 is High, which now covers Low's x entirely.
	puppet->Get<Animator>()->SetLayerWeight(1, 1);
	run.Frame(Tenth);
	CHECK(puppet->LocalPosition() == glm::vec3(20, 11, 3));
	puppet->Get<Animator>()->SetController(AnimatorController::New({Resources::Load<AnimationClip>("Low")}));
	run.Frame(Tenth);
	// No layer moves z any longer, so it falls back to its rest of 0.
	CHECK(puppet->LocalPosition() == glm::vec3(10, 10, 0));
}

TEST_CASE("a trigger reaches all layers; one that is done hands over to the next clip and to the layers below")
{
	TestRun run;
	run.AddFile("animations/Idle.xml", "<clip length='1' position.x='0 10'/>");
	run.AddFile("animations/Wave.xml", "<clip length='1' position.x='0.1 stay, 0.3 20 Linear'><in path='Head' order='0 1'/></clip>");
	run.AddFile("animations/Above/None.xml", "<clip settle='0.2 Linear'/>");
	run.AddFile("animations/Above/Wave.xml", "<clip length='0.4' next='None' position='0 0 8'/>");
	run.AddFile("data/Layers.xml", R"(<AnimatorController m_Clips="Idle Wave"><m_Layers><layer clips="Above/None Above/Wave"/></m_Layers></AnimatorController>)");
	SceneObject* puppet = NewPuppet({});
	SceneObject::New("Hat", puppet);
	Animator* animator = puppet->Get<Animator>();
	animator->SetController(Resources::Load<AnimatorController>("Layers"));
	run.Frame(Tenth);
	animator->SetTrigger("Wave");
	run.Frame(Tenth);
	animator->Rebind();
	CHECK(puppet->Find("Head")->SiblingIndex() == 1);
	CHECK(puppet->LocalPosition() == glm::vec3(0, 8, 0)); // the upper layer hides the lower one
	// The upper Wave is 0.4 seconds long and has just ended; its next clip, None, is at moment 0.
	run.Frames(4, Tenth);
	CHECK(animator->State(1) == "None");
	run.Frame(Tenth);
	CHECK(X(puppet) == doctest::Approx(10)); // half-way from the upper layer's 0 to the lower one's 20
	CHECK(puppet->LocalPosition().y == doctest::Approx(4));
	run.Frame(Tenth);
	CHECK(puppet->LocalPosition() == glm::vec3(20, 0, 0));

	animator->Play("Idle");
	run.Frame(Tenth);
	// Played in the lower layer alone; the upper Wave would hold x at 0. Its first key says stay,
	// so x remains Idle's 10 until 0.1 seconds and is half-way to 20 at 0.2.
	animator->Play("Wave", 0, 0);
	run.Frames(2, Tenth);
	CHECK(X(puppet) == doctest::Approx(10));
	run.Frame(Tenth);
	CHECK(X(puppet) == doctest::Approx(15));
}

TEST_CASE("mistakes in a clip name file and line")
{
	TestRun run;
	// Each text stands beside a piece of the message it must bring. In the first, the mistake is
	// in the second line, but the line named is the one where its element begins.
	const char* cases[][2] = {
		{"<clip length='1'\nposition='0 0 0, 1 x 0'/>", ":1"}, {"<clip>\n<in path='Head' size='0 1'/></clip>", ":2: an object has no \"size\""},
		{"<clip length='1' turn='0 0, 2 90'/>", "before its last key at 2"}, {"<clip turn='1 0, 0 90'/>", "count up from 0"},
		{"<clip scale=''/>", "has no keys"}, {"<clip position='0 1 2, 1 3'/>", "equally many"}, {"<clip turn.y='0 1'/>", "no such part"},
		{"<clip turn='0 0, 1 90 OutBakc'/>", "\"OutBakc\" is neither a number nor an ease"}, {"<clip><event at='1'/></clip>", "\"method\" is missing"},
	};
	for (int i = 0; i < int(std::size(cases)); ++i)
	{
		CAPTURE(cases[i][0]);
		const std::string name = "Wrong" + std::to_string(i);
		run.AddFile("animations/" + name + ".xml", cases[i][0]);
		// Stays empty if nothing is thrown, and then both checks fail.
		std::string message;
		try { Resources::Load<AnimationClip>(name); } catch (const std::exception& error) { message = error.what(); }
		CHECK(message.find(name + ".xml") != message.npos);
		CHECK(message.find(cases[i][1]) != message.npos);
	}

	// These names can be checked only against a real object, so the clip loads and the errors are
	// logged when it plays. Tip lies below the lost Tail and may not bring an error of its own,
	// which would fail the run.
	run.AddFile("animations/Lost.xml", "<clip position.x='0 5'>\n<in path='Tail' turn='0 1'><in path='Tip' turn='0 1'/></in>\n<in path='Head'><Face hat='0 1' mood='0 Sad'/></in></clip>");
	SceneObject* puppet = NewPuppet({"Lost"});
	run.Frame();
	CHECK(run.Logged("Lost.xml:2: Puppet has no object \"Tail\" below it"));
	CHECK(run.Logged("Lost.xml:3: Face has no field hat"));
	CHECK(run.Logged("Lost.xml:3: \"Sad\" is no Mood"));
	CHECK(X(puppet) == 5); // the rest of it plays
}

TEST_CASE("a clip player plays clips once, in a loop, backwards, or stands where it is put")
{
	TestRun run;
	run.AddFile("animations/Turn.xml", "<clip length='0.4' ease='Linear' position.x='0 0, 0.4 4'/>");
	run.AddFile("animations/Empty.xml", "<clip/>");
	run.AddFile("animations/Late.xml", "<clip length='0.4' ease='Linear' position.x='0 2, 0.2 stay, 0.4 4'/>");
	ClipPlayer* player = SceneObject::New("Reel")->Add<ClipPlayer>();
	player->AddClip(Resources::Load<AnimationClip>("Turn"));
	player->AddClip(Resources::Load<AnimationClip>("Empty"));
	player->AddClip(Resources::Load<AnimationClip>("Late"));
	// Without a name it plays the clip that was added first, Turn.
	player->Play();
	run.Frames(3, Tenth);
	CHECK(X(&player->Owner()) == doctest::Approx(2));
	CHECK(player->IsPlaying("Turn"));
	run.Frames(2, Tenth);
	CHECK_FALSE(player->IsPlaying());

	player->speed = -1;
	// At negative speed it begins at the end: x is 4 in the first frame and 3 in the second.
	player->Play("Turn");
	run.Frames(2, Tenth);
	CHECK(X(&player->Owner()) == doctest::Approx(3));
	player->speed = 0;
	player->Sample("Turn", 0.25f);
	CHECK(X(&player->Owner()) == doctest::Approx(1));
	// Half of Late is 0.2 seconds, where the key says stay and keeps the 2 of the key before it.
	player->Sample("Late", 0.5f);
	CHECK(X(&player->Owner()) == doctest::Approx(2));
	player->Sample("Turn", 0.25f);
	// At speed 0 time stands still, however many frames pass.
	run.Frames(9, Tenth);
	CHECK(player->NormalizedTime() == doctest::Approx(0.25f));
	player->Sample("Trun", 0.75f);
	CHECK(run.Logged("no clip \"Trun\""));
	CHECK(X(&player->Owner()) == doctest::Approx(1));

	player->speed = 1;
	player->Play("Empty");
	run.Frame(Tenth);
	CHECK_FALSE(player->IsPlaying());

	// Much shorter than its settle time: the player has to go on after 0.1 seconds until x has
	// come from 4 back to 0.
	run.AddFile("animations/Back.xml", "<clip length='0.1' settle='0.4'/>");
	player->AddClip(Resources::Load<AnimationClip>("Back"));
	player->Sample("Turn", 1);
	player->Play("Back");
	run.Frames(6, Tenth);
	CHECK(X(&player->Owner()) == 0); // its own end is no reason to stop half-way
	CHECK_FALSE(player->IsPlaying());
}

TEST_CASE("a clip that begins when the others have moved already is seen from its first moment, and so is one that it switches on")
{
	struct LateBeginning : Component
	{
		// Runs late in the frame, so the clip begins after the usual moment for moving things, and
		// its first moment must still be shown in that frame.
		void OnLateFrame() override { if (!Need<ClipPlayer>().IsPlaying()) Need<ClipPlayer>().Play(); }
	};
	struct PlaysWhenShown : Component
	{
		void OnEnable() override { Need<ClipPlayer>().Play(); }
	};
	TestRun run;
	run.AddFile("animations/Right.xml", "<clip length='1' position.x='0 5, 1 5'/>");
	run.AddFile("animations/Appear.xml", "<clip length='1' position.x='0 5, 1 5'><in path='Bird' active='0 true'/></clip>");
	SceneObject* puppet = SceneObject::New("Puppet");
	SceneObject* bird = SceneObject::New("Bird", puppet);
	// Hidden before PlaysWhenShown is added, so that the puppet's clip is what first enables it.
	// One frame then has to carry both clips.
	bird->SetActive(false);
	bird->Add<ClipPlayer>()->AddClip(Resources::Load<AnimationClip>("Right"));
	bird->Add<PlaysWhenShown>();
	puppet->Add<ClipPlayer>()->AddClip(Resources::Load<AnimationClip>("Appear"));
	puppet->Add<LateBeginning>();
	run.Frame();
	CHECK(X(puppet) == 5);
	CHECK(X(bird) == 5);
}

TEST_CASE("a clip that is destroyed while it plays leaves things where they are, and others play on")
{
	TestRun run;
	run.AddFile("animations/Idle.xml", "<clip length='1' position.y='0 5'/>");
	AddSides(run);
	SceneObject* puppet = NewPuppet({"Left", "Idle"});
	run.Frame(Tenth);
	Destroy(Resources::Load<AnimationClip>("Left"));
	run.Frames(2, Tenth);
	puppet->Get<Animator>()->Rebind();
	puppet->Get<Animator>()->SetTrigger("Idle");
	run.Frame(Tenth);
	// Idle doesn't mention x, yet x stays at -10 and does not go back to 0: with the destroyed
	// clip, its claim on that place is gone.
	CHECK(puppet->LocalPosition() == glm::vec3(-10, 5, 0));
}

TEST_CASE("a part that is destroyed while a clip moves it is missed by nobody")
{
	TestRun run;
	run.AddFile("animations/Nod.xml", "<clip length='1'><in path='Head' position.y='0 1'/></clip>");
	run.AddFile("animations/Idle.xml", "<clip length='1' position.x='0 5'/>");
	SceneObject* puppet = NewPuppet({"Nod", "Idle"});
	run.Frame(Tenth);
	// Nod still holds the head's y here. Both playing on and changing to Idle, which would bring y
	// back to its rest, have to pass over the missing part without logging an error.
	DestroyNow(puppet->Find("Head"));
	run.Frames(3, Tenth);
	puppet->Get<Animator>()->SetTrigger("Idle");
	run.Frame(Tenth);
	CHECK(X(puppet) == 5);
}
