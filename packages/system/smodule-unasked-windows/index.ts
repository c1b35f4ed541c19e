export {makeSharedUnaskedWindows, publicUnaskedWindowsApi} from './src/api';
