export type {ProductSelectionFlags} from './src/ids';
export {EProductSelectionScreens, moduleId} from './src/ids';
