#pragma once
#include "View.h"

namespace Radaz::Flow
{

// Views that lie on each other, the lowest first. One that has been destroyed by others is none in its place.
class ViewStack
{
public:
	struct Entry
	{
		Ref<View> view;
		bool hasOverlay = false; // what lies behind it is darkened
	};

	bool IsEmpty() const { return m_Entries.empty(); }
	int Count() const { return int(m_Entries.size()); }
	const std::vector<Entry>& Entries() const { return m_Entries; }

	void Push(Entry entry) { m_Entries.push_back(std::move(entry)); }
	Entry Pop()
	{
		if (IsEmpty()) return {};
		Entry top = std::move(m_Entries.back());
		m_Entries.pop_back();
		return top;
	}
	View* Peek() const { return IsEmpty() ? nullptr : m_Entries.back().view.Get(); }

	int IndexOf(std::string_view viewKey) const // -1 when it isn't there
	{
		for (int i = 0; i < Count(); ++i) if (m_Entries[i].view && m_Entries[i].view->Key == viewKey) return i;
		return -1;
	}

private:
	std::vector<Entry> m_Entries;
};

}
