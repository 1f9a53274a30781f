namespace Protocol;

/// <summary>Kinds of cannons. Some have a second name, which says what the cannon fires.</summary>
public enum BulletKind
{
    Bullet_kind_One,
    Bullet_kind_Two,
    Bullet_kind_Three,
    Bullet_kind_Four,
    Bullet_kind_Five,
    Bullet_kind_Six,
    Bullet_kind_Seven,
    Bullet_kind_Eight,
    Bullet_kind_Nine,
    Bullet_kind_Ten,
    Bullet_kind_Eleven,

    BULLET_KIND_1_NORMAL = 0,
    BULLET_KIND_2_NORMAL,
    BULLET_KIND_3_NORMAL,
    BULLET_KIND_4_NORMAL,
    BULLET_KIND_1_ION,
    BULLET_KIND_2_ION,
    BULLET_KIND_3_ION,
    BULLET_KIND_4_ION,
    BULLET_KIND_LASER,
    BULLET_KIND_COUNT,
}
