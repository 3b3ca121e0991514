/*
 * Provokes real faults and checks what is reported about them. Careless notes the line of each
 * fault in s_Lines just before it happens, and the first test looks for these lines in the log of
 * a run that must go on. The second test lets child processes crash, because those faults end the
 * whole process, and compares what they wrote to stderr with the file they kept.
 */
#include "TestRun.h"
#include <csignal>
#include <cstdio>
#include <engine/animation/Tween.h>
#include <engine/core/Class.h>
#include <engine/core/Errors.h>
#include <engine/files/FileAccess.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

#ifndef __SANITIZE_ADDRESS__ // which has a say of its own

namespace
{

struct Fish : Component
{
	int weight = 0;
	std::vector<int> scales;
};

std::vector<int> s_Lines; // that went wrong

// Uses what its object doesn't have, in each way that a game is called.
class Careless : public Component
{
public:
	Event<> Fed;
	int frames = 0;

protected:
	void OnWake() override
	{
		Fed.Add(this, &Careless::OnFed);
		// The tween's function runs later, from the next line, so that line is noted here. No Fish
		// is ever added, so Get<Fish>() yields null.
		s_Lines.push_back(__LINE__ + 1);
		Tween::Delay(this, 0.01f, [this] { Get<Fish>()->SetEnabled(false); });
	}
	// The map is empty, so at() throws: an ordinary exception among the hardware faults.
	void OnEnable() override { s_Lines.push_back(__LINE__); m_Weight = m_Weights.at("fish"); }
	void OnStart() override
	{
		StartRoutine(Share());
		s_Lines.push_back(__LINE__); m_Weight = Get<Fish>()->weight;
	}
	void OnFrame() override
	{
		// Counting comes before the fault, so later frames still add up to 4 and the fault happens
		// once.
		if (++frames > 1) return;
		s_Lines.push_back(__LINE__); m_Weight = float(Get<Fish>()->scales.size());
	}
	void OnLateFrame() override { if (frames == 1) Fed(); }

private:
	void OnFed()
	{
		const auto isLighter = [this](int a, int b) { return a * Get<Fish>()->weight < b; };
		// The fault lies in the comparison on the line above, reached through std::sort; two
		// elements are enough for it to be called.
		s_Lines.push_back(__LINE__ - 1); std::sort(m_Order.begin(), m_Order.end(), isLighter);
	}
	Routine Share()
	{
		co_await NextFrame();
		s_Lines.push_back(__LINE__); m_Weight = float(frames / m_Guests);
	}

	std::map<std::string, float> m_Weights;
	std::vector<int> m_Order = {1, 2};
	int m_Guests = 0;
	float m_Weight = 0;
};

int CallWithoutEnd(volatile int* depth)
{
	*depth = *depth + 1;
	// The addition after the call needs this stack frame, so the calls can't turn into a loop and
	// the stack does run out.
	return *depth > 0 ? CallWithoutEnd(depth) + *depth : 0;
}

}

TEST_CASE("Null pointers and divisions by zero end only the call that used them, and all such errors tell its line")
{
	TestRun run;
	s_Lines.clear();
	auto* careless = SceneObject::New("careless")->Add<Careless>();
	run.Frames(4);
	CHECK(careless->frames == 4);
	// One each from waking, enabling, starting, the routine, the frame and the event.
	CHECK(s_Lines.size() == 6);
	for (const int line : s_Lines) CHECK(run.Logged("Errors.cpp:" + std::to_string(line)));
}

TEST_CASE("Other crashes end the app, and name the lines they came from")
{
	volatile int depth = 0;
	int* const null = nullptr;
	const std::function<void()> crashes[] = {
		[&] { depth = CallWithoutEnd(&depth); },
		[&] { depth = *reinterpret_cast<volatile int*>(0x123456789abcdef0); },
		[&] { std::thread([&] { depth = *static_cast<volatile int*>(null); }).join(); },
	};
	const auto file = std::filesystem::temp_directory_path() / fmt::format("crash-{}", getpid());
	for (const auto& crash : crashes)
	{
		std::FILE* told = std::tmpfile();
		const pid_t app = fork();
		if (app == 0)
		{
			dup2(fileno(told), STDERR_FILENO);
			KeepCrashIn(file);
			Log::Guard(nullptr, crash);
			// Reached if the crash did not happen; the parent then finds no SIGSEGV in the status
			// and the check fails.
			_exit(0);
		}
		int end = 0;
		waitpid(app, &end, 0);
		CHECK(WTERMSIG(end) == SIGSEGV);
		// The child wrote through the same open file, so the shared position stands at its end.
		std::rewind(told);
		std::string text(4096, ' ');
		text.resize(std::fread(text.data(), 1, text.size(), told));
		std::fclose(told);
		CHECK(text.find("Errors.cpp:") != text.npos);
		CHECK(ReadFile(file) == text); // for the next start
		std::filesystem::remove(file);
	}
}

#endif
