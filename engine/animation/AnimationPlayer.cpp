/*
 * Calls the players that are switched on once a frame, and delivers the events of clips. OnEnable
 * and OnDisable keep the list that AnimationPhase::Run walks. Send goes up from the animated
 * object until it meets one with a listener, and Sender names the animated object for as long as
 * the calls last.
 */
#include "AnimationPlayer.h"
#include <engine/core/Class.h>
#include <engine/core/FrameLoop.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>
#include <fmt/format.h>

namespace Engine
{

struct AnimationPhase
{
	static inline PerRun<std::vector<AnimationPlayer*>> s_Players; // none where one has been switched off in this pass

	static void Run()
	{
		auto& players = *s_Players;
		const float seconds = Time::Frame();
		// Players switched on during the pass are appended beyond count and wait for the next
		// frame. An index stays good when the vector grows.
		for (size_t i = 0, count = players.size(); i < count; ++i)
			if (AnimationPlayer* player = players[i]) Log::Guard(player, [&] { player->Animate(seconds); });
		std::erase(players, nullptr);
	}
};

static const LoadHook s_PlayerHook(LoadPoint::AfterCodeLoad, [] { FrameLoop::Add<AnimationPhase>(FramePhase::Animation, &AnimationPhase::Run); });

void AnimationPlayer::OnEnable() { AnimationPhase::s_Players->push_back(this); }

void AnimationPlayer::OnDisable()
{
	auto& players = *AnimationPhase::s_Players;
	// Erasing here would shift the players behind this one in the middle of Run's walk, and one
	// would be skipped.
	std::replace(players.begin(), players.end(), this, static_cast<AnimationPlayer*>(nullptr));
}

static const SceneObject* s_Sender = nullptr;

const SceneObject* AnimationPlayer::Sender() { return s_Sender; }

void AnimationPlayer::Send(const SceneObject& from, const ClipEvent& event)
{
	// A listener may cause another Send, so the outer sender is remembered and put back at the
	// end.
	const SceneObject* const senderBefore = std::exchange(s_Sender, &from);
	bool isHeard = event.method == AnimationClip::StartEvent || event.method == AnimationClip::EndEvent; // few listen to these
	for (const SceneObject* object = &from; object; object = object->Parent())
	{
		bool isHeardHere = false;
		for (size_t i = 0; i < object->Components().size(); ++i) // by index: a listener may add others
		{
			Component* component = object->Components()[i];
			const Class* type = Class::FindOf(*component);
			if (!type || component->IsDestroyed() || !type->FindMethod(event.method)) continue;
			isHeard = isHeardHere = true;
			Log::Guard(component, [&] { CallByName(*component, event.method, event.argument); });
		}
		if (isHeardHere) break;
	}
	if (!isHeard) Log::Warning(fmt::format("nobody at {} or above has the method {} that its clip calls", from.Path(), event.method), "Animator", &from);
	s_Sender = senderBefore;
}

void AnimationPlayer::Send(const SceneObject& from, std::vector<const ClipEvent*>& events)
{
	auto sent = std::exchange(events, {}); // a listener may bring more of them
	for (const ClipEvent* event : sent) Send(from, *event);
	sent.clear();
	if (events.empty()) events.swap(sent); // to keep its memory
}

}
