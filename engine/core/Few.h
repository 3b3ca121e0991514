#pragma once
#include "Namespace.h"
#include <array>
#include <stdexcept>
#include <string>
#include <vector>

namespace Engine
{

// A list that needs no memory of its own as long as it is short: for answers that are asked for in every frame.
template <class T, size_t Usual = 8>
class Few
{
public:
	void push_back(T item)
	{
		if (m_Count == Usual && m_Many.empty()) m_Many.assign(std::make_move_iterator(m_First.begin()), std::make_move_iterator(m_First.end()));
		if (m_Count++ < Usual) m_First[m_Count - 1] = std::move(item);
		else m_Many.push_back(std::move(item));
	}

	size_t size() const { return m_Count; }
	bool empty() const { return m_Count == 0; }
	T* begin() { return m_Many.empty() ? m_First.data() : m_Many.data(); }
	T* end() { return begin() + m_Count; }
	const T* begin() const { return const_cast<Few*>(this)->begin(); }
	const T* end() const { return begin() + m_Count; }
	T& operator[](size_t index) { return begin()[index]; }
	const T& operator[](size_t index) const { return begin()[index]; }
	const T& front() const { return at(0); }
	const T& at(size_t index) const
	{
		if (index >= m_Count) throw std::out_of_range("a list of " + std::to_string(m_Count) + " has no entry " + std::to_string(index));
		return begin()[index];
	}
	operator std::vector<T>() const { return {begin(), end()}; }

private:
	std::array<T, Usual> m_First{};
	std::vector<T> m_Many; // all of them, once they are more than usual
	size_t m_Count = 0;
};

}
