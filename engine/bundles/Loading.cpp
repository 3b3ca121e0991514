/*
 * Keeps loads that were begun until their frame comes, then runs them in the PreUpdate phase. The
 * constructor puts the shared state into s_Coming; FinishDue takes out what is due and calls
 * Finish, which keeps the result or the error and then runs the waiting calls. Copies of a handle
 * share one state, so Finish or Release through one counts for all.
 */
#include "Loading.h"
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>

namespace Engine
{

struct AnyLoading::State
{
	std::function<Object*()> load;
	int dueInFrame = 0;
	bool isDone = false;
	bool isReleased = false;
	Ref<Object> result;
	std::string error;
	std::vector<Callback<>> calls;

	static inline PerRun<std::vector<std::shared_ptr<State>>> s_Coming;

	void Finish()
	{
		// isDone is set before the load runs, so a second Finish, even one from within the load,
		// does nothing.
		if (isReleased || std::exchange(isDone, true)) return;
		try
		{
			result = load();
			if (!result) error = "there is nothing of this kind and name";
		}
		catch (const std::exception& problem)
		{
			error = problem.what();
		}
		load = nullptr; // with all that it held
		for (const Callback<>& call : std::exchange(calls, {})) Log::Guard(nullptr, call); // one that fails keeps no other waiting
	}

	static void FinishDue()
	{
		const auto isDue = [](const auto& state) { return state->isDone || state->dueInFrame <= Time::FrameCount(); };
		// The due ones leave s_Coming before the first of them runs: a load may begin another,
		// whose push_back would spoil the iterators.
		std::vector<std::shared_ptr<State>> due;
		std::copy_if(s_Coming->begin(), s_Coming->end(), std::back_inserter(due), isDue);
		std::erase_if(*s_Coming, isDue);
		for (const auto& state : due) state->Finish();
	}

	static inline const LoadHook s_Hook{LoadPoint::AfterCodeLoad, [] { FrameLoop::Add<AnyLoading>(FramePhase::PreUpdate, &FinishDue); }};
};

AnyLoading::AnyLoading(std::function<Object*()> load, int frames) : m_State(std::make_shared<State>())
{
	m_State->load = std::move(load);
	// Begun in frame 10 with frames = 1, it is due in frame 11.
	m_State->dueInFrame = Time::FrameCount() + frames;
	State::s_Coming->push_back(m_State);
}

bool AnyLoading::IsValid() const { return m_State && !m_State->isReleased; }
bool AnyLoading::IsDone() const { return IsValid() && m_State->isDone; }
Object* AnyLoading::ResultObject() const { return IsValid() ? m_State->result.Get() : nullptr; }

const std::string& AnyLoading::Error() const
{
	static const std::string s_None;
	return m_State ? m_State->error : s_None;
}

void AnyLoading::Finish() const { if (IsValid()) m_State->Finish(); }

void AnyLoading::WhenDone(const Callback<>& call) const
{
	if (IsDone()) call();
	else if (IsValid()) m_State->calls.push_back(call);
}

Wait AnyLoading::UntilDone() const
{
	// Holds the state, not the handle, which may be gone before the wait ends.
	const auto isOver = [state = m_State] { return !state || state->isDone || state->isReleased; };
	return Until(isOver);
}

void AnyLoading::Release()
{
	if (!IsValid()) return;
	m_State->isReleased = true;
	m_State->load = nullptr;
	m_State->result = nullptr;
	m_State->calls.clear();
}

}
