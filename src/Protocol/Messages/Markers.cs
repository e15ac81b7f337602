using Brasswick.gRPC;

namespace Radu.Velmo.V1;

// Sign-in, version check, design data and flow search are no moves of the player. They repeat the manifest of the
// last move, so the server's time of play stands still.

[GrpcUseLastSyncManifest] public sealed partial class AuthenticateRequest;
[GrpcUseLastSyncManifest] public sealed partial class ListRequest;
[GrpcUseLastSyncManifest] public sealed partial class CreateRequest;
[GrpcUseLastSyncManifest] public sealed partial class RefreshRequest;
[GrpcUseLastSyncManifest] public sealed partial class CheckVersionRequest;
[GrpcUseLastSyncManifest, GrpcProcedureDeadline(120)] public sealed partial class SpecDataRequest;
[GrpcUseLastSyncManifest] public sealed partial class SpecLinkRequest;
[GrpcUseLastSyncManifest] public sealed partial class InventoryFlowListRequest;
[GrpcUseLastSyncManifest] public sealed partial class InventoryFlowConfirmRequest;
[GrpcUseLastSyncManifest] public sealed partial class InventoryFlowConfirmBulkRequest;

[GrpcProcedureFireAndForget] public sealed partial class AnalyzeClientSendRequest;
