export {instanceModuleId, moduleId, spawnCodePushModule} from './src/api';
export {CodePushModule} from './src/code-push-module';
export {INIT_STATUS} from './src/code-push-module.types';
export {MsgType} from './src/messages';
