export type {PreAssembledCartFlags} from './src/ids';
export {PRE_ASSEMBLED_CART_SCREEN, PreAssembledCart} from './src/ids';
