/*
 * Implements small stateless helpers over versions, registered classes, dates, streams, floats,
 * object names and XML elements. The class queries go through AppDomainExtensions::GetTypes, which
 * filters Class::All with a predicate and hands back pointers to the listed classes. The version
 * helpers return a new Version and treat a negative part as absent.
 */
#include "SystemExtensions.h"
#include <engine/device/Device.h>
#include <limits>

namespace Radaz::Extensions
{

using Types::Version;

namespace
{

void CheckStep(int step) { if (step < 0) throw ArgumentOutOfRangeError("step"); }
// Keeps an absent part absent: NextMajor by 1 turns 1.2 into 2.0, not 2.0.0.
int ZeroIfThere(int part) { return part < 0 ? -1 : 0; }

}

Version VersionExtensions::NextMajor(const Version& self, int step)
{
	CheckStep(step);
	return {self.Major + step, 0, ZeroIfThere(self.Build), ZeroIfThere(self.Revision)};
}

Version VersionExtensions::NextMinor(const Version& self, int step)
{
	CheckStep(step);
	return {self.Major, self.Minor + step, ZeroIfThere(self.Build), ZeroIfThere(self.Revision)};
}

Version VersionExtensions::NextBuild(const Version& self, int step)
{
	CheckStep(step);
	return {self.Major, self.Minor, std::max(self.Build, 0) + step, ZeroIfThere(self.Revision)};
}

Version VersionExtensions::NextRevision(const Version& self, int step)
{
	CheckStep(step);
	return {self.Major, self.Minor, std::max(self.Build, 0), std::max(self.Revision, 0) + step};
}

Version VersionExtensions::WithStep(const Version& self, int major, int minor, int build, int revision)
{
	if (major < 0) throw ArgumentOutOfRangeError("major");
	if (minor < 0) throw ArgumentOutOfRangeError("minor");
	const int newBuild = self.Build + build, newRevision = self.Revision + revision;
	// A revision can't stand without a build: 1.2 with a revision step of 1 gives revision -1 + 1
	// = 0 while the build stays -1, so it throws. With a build step of 1 as well the result is
	// 1.2.0.0.
	if (newRevision >= 0 && newBuild < 0) throw ArgumentOutOfRangeError("build");
	return {self.Major + major, self.Minor + minor, std::max(newBuild, -1), std::max(newRevision, -1)};
}

std::vector<const Class*> AppDomainExtensions::GetTypes(const std::function<bool(const Class&)>& predicate)
{
	std::vector<const Class*> found;
	for (const Class* type : Class::All()) if (predicate(*type)) found.push_back(type);
	return found;
}

std::vector<const Class*> TypeExtensions::GetDerivedTypes(const Class& t)
{
	return AppDomainExtensions::GetTypes([&](const Class& type) { return type.Is(t); });
}

std::vector<const Class*> TypeExtensions::GetSubclassTypes(const Class& self, bool includeAbstract)
{
	// The class itself is excluded by address, and without includeAbstract so is a class whose
	// make is unset.
	return AppDomainExtensions::GetTypes([&](const Class& type) { return &type != &self && type.Is(self) && (includeAbstract || type.make); });
}

Version TypeExtensions::GetAssemblyVersion(const Class&) { return Version::Parse(Device::Version).value(); }

Date DateTimeExtensions::FromUnixTimeInMilliseconds(double milliseconds)
{
	const double limit = std::chrono::duration<double, std::milli>(Date::max().time_since_epoch()).count();
	// Checked before the cast, since a value too large for Date can't be converted; the negated
	// comparison turns NaN away too.
	if (!(std::abs(milliseconds) < limit)) throw ArgumentOutOfRangeError("milliseconds");
	return Date(std::chrono::duration_cast<Date::duration>(std::chrono::duration<double, std::milli>(milliseconds)));
}

int64_t StreamExtensions::IndexOf(std::istream& self, std::string_view value)
{
	if (!self.rdbuf()) throw std::invalid_argument("The self does not support reading.");
	int64_t position = self.tellg();
	std::string last; // as many bytes as the pattern has
	for (char byte = 0; last != value;)
	{
		if (!self.get(byte)) return -1;
		// The window slides by one byte, so overlapping beginnings are not lost: looking for "aab"
		// in "aaab" from 0, it holds "aaa", then "aab" at position 4, and the result is 4 - 3 = 1.
		if (last.size() == value.size()) last.erase(0, 1);
		last += byte;
		++position;
	}
	return position - int64_t(value.size());
}

float SingleExtensions::ToNearestPower(float self, float base)
{
	if (!(self > 0)) throw ArgumentOutOfRangeError("self");
	if (!(base > 1)) throw ArgumentOutOfRangeError("base");
	// Rounds the exponent, not the distance: 5.8 to the base 2 has the exponent 2.54, which rounds
	// to 3 and gives 8, although 4 is nearer.
	return std::pow(base, std::nearbyint(float(std::log(double(self)) / std::log(double(base)))));
}

float SingleExtensions::ToNearestValue(float self, const std::vector<float>& values)
{
	float nearest = self, distance = std::numeric_limits<float>::max();
	for (const float value : values)
	{
		if (!(std::abs(self - value) < distance)) continue;
		distance = std::abs(self - value);
		nearest = value;
	}
	return nearest;
}

std::string ObjectExtensions::GetNameWithoutClone(const SceneObject& self)
{
	constexpr std::string_view Clone = "(Clone)";
	std::string name = self.Name();
	// Searching on from the cut finds repeated marks: "Box(Clone)(Clone)" becomes "Box".
	for (size_t at = name.find(Clone); at != name.npos; at = name.find(Clone, at)) name.erase(at, Clone.size());
	return name;
}

SecurityElement XmlNodeExtensions::ToSecurityElement(const XmlElement& self)
{
	SecurityElement element{std::string(self.Name()), self.Text(), {}, {}};
	for (const auto& [name, value] : self.Attributes()) element.Attributes.emplace_back(name, value);
	for (const XmlElement child : self.Children()) element.Children.push_back(ToSecurityElement(child));
	return element;
}

}
