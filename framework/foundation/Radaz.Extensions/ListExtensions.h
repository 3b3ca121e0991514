/*
 * Helpers for vectors, sets and tables of columns: searching, picking, shuffling, sorting and
 * copying. Those that change a list work on the caller's object, while the others return a new
 * one. Both ways to shuffle end in one loop and differ in where its random numbers come from.
 * Tables are sorted by columns, and sorting rows turns the table, sorts its columns and turns it
 * back. Bad indices are reported as errors before anything is changed.
 */
#pragma once
#include <Radaz.Types/Errors.h>
#include <algorithm>
#include <engine/core/GlobalRandom.h>
#include <set>
#include <vector>

namespace Radaz::Extensions
{

class IListExtensions
{
public:
	// The list becomes the collection's items, the last one first.
	template <class T> static void AddRangeReverse(std::vector<T>& self, std::vector<T> collection)
	{
		// The collection came by value, so turning it round leaves the caller's own list as it
		// was.
		std::reverse(collection.begin(), collection.end());
		self = std::move(collection);
	}

	// Looks at the entries from startIndex to just before endIndex, which has to be an entry's index too. What lies outside
	// the list is an error here, and finds nothing in ContainsWithin.
	template <class T> static bool ContainsInRange(const std::vector<T>& self, const T& value, int startIndex, int endIndex)
	{
		if (startIndex < 0 || startIndex >= int(self.size())) throw ArgumentOutOfRangeError("startIndex");
		if (endIndex < 0 || endIndex >= int(self.size())) throw ArgumentOutOfRangeError("endIndex");
		if (endIndex < startIndex) throw ArgumentError("the end lies before the start", "endIndex");
		// In a list of 4, the indices 1 and 3 look at the entries 1 and 2. An equal start and end
		// look at none and answer false.
		return std::find(self.begin() + startIndex, self.begin() + endIndex, value) != self.begin() + endIndex;
	}
	template <class T> static bool ContainsWithin(const std::vector<T>& self, const T& value, int startIndex, int endIndex)
	{
		// The same limits as in ContainsInRange, tested first, so that its errors can't arise from
		// here.
		return startIndex >= 0 && startIndex < endIndex && endIndex < int(self.size()) && ContainsInRange(self, value, startIndex, endIndex);
	}

	template <class T, class Match> static std::vector<T> FindAll(const std::vector<T>& self, Match match)
	{
		std::vector<T> found;
		std::copy_if(self.begin(), self.end(), std::back_inserter(found), match);
		return found;
	}

	// An empty list gives T{} and draws no number. Otherwise one is drawn from the shared
	// generator, which moves on for its other users too, unlike in Shuffle without a generator.
	template <class T> static T GetRandom(const std::vector<T>& self) { return self.empty() ? T{} : self[GlobalRandom::Range(0, int(self.size()))]; }
	template <class T> static bool IsNullOrEmpty(const std::vector<T>& self) { return self.empty(); }

	template <class T> static void RemoveDuplicates(std::vector<T>& self) // the first of each stays
	{
		std::vector<T> kept;
		// Needs no more than == from T, but compares each item with those kept so far, so the time
		// grows with the square of the length. {3, 1, 3, 2, 1} becomes {3, 1, 2}.
		for (T& item : self) if (std::find(kept.begin(), kept.end(), item) == kept.end()) kept.push_back(std::move(item));
		self = std::move(kept);
	}

	// With a generator of its own, so that the numbers that levels are made from stay the same.
	template <class T> static void Shuffle(std::vector<T>& self)
	{
		RandomGenerator random(ShuffleSeed());
		// The remainder is taken before the number is narrowed to int, so the index can't be
		// negative.
		const auto next = [&](int end) { return int(random.Next() % uint64_t(end)); };
		ShuffleWith(self, next);
	}
	// The order follows from the caller's generator: the same state and the same length give the
	// same swaps.
	template <class T, class Random> static void Shuffle(std::vector<T>& self, Random& random) // random.Next(n): 0 to n - 1
	{
		ShuffleWith(self, [&](int end) { return random.Next(end); });
	}

	// Entries that count as equal may change places; WithSortedColumns keeps their order.
	template <class T, class Comparer = std::less<T>> static void Sort(std::vector<T>& self, Comparer isBefore = {}) { std::sort(self.begin(), self.end(), isBefore); }
	template <class T> static std::vector<T> ToArray(const std::vector<T>& self) { return self; }

private:
	static uint64_t ShuffleSeed(); // another one each time

	template <class T, class Next> static void ShuffleWith(std::vector<T>& self, Next next)
	{
		// Each place from the last down to the second is swapped with one at or before it. Next
		// must give 0 to i, with i itself among them, so that an entry can also stay. Four entries
		// ask for numbers below 4, 3 and 2; an empty list or a single entry asks for none.
		for (int i = int(self.size()) - 1; i >= 1; --i) std::swap(self[i], self[next(i + 1)]);
	}
};

// Tables of columns: self[column][row].
class ArrayExtensions
{
public:
	template <class T> using Array = std::vector<std::vector<T>>;

	template <class T> static void CopyTo(const Array<T>& self, Array<T>& other)
	{
		const auto isSameSize = [](const auto& a, const auto& b) { return a.size() == b.size(); };
		// The target must already have as many columns, each as long as its counterpart. With both
		// ends given, a different count of columns is a difference too, not a read past the end.
		if (!std::equal(self.begin(), self.end(), other.begin(), other.end(), isSameSize)) throw ArgumentError("the sizes differ", "other");
		other = self;
	}

	// The columns from startIndex to just before endIndex, ordered by what they have in one row.
	template <class T, class Comparer = std::less<T>>
	static Array<T> WithSortedColumns(Array<T> self, int rowIndex, int startIndex, int endIndex, Comparer isBefore = {})
	{
		// The first column stands for all, so the others must be at least as long: the comparison
		// reads rowIndex in each without a check.
		const int rows = self.empty() ? 0 : int(self[0].size());
		CheckRange(startIndex, endIndex, int(self.size()));
		if (rowIndex < 0 || rowIndex >= rows) throw ArgumentOutOfRangeError("rowIndex");
		const auto isColumnBefore = [&](const auto& a, const auto& b) { return isBefore(a[rowIndex], b[rowIndex]); };
		// Whole columns move, and those with equal values keep their order. By row 0 from 0 to 2,
		// the columns {3, 7}, {1, 8}, {2, 9} become {1, 8}, {3, 7}, {2, 9}. A start at or after
		// the end sorts nothing.
		if (startIndex < endIndex) std::stable_sort(self.begin() + startIndex, self.begin() + endIndex, isColumnBefore);
		return self;
	}

	template <class T, class Comparer = std::less<T>>
	static Array<T> WithSortedRows(const Array<T>& self, int columnIndex, int startIndex, int endIndex, Comparer isBefore = {})
	{
		CheckRange(startIndex, endIndex, self.empty() ? 0 : int(self[0].size()));
		// Checked here although WithSortedColumns checks it again, so that the error bears the
		// name of this method's parameter.
		if (columnIndex < 0 || columnIndex >= int(self.size())) throw ArgumentOutOfRangeError("columnIndex");
		// In the turned table the rows are columns and columnIndex is a row, so the column sort
		// does the work.
		return Turned(WithSortedColumns(Turned(self), columnIndex, startIndex, endIndex, isBefore));
	}

	template <class T, class... More> static void SortColumns(Array<T>& self, int rowIndex, int startIndex, int endIndex, More... comparer)
	{
		// The table is replaced after the sort has succeeded, so an error leaves it as it was.
		self = WithSortedColumns(self, rowIndex, startIndex, endIndex, comparer...);
	}
	template <class T, class... More> static void SortRows(Array<T>& self, int columnIndex, int startIndex, int endIndex, More... comparer)
	{
		self = WithSortedRows(self, columnIndex, startIndex, endIndex, comparer...);
	}

private:
	// The start must be an existing index, so an empty table is always an error. The end may equal
	// the count, which takes in the last entry.
	static void CheckRange(int startIndex, int endIndex, int count)
	{
		if (startIndex < 0 || startIndex >= count) throw ArgumentOutOfRangeError("startIndex");
		if (endIndex < 0 || endIndex > count) throw ArgumentOutOfRangeError("endIndex");
	}

	template <class T> static Array<T> Turned(const Array<T>& self)
	{
		// 2 columns of 3 rows become 3 columns of 2. The size comes from the first column, so no
		// later one may be longer.
		Array<T> turned(self.empty() ? 0 : self[0].size());
		for (const auto& column : self) for (size_t row = 0; row < column.size(); ++row) turned[row].push_back(column[row]);
		return turned;
	}
};

class EnumerableExtensions
{
public:
	template <class Sequence, class Action> static void ForEach(const Sequence& self, Action action) { for (const auto& item : self) action(item); }
};

class HashSetExtensions
{
public:
	// Items that the set already has are passed over; ToArray gives them back in ascending order.
	template <class T> static void AddRange(std::set<T>& self, const std::vector<T>& items) { self.insert(items.begin(), items.end()); }
	template <class T> static std::vector<T> ToArray(const std::set<T>& self) { return {self.begin(), self.end()}; }
};

class ListExtensions
{
public:
	// The pointer holds until the vector gets new memory, for instance by growing, or is
	// destroyed.
	template <class T> static T* GetBackingArray(std::vector<T>& self) { return self.data(); } // its own memory, not a copy
};

}
