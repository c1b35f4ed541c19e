import type {NoParams} from '@lmco/smodule-navigation';
import type {OlvaAttachData} from './attach/messages';

/** Separate from the modules, so that the ids are known before the code has loaded. */
export const MODULE_IDS = {
  account: 'smodule-savings-oru',
  appleId: 'smodule-apple-id-auth',
  appToken: 'smodule-saving-id-app-token',
  attach: 'smodule-olva-attach',
  auto: 'smodule-olva-id-auto',
  savingId: 'smodule-saving-id-auth',
} as const;

/** Effects that other packages use without a module. */
export const EFFECTS = [
  'smodule-olva-id',
  'smodule-authorization/appleIdAuth',
  'smodule-authorization/fetchAppleAuthParams',
] as const;

export const ORU_SCREENS = {
  UPDATED_PHONE_INFO: 'UPDATED_PHONE_INFO',
  ORU_ERROR_MODAL: 'ORU_ERROR_MODAL',
  ORU_ACCOUNT_SELECTION_SCREEN: 'ORU_ACCOUNT_SELECTION_SCREEN',
} as const;

export const MODAL_OLVA_ATTACH_DIALOG = 'ModalOlvaAttachDialog';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [ORU_SCREENS.UPDATED_PHONE_INFO]: NoParams;
    readonly [ORU_SCREENS.ORU_ERROR_MODAL]: NoParams;
    readonly [ORU_SCREENS.ORU_ACCOUNT_SELECTION_SCREEN]: NoParams;
    readonly [MODAL_OLVA_ATTACH_DIALOG]: {readonly olvaAttachData: OlvaAttachData};
  }
}
