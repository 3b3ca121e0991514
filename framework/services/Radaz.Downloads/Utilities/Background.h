#pragma once
#include <engine/core/Routine.h>
#include <future>

namespace Radaz::Downloads::Utilities
{

// Work with files that would take longer than a frame has time for. It runs on another thread, and its result comes back
// between two frames, if its owner is still there then:
//
//     Background::Run<std::string>(this, [file] { return ReadFile(file); }, [this](std::shared_future<std::string> text) { Show(text.get()); });
//
// What the work throws is thrown by get(). A routine waits for it instead:
//
//     const auto text = Background::Start<std::string>([file] { return ReadFile(file); });
//     co_await Background::UntilDone(text);
class Background
{
public:
	template <class Result> static void Run(const Object* owner, std::function<Result()> work, std::function<void(std::shared_future<Result>)> done)
	{
		const std::shared_future<Result> result = std::async(std::launch::async, std::move(work)).share();
		Add({WeakLife(owner), [result] { return IsDone(result); }, [result, done = std::move(done)] { done(result); }});
	}

	template <class Result> static std::shared_future<Result> Start(std::function<Result()> work)
	{
		const std::shared_future<Result> result = std::async(std::launch::async, std::move(work)).share();
		Add({{}, [result] { return IsDone(result); }, {}}); // held here too: the last who lets go of it would have to wait
		return result;
	}
	template <class Result> static Wait UntilDone(const std::shared_future<Result>& result)
	{
		const auto isDone = [result] { return IsDone(result); };
		return Until(isDone);
	}

private:
	template <class Result> static bool IsDone(const std::shared_future<Result>& result) { return result.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }

	struct Job
	{
		WeakLife owner;
		std::function<bool()> isDone;
		std::function<void()> tell;
	};
	static void Add(Job job);
};

}
