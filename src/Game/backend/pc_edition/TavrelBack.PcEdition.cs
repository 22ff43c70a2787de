using System.Text;

namespace Sevens.Backend;

// The web payment service and the publisher's nickname service. Their addresses are settings; without one each operation answers an error.
public sealed partial class TavrelBack
{
    public const string FENRIMO_GAMER_LEVEL = "99999";

    /// <summary>The player's id at the publisher. Only a build that the publisher's launcher starts would set it.</summary>
    public string qorUserId { get; set; } = "";

    private static string FENRIMO_CREATE_TX_URL => AddressAt(ServiceSettings.Current.paymentAddress, "/api/v1/transaction.json");
    private static string FENRIMO_TX_NOTIFICATION_URL => ServiceSettings.Current.paymentNotificationAddress;
    private static string FENRIMO_API_USER => ServiceSettings.Current.paymentUser;
    private static string FENRIMO_API_SECRET => ServiceSettings.Current.paymentSecret;

    public void FmCreateTransaction(KvFmCreateTransactionRequestDesc desc, Action<KvFmCreateTransactionResponse>? ptSuccessCallback, Action<KvFmCreateTransactionError>? ptErrorCallback)
    {
        Log.Info("FmCreateTransaction");
        string gamer = CurrentPlayer?.hublineID ?? "nouser";
        (string Name, string? Value)[] optional = [("selected_article_id", desc.ArticleID), ("external_store", desc.ExternalStore), ("external_store_gamer_id", desc.ExternalStoreUserID)];
        (string, string?)[] form =
        [
            ("gamer_id", gamer), ("gamer_unifying_id", gamer), ("url_notification", FENRIMO_TX_NOTIFICATION_URL), ("gamer_level", FENRIMO_GAMER_LEVEL),
            .. optional.Where(field => !string.IsNullOrEmpty(field.Value)),
        ];
        PostForm("FmCreateTransaction", FENRIMO_CREATE_TX_URL, form, signed: true, timeout: -1, Failed, body =>
        {
            Log.Info("FmCreateTransaction OK");
            if (ReadAnswer<KvFmCreateTxResponseData>(body, Failed) is { } data)
                ptSuccessCallback?.Invoke(new KvFmCreateTransactionResponse(data));
        });

        void Failed(string error, string body) => ptErrorCallback?.Invoke(new KvFmCreateTransactionError(error, body));
    }

    /// <summary>Without <see cref="qorUserId"/> the error comes inside the call.</summary>
    public void GetQorName(Action<KvGetNameResponse>? ptSuccessCallback, Action<KvGetNameError>? ptErrorCallback)
    {
        BackLogger.Log("qorUserId: " + qorUserId);
        if (qorUserId == "")
        {
            Failed("qorUserId is blank", "qorUserId is blank");
            return;
        }

        PostForm("GetQorName", AddressAt(ServiceSettings.Current.publisherAddress, "/portavo/getNick.php"), [("userId", qorUserId)], signed: false, timeout: -1, Failed, body =>
        {
            if (ReadAnswer<KvQorGetNameResponseData>(body, Failed) is { } data)
                ptSuccessCallback?.Invoke(new KvGetNameResponse(data.cNick, data.cNick));
        });

        void Failed(string error, string body) => ptErrorCallback?.Invoke(new KvGetNameError { ErrorDescription = error, ErrorData = body });
    }

    private static string AddressAt(string service, string path) => service == "" ? "" : service.TrimEnd('/') + path;

    /// <param name="signed">Sends our user and secret at the payment service, which needs HTTPS.</param>
    /// <param name="failed">Gets the error and the body.</param>
    private static void PostForm(string operation, string address, (string Name, string? Value)[] form, bool signed, float timeout, Action<string, string> failed, Action<string> answered)
    {
        string? refusal = address == "" ? "No address is set for this service."
            : signed && !address.StartsWith("https://", StringComparison.OrdinalIgnoreCase) ? "The payment service's address must begin with https://."
            : null;
        if (refusal != null)
        {
            Background.After(0, () => Finish(refusal, ""));
            return;
        }

        var headers = new Dictionary<string, string>();
        if (signed)
            headers["Authorization"] = "Basic " + Convert.ToBase64String(Encoding.UTF8.GetBytes($"{FENRIMO_API_USER}:{FENRIMO_API_SECRET}"));
        string fields = string.Join('&', form.Select(field => $"{field.Name}={Uri.EscapeDataString(field.Value ?? "")}"));
        KvHttpHelper.SingleRequest(address, Encoding.UTF8.GetBytes(fields), headers, request => Finish(request.Error, request.Body), timeout);

        void Finish(string? error, string body)
        {
            BackLogger.Log(operation + " complete");
            if (error == null)
            {
                answered(body);
                return;
            }

            BackLogger.Log(error);
            BackLogger.Log(operation + " Error");
            failed(error, body);
        }
    }

    private static T? ReadAnswer<T>(string body, Action<string, string> failed) where T : KvSerializable, new()
    {
        BackLogger.Log("Response: " + body);
        try
        {
            var answer = new T();
            answer.FromJsonOverwrite(body);
            return answer;
        }
        catch (FormatException unreadable)
        {
            failed(unreadable.Message, body);
            return null;
        }
    }
}
