export {foreseeInstallmentModel, getInstallmentModel, publicInstallmentsApi} from './src/api';
export {compatDolyameInstallmentApi, createDolyameInstallmentZerp1Adapter} from './src/bridges';
export {
  dolyameInstallmentEventsCreator,
  EDolyameInstallmentCartBlockType,
  EDolyameInstallmentSource,
  EDolyameInstallmentType,
} from './src/events';
export type {InfoParams} from './src/ids';
export {DOLYAME_SCREENS, dolyameInstId} from './src/ids';
export type {Msg as InstallmentMsg} from './src/messages';
export {msgs} from './src/messages';
export {getCartBannerRoom, TITLE_SIDES} from './src/room';
export {cartSelectors, checkoutSelectors} from './src/selectors';
export type {InstallmentModel, ScheduleItem} from './src/state';
export {envPicker, getProgrammes, isWithinLimits} from './src/store-rule';
export {BNPL_COLOR} from './src/views/schedule/sizes';
