/*
 * Hands the preview controls on to the skinner below the model, so that a scene can bind its
 * buttons to one type whichever dresser is behind them. Derived classes decide how a whole look is
 * put together, and may replace the virtual members where kits come from elsewhere.
 */
namespace Sevens.Appearance;

/// <summary>The common part of the look lab's two dressers: the preview controls of the <see cref="skinner"/> below <see cref="model"/>.</summary>
public abstract partial class PreviewDresser : Component
{
    /// <summary>The object on which the footballer's model hangs.</summary>
    public SceneObject model = null!;

    /// <summary>
    /// Looked up at each use and not kept, because buttons are bound to these methods before the
    /// model is made. Call them only once it is there.
    /// </summary>
    protected skinner Dresser => model.GetBelow<skinner>()!;

    public virtual void FullRandom() => Dresser.FullRandom();

    public void SetAllHairtoColor(Color color) => Dresser.SetAllHairtoColor(color);

    public void SetSkintoColor(Color color) => Dresser.SetSkintoColor(color);

    public void activateHair(int index) => Dresser.activateHair(index);

    public void activateAcc(int index) => Dresser.activateAcc(index);

    public void activateNariz(int index) => Dresser.activateNariz(index);

    public void activateCara(int index) => Dresser.activateCara(index);

    /// <summary>
    /// customizales overrides this and both kit steppers together, so that all three use its own
    /// list and cursor.
    /// </summary>
    public virtual void activateCamiseta(int index) => Dresser.activateCamiseta(index);

    public void PlusOnePelo() => Dresser.PlusOnePelo();

    public void MinusOnePelo() => Dresser.MinusOnePelo();

    public void PlusOneAcc() => Dresser.PlusOneAcc();

    public void MinusOneAcc() => Dresser.MinusOneAcc();

    public void PlusOneNariz() => Dresser.PlusOneNariz();

    public void MinusOneNariz() => Dresser.MinusOneNariz();

    public void PlusOneCara() => Dresser.PlusOneCara();

    public void MinusOneCara() => Dresser.MinusOneCara();

    public virtual void PlusOneCamiseta() => Dresser.PlusOneCamiseta();

    public virtual void MinusOneCamiseta() => Dresser.MinusOneCamiseta();

    public void PlusOneNro() => Dresser.PlusOneNro();

    public void MinusOneNro() => Dresser.MinusOneNro();
}
