#include "Measure.h"
#include <atomic>
#include <cstdlib>
#include <engine/animation/Tween.h>
#include <engine/core/App.h>
#include <engine/core/SceneObject.h>
#include <new>

static std::atomic<long> s_Allocations = 0;
void* operator new(size_t size) { ++s_Allocations; return std::malloc(size); }
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

int main()
{
	App::Begin(std::make_shared<VirtualClock>());
	for (int i = 0; i < 1000; ++i)
	{
		SceneObject* object = SceneObject::New("moved");
		if (i % 3 == 0) Tween::MoveLocal(object, {i, 1, 0}, 1).Loops(-1, LoopMode::YoYo);
		else if (i % 3 == 1) Tween::Scale(object, 2, 1).Loops(-1).Ease(Ease::OutBack);
		else Tween::Turn(object, 180, 1).Loops(-1);
	}
	const auto step = [] { Tweens::Step(1 / 60.f, 1 / 60.f); };
	Times(10, step);
	Print("step of 1,000 running tweens", Median(Times(1000, step)), "ms", "0.2");
	const long before = s_Allocations;
	for (int i = 0; i < 1000; ++i) step();
	Print("allocations in a thousand such steps", double(s_Allocations - before), "", "0");
	App::End();
}
