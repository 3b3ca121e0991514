#pragma once
#include <Radaz.Types/MinMax.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::UI::Utilities
{

// Arranges things differently on wide and on tall screens: shows and hides some, and moves, turns and scales others by how
// far the screen's shape lies between two others. It looks once, when it wakes.
//
//     <AspectRatioTransform>
//         <_transformers><item _aspectMin="9 20" _aspectMax="3 4">
//             <_transformables><item _roots="#host" _scale="true" _scaleRange="1 1.3"/></_transformables>
//         </item></_transformers>
//     </AspectRatioTransform>
class AspectRatioTransform : public Component
{
public:
	static constexpr int AspectPrecision = 1000; // shapes are compared as whole numbers, width / height times this

	struct Activator
	{
		std::vector<Ref<SceneObject>> _roots;
		bool _isActive = true;

		void Apply() const;
		FIELDS(_roots, _isActive)
	};

	struct Transformable
	{
		std::vector<Ref<SceneObject>> _roots;
		bool _scale = false;
		Types::MinMaxFloat _scaleRange{1, 1};
		bool _splitAxes = false; // each axis has a scale of its own
		glm::vec3 _scaleMin{1}, _scaleMax{1};
		bool _reposition = false;
		glm::vec3 _localPositionMin{0}, _localPositionMax{0};
		bool _rotate = false;
		glm::vec3 _localRotationMin{0}, _localRotationMax{0}; // degrees

		void Apply(float ratio) const;
		FIELDS(_roots, _scale, _scaleRange, _splitAxes, _scaleMin, _scaleMax, _reposition, _localPositionMin, _localPositionMax, _rotate, _localRotationMin, _localRotationMax)
	};

	struct Transformer
	{
		enum class ClampMode { AllAspects, ClampToRange, ClampToMinOnly, ClampToMaxOnly }; // for which screens it counts; the last two mean the same

		glm::vec2 _aspectMin{1}, _aspectMax{1}; // width and height
		ClampMode _clampMode = ClampMode::ClampToRange;
		std::vector<Activator> _activators;
		std::vector<Transformable> _transformables;

		void Apply(int currentAspect) const;
		FIELDS(_aspectMin, _aspectMax, _clampMode, _activators, _transformables)
	};

	void Rescale(); // for the screen as it is now

protected:
	void OnWake() override;

private:
	bool _rescaleOnAwake = true;
	std::vector<Transformer> _transformers;

	FIELDS(_rescaleOnAwake, _transformers)
};

}
