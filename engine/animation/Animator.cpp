/*
 * Turns requests for states into movement, frame by frame. Play, CrossFade and SetTrigger only
 * queue requests; Animate obeys them in Step, which advances the layers and shows them in the
 * pose. Then the passed events go out, the behaviours are called, and GoOn queues what transitions
 * or a clip's successor ask for, which a second Step of no length carries out at once. Listeners
 * may switch the animator off or exchange its controller in the middle of this, so the layers must
 * be checked again after calling them.
 */
#include "Animator.h"
#include <engine/core/Log.h>
#include <fmt/format.h>

namespace Engine
{

REGISTER(Animator)

static bool IsOfTheEnds(const ClipEvent* event)
{
	return event->method == AnimationClip::StartEvent || event->method == AnimationClip::EndEvent;
}

// ---------------- what it plays ----------------

Animator::Animator() : m_Parameters{{std::string(Speed), {1}}}, m_Speed(m_Parameters.begin()->second) {}
Animator::~Animator() = default;

void Animator::OnWake()
{
	// TakeController looks up the clips' tracks in the pose, so that must exist first.
	m_Pose = std::make_unique<AnimatedPose>(Owner());
	TakeController();
}

AnimatorController* Animator::Controller() const
{
	if (m_Controller || m_Clips.empty()) return m_Controller;
	if (!m_OwnController) m_OwnController = AnimatorController::New(m_Clips);
	return m_OwnController;
}

void Animator::SetController(AnimatorController* controller)
{
	m_Controller = controller;
	if (m_Pose) TakeController();
}

void Animator::TakeController()
{
	AnimatorController* const controller = Controller();
	m_Played = controller;
	const size_t count = controller ? controller->Layers().size() : 0;
	if (count < m_Layers.size()) m_MustBeginAgain = true; // nobody else would bring to rest what the upper ones have moved
	// Layers that remain keep their state and run, so the old clip can still be advanced until a
	// new one begins.
	m_Layers.resize(count);
	for (int i = 0; i < LayerCount(); ++i)
	{
		const AnimatorLayer& from = controller->Layers()[i];
		m_Layers[i].weight = from.weight;
		m_Layers[i].isAdditive = from.isAdditive;
		m_Layers[i].ways.clear();
		for (const AnimatorTransition& transition : from.transitions)
		{
			Way& way = m_Layers[i].ways.emplace_back(transition);
			// Parameters are never removed and a map doesn't move its entries, so these pointers
			// stay valid. The one at index i belongs to question i, which Holds relies on.
			for (const auto& question : transition.when.questions) way.asked.push_back(&FindOrAdd(question.name));
		}
		m_Layers[i].behaviours.clear();
		m_Layers[i].active.clear();
		m_Layers[i].fading.clear();
		for (const auto& behaviour : from.behaviours) m_Layers[i].behaviours.push_back(behaviour->Copy());
	}
	LookUpClips();
	m_Requests.clear();
	AskForFirstStates();
	BehavioursChanged();
}

void Animator::LookUpClips()
{
	if (m_Played) for (AnimationClip* clip : m_Played->Clips()) m_Pose->TracksOf(*m_Played->ClipFor(clip)); // while all is at rest
}

void Animator::AskForFirstStates()
{
	int count = 0; // they come first: others may have asked already, who heard of the waking or showing before this one
	for (int i = 0; i < LayerCount(); ++i)
		if (const auto& clips = m_Played->Layers()[i].clips; !clips.empty())
			m_Requests.insert(m_Requests.begin() + count++, {clips.front()->Name(), 0, 0, i});
}

void Animator::Rebind()
{
	if (!m_Pose) return;
	m_Pose->Rebind();
	LookUpClips();
	for (int i = 0; i < LayerCount(); ++i)
	{
		ClipRun& run = m_Layers[i].run;
		run.Rebind(*m_Pose);
		const AnimationClip* clip = FindClip(i, m_Layers[i].state);
		// An exchanged clip goes on at the same fraction: halfway through a clip of 2 s becomes 2
		// s into one of 4 s.
		if (clip && clip != run.Clip()) run.Begin(*clip, *m_Pose, run.NormalizedTime() * clip->Length());
	}
}

const AnimationClip* Animator::FindClip(int layer, std::string_view state) const
{
	// The name compared is that of the layer's own clip, while ClipFor says which one to play for
	// it, so a state keeps its name when its clip is exchanged.
	if (m_Played) for (const auto& clip : m_Played->Layers()[layer].clips) if (clip && clip->Name() == state) return m_Played->ClipFor(clip);
	return nullptr;
}

void Animator::OnEnable()
{
	AnimationPlayer::OnEnable();
	if (m_MustBeginAgain && m_Played) AskForFirstStates();
}

void Animator::OnDisable()
{
	AnimationPlayer::OnDisable();
	// Switching off the component alone leaves everything as it is. Hiding the object starts over,
	// unless it keeps its state, but even then the parameters' values last.
	if (Owner().IsActiveInHierarchy() || m_KeepsState) return;
	m_MustBeginAgain = true;
	m_Requests.clear();
	for (auto& [name, parameter] : m_Parameters) parameter.trigger = Parameter::Trigger::Off;
}

void Animator::OnDestroy() { Destroy(m_OwnController); }

// ---------------- what others ask for ----------------

Animator::Parameter& Animator::FindOrAdd(std::string_view name)
{
	const auto found = m_Parameters.find(name);
	return found != m_Parameters.end() ? found->second : m_Parameters[std::string(name)];
}

double& Animator::ValueOf(std::string_view name) { return FindOrAdd(name).value; }

double Animator::FindValue(std::string_view name) const
{
	const auto found = m_Parameters.find(name);
	return found != m_Parameters.end() ? found->second.value : 0;
}

void Animator::SetTrigger(std::string_view name)
{
	if (!IsInitialized()) return;
	// The trigger is kept twice: in the parameter for transitions, and as a request for layers
	// that simply have a clip of that name.
	const auto asked = m_Parameters.find(name);
	if (asked != m_Parameters.end()) asked->second.trigger = Parameter::Trigger::Set;
	m_Requests.push_back({std::string(name), 0, 0, -1, true});
}

void Animator::ResetTrigger(std::string_view name)
{
	if (const auto asked = m_Parameters.find(name); asked != m_Parameters.end()) asked->second.trigger = Parameter::Trigger::Off;
	std::erase_if(m_Requests, [&](const Request& request) { return request.isTrigger && request.state == name; });
}

void Animator::ResetTriggers()
{
	for (auto& [name, parameter] : m_Parameters) parameter.trigger = Parameter::Trigger::Off;
	std::erase_if(m_Requests, [](const Request& request) { return request.isTrigger; });
}

void Animator::Play(std::string_view state, float normalizedTime, int layer) { Ask({std::string(state), normalizedTime, 0, layer}); }
void Animator::CrossFade(std::string_view state, float seconds, int layer) { Ask({std::string(state), 0, seconds, layer}); }

void Animator::Ask(Request request)
{
	if (IsInitialized()) m_Requests.push_back(std::move(request));
}

void Animator::Obey(const Request& request)
{
	bool isHeard = false;
	for (int i = 0; i < LayerCount(); ++i)
	{
		if (request.layer >= 0 && request.layer != i) continue;
		Layer& layer = m_Layers[i];
		if (request.isTrigger && layer.AsksFor(request.state))
		{
			isHeard = true; // by transitions
			continue;
		}
		const AnimationClip* clip = FindClip(i, request.state);
		if (!clip) continue;
		layer.state = request.state;
		layer.isNew = true;
		layer.run.Begin(*clip, *m_Pose, request.normalizedTime * clip->Length(), request.fade);
		isHeard = true;
		// A trigger goes on to the other layers; Play and CrossFade stop at the first that has the
		// state.
		if (!request.isTrigger) return;
	}
	if (!isHeard) Log::Warning(fmt::format("{} has no animation \"{}\"", Name(), request.state), "Animator", this);
}

// Looks at all transitions, also those that don't start from the present state. A trigger that
// only such ones ask for plays nothing on this layer, and GoOn drops it.
bool Animator::Layer::AsksFor(std::string_view trigger) const
{
	const auto asks = [&](const AnimatorCondition::Question& question) { return question.name == trigger; };
	return std::any_of(ways.begin(), ways.end(), [&](const Way& way)
	{
		const auto& questions = way.transition.when.questions;
		return std::any_of(questions.begin(), questions.end(), asks);
	});
}

bool Animator::IsInState(std::string_view name) const
{
	return std::any_of(m_Layers.begin(), m_Layers.end(), [&](const Layer& layer) { return layer.state == name; });
}

// ---------------- a frame ----------------

void Animator::Animate(float seconds)
{
	if (!m_Played) return;
	if (std::exchange(m_MustBeginAgain, false))
	{
		m_Pose->Rest();
		for (Layer& layer : m_Layers) layer.run = {};
	}
	Step(seconds);
	Send(Owner(), m_Passed);
	CallBehaviours();
	if (!IsActiveAndEnabled() || !m_Played || m_MustBeginAgain) return; // somebody who heard of an event has stopped or restarted it
	GoOn();
	if (m_Requests.empty()) return;
	// Behaviours hear of a state begun here in the next frame, for isNew stays set until
	// CallBehaviours runs again.
	Step(0); // what comes next takes over in this very frame
	Send(Owner(), m_Passed);
}

void Animator::Step(float seconds)
{
	m_Pose->Begin();
	for (const Request& request : m_Requests) Obey(request);
	m_Requests.clear();
	for (size_t i = 0; i < m_Layers.size(); ++i)
	{
		Layer& layer = m_Layers[i];
		const size_t before = m_Passed.size();
		layer.run.Advance(seconds, float(m_Speed.value), m_Passed);
		// Starts at before, so that only this layer's events are sifted and the first layer's
		// start and end remain.
		if (i > 0) m_Passed.erase(std::remove_if(m_Passed.begin() + before, m_Passed.end(), &IsOfTheEnds), m_Passed.end());
		layer.run.Show(*m_Pose, layer.weight, layer.isAdditive);
	}
	m_Pose->End();
}

void Animator::CallBehaviours()
{
	for (int i = 0; i < LayerCount(); ++i)
	{
		if (m_Layers[i].behaviours.empty()) continue;
		const bool isNew = std::exchange(m_Layers[i].isNew, false);
		// The state before is over when its fade has ended or when a newer state cuts it short.
		if (isNew || !m_Layers[i].run.IsFading()) EndFading(i);
		if (!isNew)
		{
			Call(i, &Layer::active, &StateBehaviour::OnStateUpdate);
			continue;
		}
		Call(i, &Layer::active, &StateBehaviour::OnStateTransitionOut);
		if (i >= LayerCount()) return;
		// With a fade, the old behaviours wait in fading and get OnStateExit some time after the
		// new ones' OnStateEnter; without one, the next line ends them first.
		m_Layers[i].fading = std::exchange(m_Layers[i].active, {});
		if (!m_Layers[i].run.IsFading()) EndFading(i);
		if (i >= LayerCount()) return;
		Layer& layer = m_Layers[i];
		layer.active = layer.behaviours;
		// A behaviour that names no state listens to all of them.
		std::erase_if(layer.active, [&](const auto& each) { return !each->state.empty() && each->state != layer.state; });
		Call(i, &Layer::active, &StateBehaviour::OnStateEnter);
	}
}

void Animator::EndFading(int layer)
{
	Call(layer, &Layer::fading, &StateBehaviour::OnStateExit);
	if (layer < LayerCount()) m_Layers[layer].fading.clear();
}

void Animator::Call(int layer, StateBehaviourList Layer::*whom, void (StateBehaviour::*method)(Animator&, int))
{
	for (size_t i = 0; layer < LayerCount() && i < (m_Layers[layer].*whom).size(); ++i) // they may exchange the controller
	{
		// Copied out of the list, which the call may replace.
		const auto behaviour = (m_Layers[layer].*whom)[i];
		Log::Guard(this, [&] { ((*behaviour).*method)(*this, layer); });
	}
}

void Animator::GoOn()
{
	for (int i = 0; i < LayerCount(); ++i)
	{
		const ClipRun& run = m_Layers[i].run;
		const auto goTo = [&](const std::string& state, float fade)
		{
			m_Requests.insert(m_Requests.begin(), {state, 0, fade, i}); // what others ask for comes later, and wins
		};
		if (const AnimatorTransition* transition = TransitionOf(m_Layers[i])) goTo(transition->to, transition->blend);
		else if (run.Clip() && !run.Clip()->Next().empty() && run.IsAtEnd() && FindClip(i, run.Clip()->Next())) goTo(run.Clip()->Next(), 0);
	}
	using Trigger = Parameter::Trigger;
	// An awaited trigger is armed again for the next frame; one that was taken, or that no
	// transition wanted, ends here.
	for (auto& [name, parameter] : m_Parameters) parameter.trigger = parameter.trigger == Trigger::Awaited ? Trigger::Set : Trigger::Off;
}

const AnimatorTransition* Animator::TransitionOf(const Layer& layer)
{
	for (const Way& way : layer.ways)
	{
		const auto& [from, to, when, exitTime, blend] = way.transition;
		if (!from.empty() && from != layer.state) continue;
		// A transition from anywhere to the present state needs a trigger, or a value that stays
		// true would begin the state again and again.
		if (!way.Holds() || (from.empty() && to == layer.state && !way.HasTrigger())) continue;
		const bool isTime = layer.run.HasPlayed(way.transition.ExitTime());
		// Taken outranks Awaited, so a trigger that one layer has used isn't kept for another that
		// still waits for its exit time.
		for (Parameter* asked : way.asked)
			if (asked->IsTriggered()) asked->trigger = std::max(asked->trigger, isTime ? Parameter::Trigger::Taken : Parameter::Trigger::Awaited);
		if (isTime) return &way.transition;
	}
	return nullptr;
}

bool Animator::Way::HasTrigger() const
{
	// Awaited and Taken count too, so one trigger can move several layers in the same frame.
	return std::any_of(asked.begin(), asked.end(), [](const Parameter* each) { return each->IsTriggered(); });
}

bool Animator::Way::Holds() const
{
	// A trigger that is set answers as 1, whatever its value. Without questions this is true, and
	// only the exit time decides.
	for (size_t i = 0; i < asked.size(); ++i)
		if (!transition.when.questions[i].Holds(asked[i]->IsTriggered() ? 1 : float(asked[i]->value))) return false;
	return true;
}

}
