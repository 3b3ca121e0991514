#pragma once
#include <cstddef>
#include <memory_resource>
#include <vector>

namespace Engine
{

// Memory for lists that are needed only while a frame is written. Nothing goes back until all of it does at once, and the
// next frame works in the same place, so that the system is asked for more only when there is more to do than ever.
//
//     std::pmr::vector<Strip> strips(&plan.workbench);
class Workbench : public std::pmr::memory_resource
{
public:
	void Clear() // when none of its lists is left
	{
		if (!m_Extra.empty()) m_Room = std::vector<std::byte>(m_Used + m_Used / 4);
		m_Extra.clear();
		m_Used = 0;
	}

private:
	void* do_allocate(size_t bytes, size_t alignment) override
	{
		const size_t at = (m_Used + alignment - 1) / alignment * alignment;
		m_Used = at + bytes;
		return m_Used <= m_Room.size() ? m_Room.data() + at : m_Extra.emplace_back(bytes).data();
	}

	void do_deallocate(void*, size_t, size_t) override {}
	bool do_is_equal(const std::pmr::memory_resource& other) const noexcept override { return this == &other; }

	std::vector<std::byte> m_Room;
	std::vector<std::vector<std::byte>> m_Extra; // what found no room this time
	size_t m_Used = 0;
};

}
