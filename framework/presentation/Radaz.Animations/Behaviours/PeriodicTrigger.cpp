#include "../AnimatorList.h"
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>

namespace Radaz::Animations::Behaviours
{

// Sets a trigger of its animators every now and then: blinking, a look at the watch.
class PeriodicTrigger : public Component
{
protected:
	void OnWake() override { if (_animators.items.empty()) for (auto* animator : Owner().GetAll<Animator>()) _animators.items.emplace_back(animator); }
	void OnFrame() override
	{
		_timeElapsed += Time::Frame();
		if (_timeElapsed < _interval) return;
		_interval = GlobalRandom::Range(_minInterval, _maxInterval);
		_timeElapsed = 0;
		_animators.SetTrigger(_parameter);
	}

private:
	AnimatorList _animators;
	std::string _parameter;
	float _interval = 0, _minInterval = 1, _maxInterval = 5; // seconds: until the first time, and between the others
	float _timeElapsed = 0;

	FIELDS(_animators, _parameter, _interval, _minInterval, _maxInterval)
};
REGISTER(PeriodicTrigger)

}
