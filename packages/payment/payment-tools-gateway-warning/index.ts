export {
  getNeedToShowGatewayWarningFromEnv,
  getNeedToShowGatewayWarningFromStateProvider,
  publicPayToolsGateWayApi,
} from './src/api';
export {instanceModuleId, moduleId} from './src/ids';
export {moduleDefinition} from './src/module';
