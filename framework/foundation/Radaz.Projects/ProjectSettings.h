/*
 * Offers the project's short code through one interface, which both a plain value class and the
 * asset around it implement. The asset is a module of the framework's settings, where the static
 * class finds it, so callers needn't know which class answers.
 */
#pragma once
#include <Radaz.Initialization.Settings/FrameworkSettings.h>

namespace Radaz::Projects
{

class IProjectSettings
{
public:
	virtual ~IProjectSettings() = default;
	virtual std::string ProjectShortCode() const = 0; // three characters
};

class ProjectSettings : public IProjectSettings
{
public:
	std::string ProjectShortCode() const override { return _projectShortCode; }
	// Takes the code as it is, without checking its length.
	void SetProjectShortCode(std::string shortCode) { _projectShortCode = std::move(shortCode); }

private:
	std::string _projectShortCode;

	FIELDS(_projectShortCode)
};

namespace Assets
{

class ProjectSettingsAsset : public Initialization::ModuleSettings, public IProjectSettings
{
public:
	std::string ProjectShortCode() const override { return _settings.ProjectShortCode(); }

private:
	ProjectSettings _settings;

	FIELDS(_settings)
};

}

class RadazProjectSettings
{
public:
	static const IProjectSettings* Settings(); // none when the framework's settings have none
	static std::string ProjectShortCode();
};

}
