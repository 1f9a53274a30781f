global using Handlers = System.Collections.Generic.Dictionary<(int Main, int Sub), System.Action<Server.Connection, byte[]>>;
