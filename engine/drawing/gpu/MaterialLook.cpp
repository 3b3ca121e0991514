/*
 * Works out a material's properties into colours, effects, a brush, values and the programs to
 * draw with. Of hands out the look that the material keeps, and renews it when the material's
 * version has changed or fog was switched on or off. Wait only notes a material; PrepareWaiting
 * later takes the noted ones through Of and has the painter prepare their pairs of program and
 * ink.
 */
#include "MaterialLook.h"
#include "../Lighting.h"
#include "Painter.h"
#include "Programs.h"
#include <set>

namespace Engine
{

namespace
{

glm::vec4 Clamped(glm::vec4 color) { return glm::clamp(color, 0.f, 1.f); }

}

const MaterialLook& MaterialLook::Of(const Material& material)
{
	if (!material.m_Look || material.m_LookVersion != material.m_Version || material.m_Look->isMadeForFog != Lighting::Current().fog.isOn)
	{
		// The empty look has no shader noted, so the constructor finds its programs anew, while a
		// look of its own passes them on.
		if (!material.m_Look || material.m_Look.use_count() > 1) material.m_Look.reset(new MaterialLook); // copies share it until they change
		*material.m_Look = MaterialLook(material, std::move(*material.m_Look));
		material.m_LookVersion = material.m_Version;
	}
	return *material.m_Look;
}

namespace
{

struct Waiting
{
	std::vector<Ref<const Material>> materials;
	// Nothing is taken out, because a change of hasSolids has them all prepared once more.
	std::set<std::pair<const Program*, Ink>> programs; // all that were ever needed
	bool hasSolids = false;
};

Waiting& TheWaiting()
{
	static Waiting* s_Waiting = new Waiting; // materials may end after all statics have
	return *s_Waiting;
}

}

void MaterialLook::Wait(const Material& material) { TheWaiting().materials.emplace_back(&material); }

void MaterialLook::PrepareWaiting(bool hasSolids)
{
	Waiting& waiting = TheWaiting();
	const size_t before = waiting.programs.size();
	// The list is emptied before the loop, so a material that begins to wait meanwhile is kept for
	// the next call.
	for (const auto& material : std::exchange(waiting.materials, {}))
	{
		if (!material) continue;
		const MaterialLook& look = Of(*material);
		for (const Program* program : look.programs[0])
		{
			waiting.programs.emplace(program, Ink::Blended);
			// Comes on top of the blended one, since a solid body can also be faded.
			if (look.IsSolid()) waiting.programs.emplace(program, Ink::Solid);
			if (!material->Shader()->GetRules().halos.empty()) waiting.programs.emplace(program, Ink::Once);
		}
		std::vector<std::string> keywords = material->Keywords();
		// Tries each keyword that is off, one at a time, on top of those that are on. With A on
		// and B and C off, that gives A with B and A with C, but not all three together.
		for (const std::string& keyword : material->Shader()->Keywords())
		{
			if (material->IsKeywordEnabled(keyword)) continue;
			keywords.push_back(keyword);
			// Without fog both rounds ask for the same program, and the set keeps it once.
			for (const bool isInFog : {false, look.isMadeForFog})
				waiting.programs.emplace(&Programs::For(*material->Shader(), keywords, {bool(look.texture), false, true, isInFog}), Ink::Blended);
			keywords.pop_back();
		}
	}
	// The set only grows, so an equal size means that nothing new has come.
	if (waiting.programs.size() == before && waiting.hasSolids == hasSolids) return;
	waiting.hasSolids = hasSolids;
	for (const auto& [program, ink] : waiting.programs) Painter::Prepare(*program, ink, hasSolids);
}

template <class T> static std::vector<T> Emptied(std::vector<T>& list)
{
	list.clear();
	return std::move(list);
}

// Some materials change in every frame, so the lists keep their memory.
MaterialLook::MaterialLook(const Material& material, MaterialLook before)
	: isMadeForFog(Lighting::Current().fog.isOn), keeps(Emptied(before.keeps)), halos(Emptied(before.halos)), programs(before.programs),
	moreTextures(Emptied(before.moreTextures)), moreTexturesAt(Emptied(before.moreTexturesAt)), values(Emptied(before.values)),
	m_Shader(before.m_Shader), m_Keywords(std::move(before.m_Keywords)), m_Traits(before.m_Traits)
{
	const Shader& shader = *material.Shader();
	const Shader::Rules& rules = shader.GetRules();
	const auto value = [&](int property) { return material.Vector(shader.Properties()[property].name); };

	color = material.Vector("_Color");
	// A rule's number below 0 means that the shader has no such property, and the default stays.
	if (rules.opacity >= 0) color.a *= value(rules.opacity).x;
	// Brightness leaves the opacity alone.
	if (rules.brightness >= 0) color *= glm::vec4(glm::vec3(value(rules.brightness).x), 1);
	if (rules.flashRatio >= 0) flash = {glm::vec3(value(rules.flashColor)), glm::clamp(value(rules.flashRatio).x, 0.f, 1.f)};
	if (rules.fadeDistance >= 0) fadeColor = {glm::vec3(value(rules.fadeColor)), value(rules.fadeDistance).x};
	for (const auto& halo : rules.halos)
	{
		const float strength = glm::clamp(value(halo.strength).x, 0.f, 1.f);
		// A halo of no strength is left out.
		if (strength > 0) halos.push_back({value(halo.color) * glm::vec4(1, 1, 1, strength), halo.width});
	}
	fadePower = rules.fadePower;
	fogShare = glm::clamp(material.Float("_Fog"), 0.f, 1.f);
	if (rules.stretch >= 0) stretch = value(rules.stretch).x * value(rules.stretch).x;
	for (const auto& keep : rules.keeps) keeps.push_back({keep.axis, value(keep.low).x, value(keep.high).x});
	if (!rules.glitchKeyword.empty() && material.IsKeywordEnabled(rules.glitchKeyword))
	{
		// Scales the shift and the ghosts' offset, but neither stripes nor speed: an intensity of
		// 0.2 at a ratio of 0.5 shifts by 0.1.
		const float ratio = material.HasProperty("_GlitchRatio") ? material.Float("_GlitchRatio") : 1;
		glitch = Glitch{material.Float("_DisplacementIntensity") * ratio, material.Float("_DisplacementNumber"),
			material.Float("_ColorAberrationSpeed"), material.Float("_ColorAberrationOffset") * ratio,
			{Clamped(material.Vector("_AberrationColor1")), Clamped(material.Vector("_AberrationColor2"))}};
	}

	blending = shader.GetBlending();
	texture = material.GetTexture();
	hasTexture = bool(texture);
	scaleAndOffset = material.Vector("_MainTex");

	const Traits traits{bool(texture), bool(texture), flash.w > 0 || fadeColor.w > 0 || glitch, isMadeForFog};
	// These three decide which programs fit. As long as they stay the same, the ones taken over
	// from the look before remain, and the search is spared.
	if (m_Shader != material.Shader() || m_Keywords != material.Keywords() || m_Traits != traits)
	{
		// Fills all four places, so that none is null. Where the material lacks a trait, both
		// places of that trait get the same program: without texture and fog all four are one.
		for (const bool hasLetters : {false, true})
			for (const bool isInFog : {false, true})
				programs[hasLetters][isInFog] = &Programs::For(shader, material.Keywords(), {traits.hasTexture, traits.hasLetters && hasLetters, traits.hasTint, traits.isInFog && isInFog});
		m_Shader = material.Shader();
		m_Keywords = material.Keywords();
		m_Traits = traits;
	}
	const Program& program = *programs[false][false];
	brush.program = &program;
	readsMesh = program.readsMesh;
	brush.ink = blending == Shader::Blending::Solid ? Ink::Solid : Ink::Blended;
	brush.sourceFactor = uint32_t(material.Integer("_SrcBlend"));
	brush.targetFactor = uint32_t(material.Integer("_DstBlend"));
	// The lists are empty by now and timeAt is -1, which is right for a program that reads no
	// values.
	if (!program.usesValues) return;
	for (const auto& property : shader.Properties())
	{
		// The size before push_back is the place this property's value is about to get: if the
		// time is the third property, timeAt becomes 2. The push must therefore stay last in the
		// loop.
		if (property.kind == Shader::PropertyKind::Time) timeAt = int(values.size());
		if (property.kind == Shader::PropertyKind::Texture && property.name != "_MainTex")
		{
			moreTextures.push_back(material.GetTexture(property.name));
			moreTexturesAt.push_back(int(values.size()));
		}
		values.push_back(material.Vector(property.name));
	}
}

}
