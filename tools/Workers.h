#pragma once
#include <atomic>
#include <exception>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

// Does a piece of work for each item on all cores. Errors don't stop the others; all of them are handed over at the end.
template <class Item> void OnAllCores(std::vector<Item>& items, std::vector<std::string>& errors, const std::function<void(Item&)>& work)
{
	std::atomic<size_t> next = 0;
	std::mutex errorsInUse;
	const auto run = [&]
	{
		for (size_t i = next++; i < items.size(); i = next++)
		{
			try { work(items[i]); }
			catch (const std::exception& error)
			{
				const std::scoped_lock lock(errorsInUse);
				errors.emplace_back(error.what());
			}
		}
	};
	std::vector<std::jthread> workers;
	for (size_t i = 1; i < std::min<size_t>(items.size(), std::max(1u, std::thread::hardware_concurrency())); ++i) workers.emplace_back(run);
	run();
}
