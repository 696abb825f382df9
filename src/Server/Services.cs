namespace Velmorra.Server;

static class Services
{
    public static IReadOnlyList<Service> All(ServerOptions options) => [];
}
