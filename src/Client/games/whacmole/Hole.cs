using System.Numerics;
using Client.Boot;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;

namespace Client.Games.GameWhacMole;

/// <summary>A hole that players can strike, with its mole.</summary>
internal sealed class Hole
{
    private readonly SceneObject _place;
    private readonly SceneObject _item;
    private readonly Button _button;
    private SceneObject? _dice;

    public Hole(SceneObject place, Action tapped)
    {
        _place = place;
        _item = place.Find("HamsterItem") ?? throw new InvalidOperationException($"\"{place.Path}\" has no \"HamsterItem\"");
        _button = _item.GetComponent<Button>()!;
        _button.Clicked += tapped;
        _button.Interactable = false;
    }

    public Vector3 Position => _place.LocalPosition;

    public SceneObject? Mole { get; private set; }

    /// <summary>Number that changes each time the hole is emptied.</summary>
    public int State { get; private set; }

    public Skeleton? Figure => Mole?.GetBelow<Skeleton>();

    public bool CanBeStruck
    {
        set => _button.Interactable = value;
    }

    /// <summary>Shows a new mole in the empty hole. A dice mole is a mole of another kind that carries dice, except in the boss's field.</summary>
    public void Put(int mole, int carrier, bool withDice)
    {
        if (Take($"Hamster{(mole == Dice ? carrier : mole)}") is not { } figure) return;
        Mole = figure;
        figure.LocalPosition = new Vector3(0, mole switch { Boss => 80, Thunder => 50, _ => 20 }, 0);
        figure.LocalScale = Vector3.Zero;
        figure.TweenScale(1, 0.25).Ease(Ease.OutBack);
        WhacMoleFour.SetSGAnimation(Figure, "Animation1", true);
        if (mole == Dice && withDice && (_dice = Take("Hamster11")) is { } dice)
        {
            dice.LocalPosition = Vector3.Zero;
            dice.LocalScale = Vector3.One;
            WhacMoleFour.SetSGAnimation(dice.GetBelow<Skeleton>(), "Animation2", true);
        }
        CanBeStruck = true;
    }

    /// <summary>Removes the mole immediately.</summary>
    public void Clear()
    {
        CanBeStruck = false;
        State++;
        Recover(Mole);
        Recover(_dice);
        Mole = _dice = null;
    }

    /// <summary>Lets the mole disappear. The hole is free for the next one immediately.</summary>
    public void Duck()
    {
        CanBeStruck = false;
        State++;
        Recover(_dice);
        if (Mole is { } mole)
        {
            Tween.KillTarget(mole);
            mole.TweenScale(0, 0.2).Ease(Ease.InBack).OnComplete(() => Recover(mole));
        }
        Mole = _dice = null;
    }

    private SceneObject? Take(string name)
    {
        var obj = ObjectPool.GetSingleton().GetOut(name);
        obj?.SetParent(_item, keepWorld: false);
        obj?.SetAsLastSibling();
        return obj;
    }

    private static void Recover(SceneObject? obj)
    {
        if (obj == null) return;
        Tween.KillTarget(obj);
        ObjectPool.GetSingleton().RecoverObj(obj.Name, obj);
    }
}
