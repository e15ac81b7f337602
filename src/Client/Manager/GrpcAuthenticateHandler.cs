using Radu.Velmo.V1;

namespace Brasswick.gRPC;

/// <summary>Hears of every sign-in.</summary>
public delegate void GrpcAuthenticateHandler(AuthenticateType type, AuthenticateData authenticateData);
