export {makeSharedUnaskedWindows, publicUnaskedWindowsApi} from './src/api';
export type {TurnRequest, UnaskedWindow} from './src/messages';
