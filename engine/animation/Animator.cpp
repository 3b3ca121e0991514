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

void Animator::OnWake()
{
	if (!m_Controller && !m_Clips.empty()) m_Controller = m_OwnController = AnimatorController::New(m_Clips);
	SetController(m_Controller);
}

void Animator::SetController(AnimatorController* controller)
{
	m_Controller = controller;
	if (!m_Pose) m_Pose = std::make_unique<AnimatedPose>(Owner());
	m_Layers.resize(controller ? controller->Layers().size() : 0);
	for (int i = 0; i < LayerCount(); ++i)
	{
		const AnimatorLayer& layer = controller->Layers()[i];
		m_Layers[i].weight = layer.weight;
		for (const auto& clip : layer.clips) if (clip) m_Pose->TracksOf(*controller->ClipFor(clip)); // while all is at rest
	}
	m_Requests.clear();
	AskForFirstStates();
}

void Animator::AskForFirstStates()
{
	m_MustBeginAgain = false;
	int count = 0; // they come first: others may have asked already, who heard of the waking or showing before this one
	for (int i = 0; i < LayerCount(); ++i)
		if (const auto& clips = m_Controller->Layers()[i].clips; !clips.empty())
			m_Requests.insert(m_Requests.begin() + count++, {clips.front()->Name(), 0, 0, i});
}

void Animator::Rebind()
{
	if (!m_Pose) return;
	m_Pose->Rebind();
	for (Layer& layer : m_Layers) layer.run.Rebind(*m_Pose);
}

void Animator::OnEnable()
{
	AnimationPlayer::OnEnable();
	if (m_MustBeginAgain && m_Controller) AskForFirstStates();
}

void Animator::OnDisable()
{
	AnimationPlayer::OnDisable();
	if (Owner().IsActiveInHierarchy() || m_KeepsState) return;
	m_MustBeginAgain = true;
	m_Requests.clear();
}

void Animator::OnDestroy() { Destroy(m_OwnController); }

void Animator::SetTrigger(std::string_view state) { Ask({std::string(state), 0, 0, -1, true}); }
void Animator::Play(std::string_view state, float normalizedTime, int layer) { Ask({std::string(state), normalizedTime, 0, layer}); }
void Animator::CrossFade(std::string_view state, float seconds, int layer) { Ask({std::string(state), 0, seconds, layer}); }

void Animator::ResetTrigger(std::string_view state)
{
	std::erase_if(m_Requests, [&](const Request& request) { return request.isTrigger && request.state == state; });
}

void Animator::Ask(Request request)
{
	if (IsInitialized()) m_Requests.push_back(std::move(request));
}

void Animator::Obey(const Request& request)
{
	const auto& layers = m_Controller->Layers();
	bool hasState = false;
	for (int i = 0; i < LayerCount(); ++i)
	{
		if (request.layer >= 0 && request.layer != i) continue;
		for (const auto& clip : layers[i].clips)
		{
			if (!clip || clip->Name() != request.state) continue;
			const AnimationClip& played = *m_Controller->ClipFor(clip);
			m_Layers[i].state = request.state;
			m_Layers[i].run.Begin(played, *m_Pose, request.normalizedTime * played.Length(), request.fade);
			hasState = true;
			if (!request.isTrigger) return;
		}
	}
	if (!hasState) Log::Warning(fmt::format("{} has no animation \"{}\"", Name(), request.state), "Animator", this);
}

void Animator::SetFloat(std::string_view name, float value)
{
	if (const auto found = m_Floats.find(name); found != m_Floats.end()) found->second = value;
	else m_Floats.emplace(name, value);
}

float Animator::Float(std::string_view name) const
{
	const auto found = m_Floats.find(name);
	return found != m_Floats.end() ? found->second : name == Speed ? 1.f : 0.f;
}

bool Animator::IsInState(std::string_view name) const
{
	return std::any_of(m_Layers.begin(), m_Layers.end(), [&](const Layer& layer) { return layer.state == name; });
}

void Animator::Animate(float seconds)
{
	if (!m_Controller) return;
	Step(seconds);
	for (const ClipEvent* event : m_Passed) Send(Owner(), *event);
	m_Passed.clear();
	// Whoever heard of a clip's end may want the next one: it takes over in this very frame.
	if (!m_Requests.empty() && IsInitialized()) Step(0);
}

void Animator::Step(float seconds)
{
	m_Pose->Begin();
	for (const Request& request : m_Requests) Obey(request);
	m_Requests.clear();
	const float speed = Float(Speed);
	const auto& layers = m_Controller->Layers();
	for (size_t i = 0; i < m_Layers.size(); ++i)
	{
		const size_t before = m_Passed.size();
		m_Layers[i].run.Advance(seconds, speed, m_Passed);
		if (i > 0) m_Passed.erase(std::remove_if(m_Passed.begin() + before, m_Passed.end(), &IsOfTheEnds), m_Passed.end());
		m_Layers[i].run.Show(*m_Pose, m_Layers[i].weight, layers[i].isAdditive);
		const AnimationClip* clip = m_Layers[i].run.Clip();
		if (clip && !clip->Next().empty() && m_Layers[i].run.IsAtEnd(speed)) m_Requests.push_back({clip->Next(), 0, 0, int(i)});
	}
	m_Pose->End();
}

}
