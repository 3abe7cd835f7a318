#pragma once
#include <string>

class SceneObject;

// Creates the registry with all its controllers, and leads to the first game. The registry is created
// first, with it what RegistrySetup does, then all others; StarterSceneController starts last.
class StarterScene
{
public:
    static void Fill(SceneObject& scene);

    // Opens this scene in place of the first game; for people who develop and test.
    static inline std::string OtherFirstScene;
};
