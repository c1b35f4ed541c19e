export {
  makeShareCartModule,
  makeSpawnShareCartModule,
  publicShareCartApi,
  publicShareCartCompatApi,
} from './src/api';
export type {ShareCartData} from './src/ids';
export {effectMsgs, SHARE_CART_DEEPLINK, SHARED_CART_MODAL_SCREEN_NAME} from './src/ids';
