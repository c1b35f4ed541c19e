export {getInstallmentModel, getPreliminaryInstallmentModel, publicInstallmentsApi} from './src/api';
export {getCartBannerSize, TITLE_SIDE_OFFSETS} from './src/banner-size';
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
export {cartSelectors, checkoutSelectors} from './src/selectors';
export type {InstallmentModel, ScheduleItem} from './src/state';
export {envPicker, getProgrammes, isWithinLimits} from './src/store-rule';
export {BNPL_COLOR} from './src/views/schedule/sizes';
