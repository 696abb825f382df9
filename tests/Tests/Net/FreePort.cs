using System.Net;

namespace Velmorra.Tests.Net;

/// <summary>Finds a port on which a test's own server can listen.</summary>
static class FreePort
{
    public static HttpListener Listen(out Uri address)
    {
        while (true)
        {
            address = new($"http://127.0.0.1:{Random.Shared.Next(20000, 40000)}/");
            var listener = new HttpListener { Prefixes = { address.ToString() } };
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException)
            {
                // The port is taken.
            }
        }
    }
}
