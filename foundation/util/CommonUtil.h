#pragma once
#include <algorithm>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Random.h"
#include "engine/core/Rect.h"
#include "engine/core/Ref.h"
#include "foundation/types/MinigameTypes.h"
#include "foundation/types/TrackerTypes.h"
#include "foundation/util/CustomRandom.h"

class Camera;
class Canvas;
class SceneObject;
class UiRect;

enum class TextEncoding
{
    ASCII,
    UTF8
};

// Small helpers that many parts of the game share.
class CommonUtil
{
public:
    // Screen.
    static float AspectRatio(); // width / height
    static bool IsUltraWide();  // longer than about 9 : 16, whichever way it is held
    static bool IsTablet();
    static float GetBannerHeight();
    static Rect OrthographicBounds(Ref<Camera> camera);
    // From the centre of the rectangle or canvas that fills the screen. Without a camera: the main one.
    static Vector2 WorldPositionToRectTransformPosition(Ref<UiRect> rectTransform, Vector3 worldPosition,
                                                        Ref<Camera> camera = nullptr);
    static Vector2 WorldPositionToCanvasPosition(Ref<Canvas> canvas, Vector3 worldPosition,
                                                 Ref<Camera> camera = nullptr);

    // Scenes and objects.
    static int GetSceneBuildIndex(const std::string& sceneName); // -1: no such scene
    static bool IsSceneExist(const std::string& sceneName);
    static std::vector<std::string> GetSceneNamesInBuildSettings();
    static void SetLayerRecursively(SceneObject& go, int layerNumber);

    // Bytes and hexadecimal digits. Digits that come in no pairs throw std::invalid_argument.
    static std::string ConvertByteArrayToBase64(std::span<const uint8_t> convertByteArray);
    static std::string ConvertStringToBase64(std::string_view convertString);
    static std::string ConvertStringToHex(std::string_view convertString, TextEncoding encoding);
    static std::string ConvertHexToString(std::string_view hexInput, TextEncoding encoding);
    static std::string ConvertByteArrayToHex(std::span<const uint8_t> convertByteArray); // "0A-FF"
    static std::vector<uint8_t> ConvertHexToByteArray(std::string_view hexInput);
    static std::string ComputeSha256Hash(std::string_view input); // lower-case digits
    static std::string GenerateSha256NonceFromRawNonce(std::string_view rawNonce);

    // Texts.
    static std::string GenerateRandomString(int length); // can't be guessed
    static bool AreStringsEqualCompletely(std::string_view a, std::string_view b);
    static std::string UppercaseFirst(std::string_view s);
    static std::string UppercaseEveryFirst(std::string_view s);
    static std::string SplitCamelCase(std::string_view str); // "SaveUIState": "Save UI State"
    static TrackerTypes GetTrackerTypeEnumValueFromString(std::string_view trackerType);
    static std::string GetCurrentPlatform();
    static std::string GetSystemLanguage();
    // For analytics: "zazuzoz", "zuz_ariro", "rudeze_zod", "" for the others.
    static std::string GetMinigameNameFromMinigameType(MinigameTypes minigameType);

    // Numbers.
    static int RoundCrystalCountToInt(float crystalCount); // exactly a half goes down
    static float PrecisionRoundFloat(float floatToPrecise, int precision);
    static Vector2 PrecisionRoundVector(Vector2 vectorToPrecise, int precision);
    static int CalculateFibonacci(int iterations);
    // The seconds to wait after this many failures: 1, 1, 2, 3, 4, 6, 9, 14, 22 with addValue 1.
    static int CalculateFibonacciWithAddValue(int iterations, int addValue);
    static Vector3 GetComplementaryAngle(float angle, Vector3 referenceEulerAngles);

    // Lists.
    template <class T>
    static T GetRandomElementFromList(const std::vector<T>& list)
    {
        return list.at(Random::Range(0, static_cast<int>(list.size())));
    }

    // The same generator picks the same element.
    template <class T>
    static T GetRandomElementFromListWithCustomRandom(const std::vector<T>& list, CustomRandom& customRandom)
    {
        const int count = static_cast<int>(list.size());
        const int index = std::max(customRandom.NextRange(0, count), 0);
        return list.at(std::min(index, count - 1));
    }

    template <class T>
    static std::vector<T> GetRandomElementsFromList(std::vector<T> list, int randomElementsCount)
    {
        ShuffleList(list);
        list.resize(std::clamp<size_t>(std::max(randomElementsCount, 0), 0, list.size()));
        return list;
    }

    template <class T>
    static void ShuffleList(std::vector<T>& list)
    {
        for (int i = static_cast<int>(list.size()); i > 1; --i)
            std::swap(list[i - 1], list[Random::Range(0, i)]);
    }
};
