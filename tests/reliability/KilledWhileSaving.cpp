// Kills the app at random moments while it starts and saves, and checks what the next start finds: for each store all the
// old values or all the new ones, never a mixture, never less than what was known to be written.
//
//     ninja -C build killed-while-saving && build/killed-while-saving 200
#define DOCTEST_CONFIG_IMPLEMENT
#include "framework/app/Radaz.Saving/SavingRun.h"
#include <csignal>
#include <cstdio>
#include <random>
#include <sys/wait.h>
#include <unistd.h>

namespace
{

constexpr int Values = 50;

// Saves one generation of values after the other, and tells which has surely been written.
[[noreturn]] void SaveForEver(const std::filesystem::path& device, int generation, int report)
{
	setenv("TMPDIR", device.c_str(), 1); // what it can't clear away itself goes with the device
	SavingRun run(device);
	for (int i = 0; i < Values; ++i) run.Saves().AddEncryptedKey("protected" + std::to_string(i));
	while (true)
	{
		++generation;
		for (int i = 0; i < Values; ++i)
		{
			run.Saves().Save("plain" + std::to_string(i), generation);
			run.Saves().Save("protected" + std::to_string(i), generation);
		}
		run.Write();
		if (write(report, &generation, sizeof generation) != sizeof generation) _exit(1);
	}
}

// The one generation that all values of a store are from, or -1.
int GenerationOf(SavingRun& run, const std::string& store)
{
	const int first = run.Saves().Load(store + "0", 0);
	for (int i = 1; i < Values; ++i) if (run.Saves().Load(store + std::to_string(i), 0) != first) return -1;
	return first;
}

}

int main(int count, char** arguments)
{
	doctest::Context checks;
	checks.setAsDefaultForAssertsOutOfTestCases();
	const int kills = count > 1 ? std::atoi(arguments[1]) : 200;
	const TestDevice device;
	std::mt19937 random(std::random_device{}());
	std::map<std::string, int> onDisk{{"plain", 0}, {"protected", 0}}; // the generation that each store is surely of
	int generation = 0, mistakes = 0;
	for (int i = 0; i < kills; ++i)
	{
		int report[2];
		if (pipe(report) != 0) return 2;
		generation += 1000;
		const pid_t child = fork();
		if (child == 0) SaveForEver(device.path, generation, report[1]);
		close(report[1]);
		const auto hear = [&]
		{
			if (read(report[0], &generation, sizeof generation) != sizeof generation) return false;
			for (auto& [store, known] : onDisk) known = generation;
			return true;
		};
		const bool isWhileStarting = i % 4 == 0;
		if (!isWhileStarting && !hear()) return 2;
		usleep(random() % 20000);
		kill(child, SIGKILL);
		waitpid(child, nullptr, 0);
		while (hear()) {}
		close(report[0]);

		SavingRun run(device.path);
		for (int v = 0; v < Values; ++v) run.Saves().AddEncryptedKey("protected" + std::to_string(v));
		for (auto& [store, known] : onDisk)
		{
			const int found = GenerationOf(run, store);
			if (found != known && found != generation + 1) // which was being written
			{
				std::printf("kill %d: the %s values are of generation %d, %d was written\n", i + 1, store.c_str(), found, known);
				++mistakes;
			}
			known = found;
		}
	}
	std::printf("%d kills, %d mistakes\n", kills, mistakes);
	return mistakes > 0;
}
