/*
 * Times frames over many objects and routines, counts the allocations in them and times the
 * loading of a scene file that it writes itself. Each part calls Begin for a new app and clock,
 * and Frame runs on the clock that was set last. MedianFrame leaves its first ten frames untimed.
 */
#include "Allocations.h"
#include "Measure.h"
#include <engine/core/App.h>
#include <engine/core/Class.h>
#include <engine/core/Resources.h>
#include <engine/core/Scenes.h>
#include <filesystem>

namespace
{

struct Still : Component
{
	float m_A = 0, m_B = 0;
	std::string m_Text;
	Ref<SceneObject> m_Next;
	FIELDS(m_A, m_B, m_Text, m_Next)
};
REGISTER(Still)

struct Moving : Component
{
	float height = 0;
	void OnFrame() override { height += Time::Frame(); }
	FIELDS()
};
REGISTER(Moving)

struct Waiting : Component
{
	int rounds = 0;
	Routine Run()
	{
		while (true)
		{
			++rounds;
			co_await NextFrame();
		}
	}
};

std::shared_ptr<VirtualClock> s_Clock;

void Begin()
{
	s_Clock = std::make_shared<VirtualClock>();
	App::Begin(s_Clock);
}

void Frame()
{
	s_Clock->Advance(1 / 60.);
	App::Frame();
}

double MedianFrame()
{
	Times(10, &Frame);
	return Median(Times(500, &Frame));
}

}

int main()
{
	Begin();
	for (int i = 0; i < 10000; ++i)
	{
		SceneObject* object = SceneObject::New("object");
		object->Add<Still>();
		object->Add<Still>();
		// Each object gets three components; for i = 0, 10, 20 and so on the third is a Moving,
		// which makes 1,000 of 10,000.
		if (i % 10) object->Add<Still>();
		else object->Add<Moving>();
	}
	Print("frame of 10,000 objects, 1,000 with a frame hook", MedianFrame(), "ms", "0.15");
	const long before = s_Allocations;
	// A plain loop, as Times would add allocations of its own to the count.
	for (int i = 0; i < 100; ++i) Frame();
	Print("allocations in a hundred such frames", double(s_Allocations - before), "", "0");

	Begin();
	for (int i = 0; i < 1000; ++i)
	{
		auto* waiting = SceneObject::New("waiting")->Add<Waiting>();
		waiting->StartRoutine(waiting->Run());
	}
	Print("frame of 1,000 running routines", MedianFrame(), "ms", "0.05");

	const auto folder = std::filesystem::temp_directory_path() / "trovapark-bench";
	std::filesystem::create_directories(folder / "scenes");
	std::ofstream file(folder / "scenes/large.xml");
	file << "<scene>\n";
	// Each object refers to the one counted from the other end: o0 names o999, which comes last in
	// the file, so references to later objects are part of the loading.
	for (int i = 0; i < 1000; ++i)
		file << "<object id=\"o" << i << "\" position=\"1 2 3\"><Still m_A=\"1.5\" m_B=\"2\" m_Text=\"hello\" m_Next=\"#o" << 999 - i << "\"/><Moving/></object>\n";
	file << "</scene>\n";
	// What the stream still holds must be in the file before it is loaded.
	file.close();
	Begin();
	AssetFiles::SetRoots({folder});
	Print("loading a scene file of 1,000 objects", Median(Times(20, [] { Scenes::Load("large"); })), "ms", "10");
	App::End();
	std::filesystem::remove_all(folder);
}
