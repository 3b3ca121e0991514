#pragma once
#include <atomic>
#include <thread>

// While the app runs, a changed scene, picture, text, sound or shader shows without a restart: it watches assets/, lets the
// build make what is made of them, and begins the open scene again. A file that is broken changes nothing but the log;
// only of a shader's code the mistakes show when it draws.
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
