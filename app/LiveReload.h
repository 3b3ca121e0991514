#pragma once
#include <atomic>
#include <thread>

// While the app runs, a changed scene, picture or text shows without a restart: it watches assets/, lets the build make
// what is made of them, and loads the open scenes anew.
class LiveReload
{
public:
	LiveReload();
	~LiveReload();

private:
	void Watch();

	std::atomic<bool> m_IsEnding = false;
	std::thread m_Thread;
};
