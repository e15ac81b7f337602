using Chat;

namespace Radu.Velmo.V1;

public sealed partial class ChatMessage : IChatMessage;

public sealed partial class GroupMessage : IChatMessage;
