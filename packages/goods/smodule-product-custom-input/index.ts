export {openCustomInput, publicCustomInputApi, spawnProductCustomInput} from './src/api';
export {EProductCustomInputTooltipPlace} from './src/hint/place';
export type {CustomInputPlace, Flags as CustomInputFlags} from './src/ids';
export {EProductCustomInputScreens} from './src/ids';
