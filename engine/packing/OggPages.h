#pragma once
#include <algorithm>
#include <ogg/ogg.h>
#include <string>
#include <vector>

namespace Engine
{

// The pages of an Ogg file, which lie there in the order of their times, whatever stream they belong to.
class OggPages
{
public:
	static constexpr double First = -2, Headers = -1; // times of the pages that tell what follows

	// Of a stream: all that is full, or everything that has been put into it. TimeOf tells when a page is over. Streams come one
	// after the other.
	template <class TimeOf> void Take(ogg_stream_state& stream, bool isAll, TimeOf timeOf)
	{
		ogg_page page;
		while (isAll ? ogg_stream_flush(&stream, &page) : ogg_stream_pageout(&stream, &page))
		{
			const int64_t end = ogg_page_granulepos(&page); // -1: nothing ends here, for a large picture goes on over several pages
			const double time = ogg_page_bos(&page) ? First : end < 0 ? std::max(m_Pages.back().time, 0.) : timeOf(end);
			m_Pages.push_back({time, std::string(reinterpret_cast<char*>(page.header), size_t(page.header_len)).append(reinterpret_cast<char*>(page.body), size_t(page.body_len))});
		}
	}

	std::string File()
	{
		std::stable_sort(m_Pages.begin(), m_Pages.end(), [](const Page& a, const Page& b) { return a.time < b.time; });
		std::string file;
		for (const Page& page : m_Pages) file += page.bytes;
		return file;
	}

private:
	struct Page
	{
		double time;
		std::string bytes;
	};
	std::vector<Page> m_Pages;
};

}
