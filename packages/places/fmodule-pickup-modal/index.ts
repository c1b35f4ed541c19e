export type {Flags as PickupAlertFlags} from './src/ids';
export {EModalAlcoPickUpScreensZERP2, MODAL_ALCO_PICKUP_STORE_SELECT} from './src/ids';
export {closeModal, EMsgType, goToSelectStores} from './src/messages';
export {spawn} from './src/spawn';
