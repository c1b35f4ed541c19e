export type {InteractiveFlags} from './src/ids';
export {moduleId} from './src/ids';
