/*
 * Polls the jobs under way before each frame's update and runs the callbacks of finished ones
 * there.
 */
#include "Background.h"
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>

namespace Radaz::Downloads::Utilities
{

namespace
{

PerRun<bool> s_IsListening;

}

void Background::Add(Job job)
{
	static PerRun<std::vector<Job>> s_Jobs;
	s_Jobs->push_back(std::move(job));
	if (!std::exchange(*s_IsListening, true)) FrameLoop::Add<Background>(FramePhase::PreUpdate, []
	{
		std::vector<Job>& jobs = *s_Jobs;
		for (size_t i = 0; i < jobs.size();)
		{
			if (!jobs[i].isDone())
			{
				++i;
				continue;
			}
			// Taken out of the list before its callback runs, since that may add jobs and move the
			// vector's elements.
			const Job job = std::move(jobs[i]);
			jobs.erase(jobs.begin() + ptrdiff_t(i));
			if (!job.owner.IsOver()) Log::Guard(nullptr, job.tell);
		}
	});
}

}
