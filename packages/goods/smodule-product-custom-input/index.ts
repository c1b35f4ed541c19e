export {openCustomInput, publicCustomInputApi, spawnProductCustomInput} from './src/api';
export {EProductCustomInputTooltipPlace} from './src/hint/place';
export {EProductCustomInputScreens} from './src/ids';
