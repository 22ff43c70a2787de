/*
 * Runs both directions of the packing side by side on a small form. The input fields write into
 * the component's numbers, and OnFrame packs and unpacks those numbers anew on each frame and
 * writes the results to the labels. The handlers therefore never touch the labels themselves.
 */
namespace Sevens.DevTools;

/// <summary>Shows how a type of 4 bits and a number of 12 bits are packed into one code, and unpacked.</summary>
public sealed class bitTesting : Component
{
    private const int TypeBits = 4, TypeMask = 15;

    public ushort numberToUndecode = 1603, numberToCodificate = 100;
    public int typeToCode = 3;

    /// <summary>The unpacked type, the unpacked number, and the packed code.</summary>
    public Label[] texts = [];

    internal static void Build(SceneBuilder scene)
    {
        var canvas = Form.Screen("State codes");
        var form = Form.Inside(Form.Area("panel", canvas, 460, 400, 1000, 250, "panel"));
        canvas.Add<bitTesting>(test =>
        {
            Input("code", test.numberToUndecode, value => test.numberToUndecode = (ushort)value);
            var type = Output("has the type");
            var number = Output("and the number");
            form.NewLine();
            Input("type", test.typeToCode, value => test.typeToCode = value);
            Input("number", test.numberToCodificate, value => test.numberToCodificate = (ushort)value);
            // OnFrame picks the labels by index, so the order must stay type, number, code.
            test.texts = [type, number, Output("give the code")];
            form.NewLine().Button(DebugPanel.Leave);
        });

        void Input(string name, int first, Action<int> take)
        {
            form.Text(name, 110);
            var field = form.Field(name, 160);
            field.Text = first.ToString();
            field.MostLetters = 5;
            // Attached after the first text is set, so filling the field does not write back. Text
            // that is no whole number, an empty field included, counts as 0.
            field.Changed += text => take(int.TryParse(text, out int value) ? value : 0);
        }

        Label Output(string name)
        {
            form.Text(name, 190);
            return form.Text("", 100, "tomato");
        }
    }

    /// <summary>Bits of the number above its twelfth are lost.</summary>
    public static ushort codificate(ushort type, ushort number) => (ushort)(type & TypeMask | number << TypeBits);

    /// <summary>
    /// The type is in the low four bits and the number above them: 1603 is 100 * 16 + 3, which
    /// gives number 100 and type 3.
    /// </summary>
    public static void unDecode(ushort code, out ushort number, out ushort type)
    {
        number = (ushort)(code >> TypeBits);
        type = (ushort)(code & TypeMask);
    }

    protected override void OnFrame()
    {
        unDecode(numberToUndecode, out ushort number, out ushort type);
        texts[0].Text = type.ToString();
        texts[1].Text = number.ToString();
        // The first values, 3 and 100, give 1603, the code the first field starts with. Only the
        // low four bits of the type count, so 19 packs like 3.
        texts[2].Text = codificate((ushort)typeToCode, numberToCodificate).ToString();
    }
}
