#include "../app/Trial.h"
#include "Measure.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/App.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Scenes.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <fmt/format.h>
#include <game/frame/stage/ScoreText.h>
#include <game/frame/trials/Autopilot.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

// How long children play a game and how much they score: those who have just begun (0), most (0.5) and the best (1).
//
//     build/bench-rounds dovadivoz            a table of 15 rounds each; `build/bench-rounds dovadivoz 40` plays more
//     build/bench-rounds dovadivoz 15 thumb   the same, while a thumb holds the device and slips now and then: it must change nothing

using namespace Engine;
using RadazTrovapark::Autopilot;

namespace
{

constexpr double Longest = 180; // seconds
constexpr int AtOnce = 4;       // rounds

struct Result
{
	double seconds, score;
};

bool IsShown(std::string_view view)
{
	const auto& flow = Radaz::Flow::FlowManager::Instance();
	return flow.CurrentView() && flow.CurrentView()->Key == view && !flow.IsBusy();
}

// At the left edge since before the game came.
class Thumb
{
public:
	void Hold() { Touches::Press(m_Finger = Touches::FreeFinger(), Place()); }
	void Slip() { if (m_Finger >= 0 && ++m_Frames % 40 == 0) Touches::Move(m_Finger, Place()); }

private:
	glm::vec2 Place() const { return glm::vec2(Screen::Width(), Screen::Height()) * glm::vec2(0.04f + 0.02f * float(m_Frames / 40 % 3), 0.45f); }

	int m_Finger = -1, m_Frames = 0;
};

Result Play(const std::string& scene, float skill, int seed, bool hasThumb)
{
	Thumb thumb;
	const Trial trial;
	const auto clock = std::make_shared<VirtualClock>();
	const auto frame = [&]
	{
		clock->Advance(1 / 60.);
		thumb.Slip();
		App::Frame();
	};
	App::Begin(clock);
	GlobalRandom::Seed(seed);
	if (hasThumb) thumb.Hold();
	App::LoadFirstScene(scene);
	while (!IsShown("START_GAME_VIEW")) frame();
	const int finger = Touches::FreeFinger(); // begins it: games know where PLAY was pressed
	Touches::Press(finger, glm::vec2(Screen::Width(), Screen::Height()) * glm::vec2(0.5f, 0.95f));
	frame();
	Touches::Release(finger);
	if (IsShown("START_GAME_VIEW")) Radaz::Flow::FlowManager::Instance().TriggerAction("CLOSE");
	frame();
	frame();
	Autopilot::Start(skill);
	int frames = 0;
	for (; !IsShown("GAME_OVER_VIEW") && frames < Longest * 60; ++frames) frame();
	const auto* score = Scenes::FindOne<RadazTrovapark::ScoreText>();
	const Result result{frames / 60., score ? double(score->Number()) : 0};
	App::End();
	return result;
}

void Print(float skill, Result* results, int count)
{
	const auto sorted = [&](double Result::*value)
	{
		std::vector<double> all;
		for (int i = 0; i < count; ++i) all.push_back(results[i].*value);
		std::sort(all.begin(), all.end());
		return fmt::format("{:7.1f} {:7.1f} {:7.1f}", all[all.size() / 4], all[all.size() / 2], all[all.size() * 3 / 4]);
	};
	fmt::print("{:5} | {} | {}\n", skill, sorted(&Result::seconds), sorted(&Result::score));
	std::fflush(stdout);
}

}

int main(int count, char** words)
{
	if (count < 2) return std::puts("build/bench-rounds GAME [ROUNDS [thumb]]"), 0; // no mistake: bench/run starts all benchmarks so
	const int rounds = count > 2 ? std::atoi(words[2]) : 15;
	const bool hasThumb = count > 3 && words[3] == std::string_view("thumb");
	std::fflush(stdout);
	auto* results = static_cast<Result*>(mmap(nullptr, sizeof(Result) * size_t(rounds), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
	std::puts("skill | seconds: quarter, half, three quarters | points");
	for (const float skill : {0.f, 0.5f, 1.f})
	{
		for (int round = 0, running = 0; round < rounds || running > 0;)
		{
			if (round < rounds && running < AtOnce)
			{
				std::fflush(stdout);
				if (fork() == 0)
				{
					std::freopen("/dev/null", "w", stderr);
					std::freopen("/dev/null", "w", stdout);
					results[round] = Play(words[1], skill, round + 1, hasThumb);
					_exit(0);
				}
				++round, ++running;
			}
			else if (int status = 0; wait(&status) > 0)
			{
				if (status != 0) return std::fprintf(stderr, "a round of %s broke off\n", words[1]), 1;
				--running;
			}
		}
		Print(skill, results, rounds);
	}
}
