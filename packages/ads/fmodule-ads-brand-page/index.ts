export type {BrandPageFlags} from './src/ids';
export {EBrandPageScreens, moduleId} from './src/ids';
