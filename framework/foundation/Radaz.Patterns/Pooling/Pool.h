#pragma once
#include <engine/core/Event.h>
#include <functional>
#include <stdexcept>
#include <vector>

namespace Radaz::Patterns::Pooling::Generic
{

// Keeps objects that are dear to make for the next use. It makes new ones when none is idle, without limit, and never
// destroys one. T is a handle: a pointer or a Ref. What others have destroyed isn't handed out any more.
//
//     Pool<Gem*> gems([&] { return Copy(*m_GemPrefab); });
//     gems.ActionOnGet.Add([](Gem* gem) { gem->Owner().SetActive(true); });
//     Gem* gem = gems.Get();
//     gems.Release(gem);
template <class T>
class Pool
{
public:
	using Factory = std::function<T()>;
	using Action = Callback<T>;

	Event<T> ActionOnCreate, ActionOnGet, ActionOnRelease;

	explicit Pool(Factory factory = {}, Action onCreate = {}, Action onGet = {}, Action onRelease = {}) : m_Factory(std::move(factory))
	{
		if (onCreate) ActionOnCreate.Add(std::move(onCreate));
		if (onGet) ActionOnGet.Add(std::move(onGet));
		if (onRelease) ActionOnRelease.Add(std::move(onRelease));
	}

	int CountAll() const { return m_CountAll; }
	int CountInactive() const { return int(m_Idle.size()); }
	int CountActive() const { return CountAll() - CountInactive(); }

	void Create() // one more idle object
	{
		T made = m_Factory ? m_Factory() : T{};
		m_Idle.emplace_back(made);
		++m_CountAll;
		ActionOnCreate(made);
	}

	T Get()
	{
		while (!m_Idle.empty() && m_Idle.back().IsGone()) m_Idle.pop_back();
		if (m_Idle.empty()) Create();
		T instance = std::move(m_Idle.back().instance);
		m_Idle.pop_back();
		ActionOnGet(instance);
		return instance;
	}

	std::vector<T> Get(int count)
	{
		std::vector<T> instances;
		for (int i = 0; i < count; ++i) if (T instance = Get(); instance != T{}) instances.push_back(std::move(instance));
		return instances;
	}

	void Release(T instance)
	{
		if (instance == T{}) return;
		if (!m_Idle.empty() && !m_Idle.back().IsGone() && m_Idle.back().instance == instance)
			throw std::logic_error("Attempted to release an object that is already released to Pool.");
		ActionOnRelease(instance);
		m_Idle.emplace_back(std::move(instance));
	}

	void Release(const std::vector<T>& instances) { for (const T& instance : instances) Release(instance); }
	void Fill(int count) { Release(Get(count)); } // at least so many are idle afterwards
	void Clear() { m_Idle.clear(); }              // forgets the idle ones, without destroying them

private:
	struct Idle
	{
		T instance;
		WeakLife life; // of those that can be destroyed

		explicit Idle(T object) : instance(std::move(object))
		{
			if constexpr (std::is_convertible_v<T, const Object*>) life = WeakLife(instance);
		}
		bool IsGone() const { return life.WasGiven() && life.IsOver(); }
	};

	Factory m_Factory;
	std::vector<Idle> m_Idle; // the next one last
	int m_CountAll = 0;
};

}
