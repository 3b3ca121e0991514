/*
 * Keeps the views in a vector whose back is the top. A destroyed view's entry keeps its place, so
 * IndexOf passes over it and Peek can give none.
 */
#include "ViewStack.h"

namespace Radaz::Flow
{

void ViewStack::Push(Entry entry) { m_Entries.push_back(std::move(entry)); }

ViewStack::Entry ViewStack::Pop()
{
	if (IsEmpty()) return {};
	Entry top = std::move(m_Entries.back());
	m_Entries.pop_back();
	return top;
}

View* ViewStack::Peek() const { return IsEmpty() ? nullptr : m_Entries.back().view.Get(); }

int ViewStack::IndexOf(std::string_view viewKey) const
{
	for (int i = 0; i < Count(); ++i) if (m_Entries[i].view && m_Entries[i].view->Key == viewKey) return i;
	return -1;
}

}
