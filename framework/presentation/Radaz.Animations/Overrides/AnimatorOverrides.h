#pragma once
#include "../AnimatorCommands.h"
#include <engine/bundles/Addresses.h>
#include <engine/core/Log.h>

// Gives a character other movements for a while: an angry walk, a costume's own. What is put on last counts, and taking it
// off brings back what was there before.
namespace Radaz::Animations::Overrides
{

// What both kinds below share.
template <class TAsset>
class AnimatorOverrides : public Component
{
public:
	void PushOverrides(TAsset& overrides) { Push(overrides.Path(), Loading<TAsset>([&] { return &overrides; }), true); }

	// By their address, also in a bundle: now if they are loaded, else as soon as they are. Those that can't be change nothing.
	void PushOverrides(const std::string& address) { Push(address, Addresses::Load<TAsset>(address), Resources::IsLoaded<TAsset>(address)); }

	std::optional<std::string> PopOverrides() // says which, by their address; none when there are none
	{
		if (m_Pushed.empty()) return std::nullopt;
		const Pushed last = std::move(m_Pushed.back());
		m_Pushed.pop_back();
		if (last.change) Do(*last.change, &Commands::ICommand::Revert);
		return last.address;
	}

	void Clear() { while (PopOverrides()) {} }

protected:
	virtual std::shared_ptr<Commands::ICommand> ChangeTo(TAsset& overrides) = 0;
	virtual void Do(Commands::ICommand& change, void (Commands::ICommand::*what)()) { (change.*what)(); }

	Ref<Animator> _animator; // none: the one on its object

private:
	struct Pushed
	{
		std::string address;
		Loading<TAsset> coming;
		std::shared_ptr<Commands::ICommand> change; // none before they are there
		bool isDone = false;
	};

	void Push(const std::string& address, Loading<TAsset> coming, bool isThere)
	{
		if (!_animator) _animator = &Need<Animator>();
		m_Pushed.push_back({address, coming});
		if (isThere) coming.Finish();
		coming.WhenDone({this, &AnimatorOverrides::PutOn});
	}

	// In the order in which they were pushed, whichever comes first: or taking off the last would bring back the wrong ones.
	void PutOn()
	{
		for (Pushed& each : m_Pushed)
		{
			if (each.isDone) continue;
			if (!each.coming.IsDone()) return;
			each.isDone = true;
			if (TAsset* overrides = each.coming.Result()) Do(*(each.change = ChangeTo(*overrides)), &Commands::ICommand::Execute);
			else Log::Warning(fmt::format("{} keeps its movements, as {} can't be loaded: {}", Name(), each.address, each.coming.Error()), "Animator", this);
		}
	}

	std::vector<Pushed> m_Pushed;

	FIELDS(_animator)
};

// Which clips are played in place of others: assets/data/Bear/Angry.xml
//
//     <AnimatorClipOverridesAsset _isAdditive="true"><_clips><pair clip="Bear/Walk" by="Bear/Stomp"/></_clips></AnimatorClipOverridesAsset>
class AnimatorClipOverridesAsset : public DataAsset
{
public:
	struct Pair
	{
		Ref<AnimationClip> clip, by;
		FIELDS(clip, by)
	};

	const std::vector<Pair>& Clips() const { return _clips; }
	bool IsAdditive() const { return _isAdditive; } // leaves the other clips as they are; else these play their own again

private:
	std::vector<Pair> _clips;
	bool _isAdditive = false;

	FIELDS(_clips, _isAdditive)
};

//     bear->PushOverrides("Bear/Angry");
class AnimatorClipOverrides : public AnimatorOverrides<AnimatorClipOverridesAsset>
{
protected:
	void OnWake() override;
	std::shared_ptr<Commands::ICommand> ChangeTo(AnimatorClipOverridesAsset& overrides) override;
	void Do(Commands::ICommand& change, void (Commands::ICommand::*what)()) override;

private:
	Ref<AnimatorOverrideController> _controller;

	FIELDS()
};

// Exchanges the whole controller.
class AnimatorControllerOverrides : public AnimatorOverrides<AnimatorController>
{
protected:
	std::shared_ptr<Commands::ICommand> ChangeTo(AnimatorController& controller) override;

	FIELDS()
};

}
