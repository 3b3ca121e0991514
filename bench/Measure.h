#pragma once
#include <algorithm>
#include <chrono>
#include <cstdio>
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

inline void Print(const std::string& name, double figure, const char* unit, const std::string& allowed = "")
{
	std::printf("%-60s | %10.4g | %-8s | %s\n", name.c_str(), figure, unit, allowed.c_str());
}
