#pragma once
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <atomic>
#include <condition_variable>
#include <engine/web/WebRequest.h>
#include <mutex>
#include <thread>

namespace Radaz::CrashReports
{

// Leaves breadcrumbs of what happens to the app as a whole, and notices when no frame comes any more: that is an error as soon
// as one comes again, and else reported at the next start, like a crash.
class AppWatch : public Patterns::Singleton::SingletonComponent<AppWatch>
{
public:
	static inline std::atomic<std::chrono::milliseconds> Patience{std::chrono::seconds(5)}; // with a frame

	~AppWatch() override { SetNoticesHangs(false); }
	void SetNoticesHangs(bool isNoticing);

protected:
	void Initialize() override;
	void OnFrame() override;
	void OnAppPause(bool isPaused) override;
	void OnAppQuit() override { SetNoticesHangs(false); } // the end takes as long as it takes

private:
	void WatchFrames(); // on a thread of its own
	void OnWebAnswer(const WebRequest& request);
	void OnReachabilityChanged();
	void OnSizeChanged();

	std::thread m_Thread;
	std::mutex m_Mutex;
	std::condition_variable m_HasChanged;
	bool m_IsEnding = false;
	std::atomic<int> m_Frames = 0;
	std::atomic<bool> m_IsAway = false, m_HasHung = false;

	FIELDS()
};

}
