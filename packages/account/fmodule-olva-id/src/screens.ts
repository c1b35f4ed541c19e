import {SAVINGS_AUTH_MODAL} from '@lmco/fmodule-authorization';
import type {ScreenName, ScreenOf, ScreenOptions} from '@lmco/smodule-navigation';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {MODAL_OLVA_ATTACH_DIALOG, ORU_SCREENS} from './ids';

const loadAccount = () => import('./account/views/screens');

const declare = <Name extends ScreenName>(
  name: Name,
  load: ScreenOf<Name>['load'],
  options?: ScreenOptions,
) => ({name, load, options}) as ScreenOf<Name>;

registerScreens('RootStack', [
  declare(
    SAVINGS_AUTH_MODAL,
    async () => {
      const {SavingsAuthModal, t} = await import('./auto/views/savings-auth-modal');
      return {default: SavingsAuthModal, title: t('auto.title')};
    },
    transparentScreenOptions,
  ),
  declare(
    MODAL_OLVA_ATTACH_DIALOG,
    async () => {
      const {ModalOlvaAttachDialog, t} = await import('./attach/views/modal-olva-attach-dialog');
      return {default: ModalOlvaAttachDialog, title: t('attach.title')};
    },
    transparentScreenOptions,
  ),
  declare(ORU_SCREENS.UPDATED_PHONE_INFO, async () => {
    const {ConnectedPhoneUpdatedScreen, t} = await loadAccount();
    return {default: ConnectedPhoneUpdatedScreen, title: t('labels.titleUpdatedInfo')};
  }),
  declare(
    ORU_SCREENS.ORU_ERROR_MODAL,
    async () => {
      const {ConnectedErrorModalScreen, t} = await loadAccount();
      return {default: ConnectedErrorModalScreen, title: t('errors.errorTitleAndroid')};
    },
    transparentScreenOptions,
  ),
  declare(ORU_SCREENS.ORU_ACCOUNT_SELECTION_SCREEN, async () => {
    const {ConnectedAccountSelectionScreen, t} = await loadAccount();
    return {default: ConnectedAccountSelectionScreen, title: t('labels.titleAccountSelection')};
  }),
]);
