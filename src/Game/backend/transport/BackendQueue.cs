using Sevens.Service;

namespace Sevens.Backend;

/// <summary>
/// Sends the game's calls one after the other on a background thread, so that of two saves the later one stays.
/// Each call is answered exactly once, in a later frame: by the backend, or by its time-out.
/// </summary>
internal sealed class BackendQueue(IBackendService service)
{
    private static readonly TimeSpan waitAtQuit = TimeSpan.FromSeconds(2);

    private readonly Queue<Call> waiting = new();
    private Task inFlight = Task.CompletedTask;
    private bool isBusy;

    /// <param name="timeout">Real seconds from now. A call that fails by it may still arrive.</param>
    public void Send(IRequest request, Session? session, float timeout, BackendFaults faults, Action<Reply> answered)
    {
        var fault = faults.Take(Operation.Of(request).Name);
        var call = new Call(request, session, Time.RealNow + timeout, faults.LateSeconds, fault, answered);
        Background.After(timeout, () => call.Answer(ServiceError.NoConnection));
        waiting.Enqueue(call);
        SendNext();
    }

    /// <summary>At quit: sends what is still waiting and blocks for it, 2 s in all. No more frames follow, so nobody is answered.</summary>
    /// <returns>False when a call is still under way.</returns>
    public bool Drain()
    {
        while (waiting.TryDequeue(out var call))
        {
            var next = call;
            inFlight = inFlight.ContinueWith(_ => Carry(next, waitAtQuit), TaskScheduler.Default);
        }

        return inFlight.Wait(waitAtQuit);
    }

    private void SendNext()
    {
        while (!isBusy && waiting.TryDequeue(out var call))
        {
            if (!call.IsAnswered)
                Start(call);
        }
    }

    private void Start(Call call)
    {
        // Headless, Background.Run does the work inside the call, so the next one need not wait for the answer.
        isBusy = !Game.Current.Platform.IsHeadless;
        var timeLeft = TimeSpan.FromSeconds(Math.Max(0, call.Deadline - Time.RealNow));
        var carried = new TaskCompletionSource();
        inFlight = carried.Task;
        Background.Run(Work, Arrived, failed: fault => Arrived(new ServiceError(ServiceError.Unexpected, fault.Message)));

        Reply? Work()
        {
            try
            {
                return Carry(call, timeLeft);
            }
            finally
            {
                carried.SetResult();
            }
        }

        void Arrived(Reply? reply)
        {
            isBusy = false;
            SendNext();
            if (reply != null && call.Late > 0)
                Background.After(call.Late, () => call.Answer(reply));
            else if (reply != null)
                call.Answer(reply);
        }
    }

    /// <returns>Null when no answer comes.</returns>
    private Reply? Carry(Call call, TimeSpan timeLeft)
    {
        switch (call.Fault)
        {
            case BackendFault.Error: return ServiceError.TryLater;
            case BackendFault.Unreachable: return ServiceError.NoConnection;
            case BackendFault.Silent: return null;
        }

        // Frees the queue of a server that hangs, at about the time when the caller is told.
        using var cancel = new CancellationTokenSource(timeLeft);
        var reply = Ask();
        if (reply.Error?.Code == ServiceError.NoSession && call.Session?.Renew(service, cancel.Token) == true)
            reply = Ask();
        return call.Fault == BackendFault.AnswerLost ? null : reply;

        Reply Ask() => service.Send(call.Request, call.Session?.Token, cancel.Token).GetAwaiter().GetResult();
    }

    private sealed class Call(IRequest request, Session? session, float deadline, float late, BackendFault fault, Action<Reply> answered)
    {
        private Action<Reply>? caller = answered;

        public IRequest Request => request;
        public Session? Session => session;
        public float Deadline => deadline;
        public float Late => late;
        public BackendFault Fault => fault;
        public bool IsAnswered => caller == null;

        /// <summary>Only the first answer counts.</summary>
        public void Answer(Reply reply)
        {
            var first = caller;
            caller = null;
            first?.Invoke(reply);
        }
    }
}
