#pragma once
#include "Namespace.h"
#include <functional>
#include <utility>

namespace Engine
{

// A static that belongs to one run of the app. Statics outlive scenes; a new run (each test begins one) sets them back.
//
//     static PerRun<int> s_RoundsPlayed;            // 0 again in the next run
//     static PerRun<float> s_Volume{0.5f};
//     *s_RoundsPlayed += 1;
class PerRunBase
{
public:
	static void ResetAll(); // the youngest first

protected:
	PerRunBase();
	virtual ~PerRunBase();
	virtual void Reset() = 0;

private:
	PerRunBase* m_Next;
};

template <class T>
class PerRun : PerRunBase
{
public:
	PerRun() : m_First([] { return T(); }) {}
	explicit PerRun(T first) : m_First([first] { return first; }), m_Value(first) {}

	T& operator*() { return m_Value; }
	const T& operator*() const { return m_Value; }
	T* operator->() { return &m_Value; }
	const T* operator->() const { return &m_Value; }

private:
	void Reset() override { m_Value = m_First(); }

	std::function<T()> m_First;
	T m_Value{};
};

}
