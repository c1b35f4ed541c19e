import {SAVINGS_AUTH_MODAL} from '@lmco/fmodule-authorization';
import type {ScreenName, ScreenOf, ScreenOptions} from '@lmco/smodule-navigation';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {MODAL_OLVA_ATTACH_DIALOG, ORU_SCREENS} from './ids';

const loadAccountScreens = () => import('./account/views/screens');

const declareScreen = <Name extends ScreenName>(
  name: Name,
  load: ScreenOf<Name>['load'],
  options?: ScreenOptions,
) => ({name, load, options}) as ScreenOf<Name>;

registerScreens('RootStack', [
  declareScreen(
    SAVINGS_AUTH_MODAL,
    async () => {
      const {SavingsAuthModal, t} = await import('./auto/views/savings-auth-modal');
      return {default: SavingsAuthModal, title: t('auto.title')};
    },
    transparentScreenOptions,
  ),
  declareScreen(
    MODAL_OLVA_ATTACH_DIALOG,
    async () => {
      const {ModalOlvaAttachDialog, t} = await import('./attach/views/modal-olva-attach-dialog');
      return {default: ModalOlvaAttachDialog, title: t('attach.title')};
    },
    transparentScreenOptions,
  ),
  declareScreen(ORU_SCREENS.UPDATED_PHONE_INFO, async () => {
    const {ConnectedPhoneUpdatedScreen, t} = await loadAccountScreens();
    return {default: ConnectedPhoneUpdatedScreen, title: t('labels.titleUpdatedInfo')};
  }),
  declareScreen(
    ORU_SCREENS.ORU_ERROR_MODAL,
    async () => {
      const {ConnectedErrorModalScreen, t} = await loadAccountScreens();
      return {default: ConnectedErrorModalScreen, title: t('errors.errorTitleAndroid')};
    },
    transparentScreenOptions,
  ),
  declareScreen(ORU_SCREENS.ORU_ACCOUNT_SELECTION_SCREEN, async () => {
    const {ConnectedAccountSelectionScreen, t} = await loadAccountScreens();
    return {default: ConnectedAccountSelectionScreen, title: t('labels.titleAccountSelection')};
  }),
]);
