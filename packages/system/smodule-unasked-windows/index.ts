export {makeSharedUnaskedWindows, publicUnaskedWindowsApi} from './src/api';
export {setUnaskedWindowsDeps} from './src/deps';
