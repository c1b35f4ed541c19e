export type {InteractiveFlags} from './src/ids';
export {EInteractionType, moduleId} from './src/ids';
