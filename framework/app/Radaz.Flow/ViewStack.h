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

	void Push(Entry entry);
	Entry Pop();
	View* Peek() const;
	int IndexOf(std::string_view viewKey) const; // -1 when it isn't there

private:
	std::vector<Entry> m_Entries;
};

}
