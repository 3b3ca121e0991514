#pragma once
#include <algorithm>
#include <deque>
#include <stdexcept>
#include <vector>

namespace Radaz::Types
{

// Keeps the youngest items: when there are more than the limit, the oldest go.
template <class T>
class FixedSizedQueue
{
public:
	explicit FixedSizedQueue(int size) : m_Limit(size) {}
	explicit FixedSizedQueue(const std::vector<T>& collection) : m_Items(collection.begin(), collection.end()), m_Limit(int(collection.size())) {}

	int Limit() const { return m_Limit; }
	void SetLimit(int limit)
	{
		m_Limit = limit;
		Trim();
	}

	void Enqueue(T item)
	{
		m_Items.push_back(std::move(item));
		Trim();
	}

	T Dequeue() // the oldest; throws when there is none
	{
		T item = Peek();
		m_Items.pop_front();
		return item;
	}

	const T& Peek() const
	{
		if (m_Items.empty()) throw std::out_of_range("the queue is empty");
		return m_Items.front();
	}

	int Count() const { return int(m_Items.size()); }
	bool Contains(const T& item) const { return std::find(m_Items.begin(), m_Items.end(), item) != m_Items.end(); }
	std::vector<T> ToArray() const { return {m_Items.begin(), m_Items.end()}; }
	void CopyTo(std::vector<T>& array, int index) const // which has to have room for all
	{
		if (index < 0 || size_t(index) + m_Items.size() > array.size()) throw std::out_of_range("the array is too short");
		std::copy(begin(), end(), array.begin() + index);
	}
	void Clear() { m_Items.clear(); }
	void TrimExcess() { m_Items.shrink_to_fit(); } // of the memory
	auto begin() const { return m_Items.begin(); }
	auto end() const { return m_Items.end(); }

private:
	void Trim() { while (Count() > std::max(m_Limit, 0)) m_Items.pop_front(); }

	std::deque<T> m_Items;
	int m_Limit;
};

}
