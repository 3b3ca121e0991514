/*
 * Holds the choices for packing an atlas, as plain values with defaults. One struct has those of
 * the first format and is a base of both the newer settings and RadazSpriteAtlasBuilder, which
 * lets the builder hand its old values over in a single assignment. IsInitialized tells whether
 * that has been done.
 */
#pragma once
#include <engine/core/Class.h>
#include <engine/core/Resources.h>
#include <engine/drawing/Color.h>
#include <engine/drawing/Shader.h>

namespace Radaz::Sprites::AtlasBuilder
{

enum class RadazSpriteShaderType { PreMultipliedAlpha, BlendAlpha, Custom };
// Each value is a bit of its own, so several fit in one field: BestAreaFit with BottomLeftRule is
// 1 + 8 = 9. A scoped enum has no | of its own, so combining them takes casts.
enum class RadazSpritePackingAlgorithm { BestAreaFit = 1, BestLongSideFit = 2, BestShortSideFit = 4, BottomLeftRule = 8 }; // flags
enum class RadazSpriteTextureCompression { Uncompressed, Reduced16Bit, Compressed };

// The settings that builders of the first format held themselves.
struct LegacyBuildSettings
{
	RadazSpriteShaderType ShaderType = RadazSpriteShaderType::BlendAlpha;
	std::string CustomShader;
	bool FixBilinearFiltering = true;
	int BilinearFilteringPassCount = 1;
	float ScaleFactor = 1;
	RadazSpritePackingAlgorithm PackAlgorithms = RadazSpritePackingAlgorithm::BottomLeftRule;
	bool UsePvrtcExtraPadding = false;
	int PvrtcExtraPadding = 9;
	bool UseDicing = false;
	bool NormalizeVertices = false;
	int MaxVerticesCount = 2;
	bool DetectIdentical = false;
	float ColorTolerance = 0.02f;
	float AlphaTolerance = 0.05f;
	bool CanCreateMultipleAtlases = true;
	RadazSpriteTextureCompression AtlasCompression = RadazSpriteTextureCompression::Uncompressed;
	bool AutoSyncFiles = true;
	bool UseResolutionInName = true;

	FIELDS(ShaderType, CustomShader, FixBilinearFiltering, BilinearFilteringPassCount, ScaleFactor, PackAlgorithms, UsePvrtcExtraPadding,
		PvrtcExtraPadding, UseDicing, NormalizeVertices, MaxVerticesCount, DetectIdentical, ColorTolerance, AlphaTolerance,
		CanCreateMultipleAtlases, AtlasCompression, AutoSyncFiles, UseResolutionInName)
};

struct RadazSpriteAtlasBuildSettings : LegacyBuildSettings
{
	// The same 2 is written out at MaxVerticesCount in the base, so a change of one doesn't reach
	// the other.
	static constexpr int DefaultMaxVerticesCount = 2;

	bool DiscardPaddedTransparency = true;
	bool UseDithering = false;
	Color DiscardColor{1, 0, 1, 1};
	Color DiscardColorTolerance{0, 0, 0, 0};
	bool UseDiscardColor = false;
	bool OverlapVertices = true;
	bool DeleteSourceTextures = false;
	bool UseSpriteGroups = false;
	// While this is false, CheckSettingsFormat writes over all inherited fields here.
	bool IsInitialized = false;

	RadazSpriteAtlasBuildSettings Copy() const { return *this; }
	// Takes IsInitialized along too, so settings copied from some that were never initialized
	// count as uninitialized again.
	void CopyFrom(const RadazSpriteAtlasBuildSettings& other) { *this = other; }

	FIELDS(DiscardPaddedTransparency, UseDithering, DiscardColor, DiscardColorTolerance, UseDiscardColor, OverlapVertices,
		DeleteSourceTextures, UseSpriteGroups, IsInitialized)
};

}
