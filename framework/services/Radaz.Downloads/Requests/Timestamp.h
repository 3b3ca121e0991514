#pragma once
#include <engine/files/Date.h>

namespace Radaz::Downloads::Requests
{

class Timestamp
{
public:
	static double GetUnixTimestamp(); // whole seconds, by the device's clock
	static double GetUnixTimestampMilliseconds();
	static Date GetUTCDateTime(); // players can't turn on these two
	static Date GetDateTime();    // when that day began
};

// A stopwatch. Setting the device's clock doesn't touch it.
class DurationTracker
{
public:
	void Begin() { BeginInMilliseconds(); }
	void BeginInMilliseconds();
	double End();                      // whole seconds; 0 from then on, until it begins again
	double EndInMilliseconds();
	double CurrentTimeElapsed() const; // whole seconds; it goes on

private:
	double Elapsed() const;

	std::optional<double> m_Start;
};

}
