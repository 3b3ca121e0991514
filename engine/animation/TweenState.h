#pragma once
#include "Tween.h"

namespace Engine
{

// One tween: what it moves and where on its way it is. Everything about it follows from its time, so it can be moved to
// any moment, forwards and backwards; that is how loops and sequences work.
struct TweenState
{
	using Number = glm::vec4;
	using SharedCall = std::shared_ptr<const Callback<>>; // lives on while it runs, also when another one takes its place

	// One piece of a sequence: a tween or a call.
	struct Part
	{
		double begin;
		std::shared_ptr<TweenState> tween;
		SharedCall call;
	};

	static constexpr double NotBegun = -1;

	void MoveTo(double next, bool isQuiet = false); // quiet: without calling anybody
	void SetBack();                                 // to its start, to run again; keeps where it starts from
	double End() const;                             // of all passes, with the delay; infinite without end
	bool TargetIsGone() const { return hasTarget && targetLife.IsOver(); }
	bool HasLostAll() const; // a sequence whose tweens have all been stopped or have lost their targets
	bool IsOver() const { return isKilled || isComplete; }

	// ---- what moves ----
	const Object* target = nullptr;
	WeakLife targetLife;
	bool hasTarget = false;
	std::function<Number()> get; // none in sequences and delays
	std::function<void(const Number&)> set;
	Number from{0}, to{0};
	Number added{0}; // so far, on top of others
	bool isRelative = false, isAdditive = false, isSnapped = false, isTurn = false, isPunch = false;

	// ---- when ----
	float delay = 0, length = 0;
	int loops = 1;
	LoopMode loopMode = LoopMode::Restart;
	std::function<float(float)> ease = [](float time) { return Eased(Ease::Default, time); };
	bool usesRealTime = false;

	// ---- where it is ----
	double time = NotBegun;
	int passesDone = 0;
	bool hasStart = false; // knows where it starts from
	bool isPaused = false, isComplete = false, isKilled = false;
	bool isPart = false;   // a sequence moves it
	bool isListed = false; // the frame moves it

	const Object* idObject = nullptr;
	std::string idText;
	SharedCall calls[4];

	// ---- of a sequence ----
	std::vector<Part> parts;
	double lastBegin = 0;
	double playhead = NotBegun;
	int playedPass = 0;

private:
	void Begin(bool isQuiet);
	const TweenState* OtherPunch() const; // that swings the same value just now
	void Show(int pass, double inPass, bool isQuiet);
	void SetPartsBack();
	void PlayParts(int pass, double to, bool isQuiet);
	void MovePlayhead(double to, bool isQuiet);
	bool IsBackwards(int pass) const { return loopMode == LoopMode::YoYo && pass % 2; }
};

}
