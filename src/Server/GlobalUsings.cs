global using Design.Rules;
global using Grpc.Core;
global using Radu.Velmo.V1;
global using Metadata = Design.Rules.Metadata;
