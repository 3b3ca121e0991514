/*
 * Checks how subjects pass messages to observers. A Pupil is both at once: it appends what it is
 * told to a string and then runs a hook, which a test can replace in order to act in the middle of
 * a notification. The strings thus show who was told what, and in which order.
 */
#include "TestRun.h"
#include <Radaz.Patterns/Observer/Observer.h>
#include <Radaz.Patterns/States/Context.h>

using namespace Radaz::Patterns::Observer;

namespace
{

struct Pupil : SubjectObserver
{
	std::string heard;
	std::function<void()> onNotify = [] {};

	void OnNotify(ISubject&, const std::any& args) override
	{
		// The cast demands exactly a const char*: a string literal decays to that, while a
		// std::string would throw std::bad_any_cast.
		heard += std::any_cast<const char*>(args);
		onNotify();
	}
};

Pupil* NewPupil() { return SceneObject::New("pupil")->Add<Pupil>(); }

}

TEST_CASE("Observers are told once each, those whom a scene lists too")
{
	TestRun run;
	Pupil *teacher = NewPupil(), *first = NewPupil(), *second = NewPupil();
	second->SubjectsList.push_back(teacher);
	run.Frame();
	teacher->RegisterObserver(*first);
	teacher->RegisterObserver(*first);
	teacher->NotifyObservers("a");
	CHECK(first->heard == "a");
	CHECK(second->heard == "a");
	// second came in through its own list, yet is taken out like one that was registered.
	teacher->UnregisterObserver(*second);
	teacher->NotifyObservers("b");
	CHECK(second->heard == "a");
}

TEST_CASE("A subject and a state machine stand in a scene by themselves")
{
	TestRun run;
	run.AddFile("scenes/word.xml", R"(<scene uses="Radaz.Patterns.Observer Radaz.Patterns.States"><object name="Bell"><Subject/></object><object><Context/></object></scene>)");
	Scenes::Load("Word");
	Pupil* pupil = NewPupil();
	Scenes::FindObject("Bell")->Need<Subject>().RegisterObserver(*pupil);
	Scenes::FindObject("Bell")->Need<Subject>().NotifyObservers("ding");
	CHECK(pupil->heard == "ding");
	CHECK(Scenes::FindOne<Radaz::Patterns::States::Context>());
}

TEST_CASE("An observer that goes while all are told is left out, and nobody else is")
{
	TestRun run;
	Pupil *teacher = NewPupil(), *first = NewPupil(), *second = NewPupil(), *third = NewPupil();
	for (Pupil* pupil : {first, second, third}) teacher->RegisterObserver(*pupil);
	second->onNotify = [&]
	{
		// Told "b" by the inner pass, second has heard "ab" and returns here, which ends the
		// nesting. The inner pass reaches third with "b" before the outer one comes to it with
		// "a", hence "ba" below.
		if (second->heard != "a") return;
		DestroyNow(first);
		teacher->NotifyObservers("b"); // one pass inside the other
	};
	teacher->NotifyObservers("a");
	CHECK(second->heard == "ab");
	CHECK(third->heard == "ba");
}
