#pragma once
#include "Namespace.h"
#include <functional>
#include <memory>
#include <vector>

namespace Engine
{

// What the whole app shares (gravity, the speed of time, touches) is now and then needed otherwise for a while. Who
// needs it so holds a Claim, as a rule as a member of a component: it ends with its owner, or earlier by End().
//
//     Claim m_Gravity;
//     m_Gravity = Physics2D::ClaimGravity({0, -1400});
//
// Several may stand at a time and end in any order: the newest one that still stands holds. Without any all is as before.
class [[nodiscard]] Claim
{
public:
	Claim();
	explicit Claim(std::function<void()> end);
	Claim(Claim&& other) noexcept;
	Claim& operator=(Claim other); // the new one stands already: nothing is put back in between
	~Claim();

	void End();
	bool Stands() const { return bool(m_End); }

private:
	std::function<void()> m_End;
};

// The other side: all claims to one value of the app, which is read and set by these functions.
//
//     Claim Time::ClaimScale(float scale)
//     {
//         static PerRun<Claims<float>> s_Claims{{&Time::Scale, &Time::SetScale}};
//         return s_Claims->Add(scale);
//     }
template <class T>
class Claims
{
public:
	Claims(T (*get)(), void (*set)(T)) : m_List(std::make_shared<List>(List{get, set})) {}
	Claims(const Claims& other) : Claims(other.m_List->get, other.m_List->set) {} // each run begins without any
	Claims& operator=(Claims other)
	{
		std::swap(m_List, other.m_List);
		return *this;
	}

	Claim Add(T value)
	{
		List& list = *m_List;
		if (list.standing.empty()) list.before = list.get();
		const auto claim = std::make_shared<T>(std::move(value));
		list.standing.push_back(claim);
		list.set(*claim);
		return Claim([claim, all = std::weak_ptr(m_List)] { if (const auto list = all.lock()) list->End(claim); });
	}

private:
	struct List
	{
		T (*get)();
		void (*set)(T);
		T before{};
		std::vector<std::shared_ptr<T>> standing;

		void End(const std::shared_ptr<T>& claim)
		{
			const bool didHold = standing.back() == claim;
			std::erase(standing, claim);
			if (didHold) set(standing.empty() ? before : *standing.back());
		}
	};

	std::shared_ptr<List> m_List;
};

}
