namespace Protocol;

/// <summary>Formations of fish that replace all other fish of a table.</summary>
public enum SceneKind
{
    SCENE_KIND_1,
    SCENE_KIND_2,
    SCENE_KIND_3,
    SCENE_KIND_4,
    SCENE_KIND_5,
    SCENE_KIND_6,
    SCENE_KIND_7,
    SCENE_KIND_8,
    SCENE_KIND_9,
    SCENE_KIND_COUNT,
}
