export {flushCutlery, publicCartCutleryApi, spawnCartCutleryModule} from './src/api';
export {addOneCutlerySetMsg, removeOneCutlerySetMsg, switchCutleryEnabledMsg} from './src/messages';
