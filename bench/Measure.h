#pragma once
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <functional>
#include <string>
#include <vector>

// What the benchmark programs share. Each prints lines of the same form, which bench/run puts side by side:
// name | figure | unit | what is allowed.

struct CoreTimes
{
	long busy = 0, all = 0;

	static CoreTimes Now() // of the whole machine, in hundredths of a second
	{
		std::ifstream stat("/proc/stat");
		std::string cpu;
		CoreTimes times;
		long value = 0;
		stat >> cpu;
		for (int i = 0; i < 8 && stat >> value; ++i)
		{
			times.all += value;
			if (i != 3 && i != 4) times.busy += value; // all but idle and waiting
		}
		return times;
	}
};

// Milliseconds of each call, the shortest first.
inline std::vector<double> Times(int count, const std::function<void()>& call)
{
	std::vector<double> times;
	for (int i = 0; i < count; ++i)
	{
		const auto begin = std::chrono::steady_clock::now();
		call();
		times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
	}
	std::sort(times.begin(), times.end());
	return times;
}

inline double Median(const std::vector<double>& sorted) { return sorted[sorted.size() / 2]; }

// Processor time in the last measurement, in ms a frame; it hardly depends on what else is running. What the calling thread
// does nobody can do beside it.
inline double s_Work = 0; // of all threads together
inline double s_OwnWork = 0;

inline double Milliseconds(clockid_t clock)
{
	timespec time;
	clock_gettime(clock, &time);
	return double(time.tv_sec) * 1000 + double(time.tv_nsec) / 1e6;
}

// Bursts in which other programs kept the cores busy are measured again, a few times.
inline double QuietMedian(const std::function<void()>& frame)
{
	constexpr int Frames = 60;
	s_Work = s_OwnWork = 1e9;
	double best = 1e9, leastOthers = 1e9;
	const double began = Milliseconds(CLOCK_MONOTONIC);
	for (int burst = 0; burst < 12 && Milliseconds(CLOCK_MONOTONIC) < began + 10'000; ++burst)
	{
		const CoreTimes coresBefore = CoreTimes::Now();
		const double workBefore = Milliseconds(CLOCK_PROCESS_CPUTIME_ID), ownBefore = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
		const double median = Median(Times(Frames, frame));
		const double work = Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - workBefore;
		const CoreTimes coresAfter = CoreTimes::Now();
		s_Work = std::min(s_Work, work / Frames);
		s_OwnWork = std::min(s_OwnWork, (Milliseconds(CLOCK_THREAD_CPUTIME_ID) - ownBefore) / Frames);
		const double all = std::max<double>(double(coresAfter.all - coresBefore.all), 1);
		const double others = std::max(0., double(coresAfter.busy - coresBefore.busy) - work / 10) / all;
		if (others < leastOthers - 0.02 || (others < leastOthers + 0.02 && median < best)) best = median;
		leastOthers = std::min(leastOthers, others);
	}
	if (leastOthers > 0.05) std::printf("(other programs used %.0f %% of the machine)\n", leastOthers * 100);
	return best;
}

inline void Print(const std::string& name, double figure, const char* unit, const std::string& allowed = "")
{
	std::printf("%-60s | %10.4g | %-8s | %s\n", name.c_str(), figure, unit, allowed.c_str());
}
