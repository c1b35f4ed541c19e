import {SAVINGS_AUTH_MODAL} from '@lmco/fmodule-authorization';
import type {ScreenDeclaration} from '@lmco/smodule-navigation';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {MODAL_OLVA_ATTACH_DIALOG, ORU_SCREENS} from './ids';

const loadAccount = () => import('./account/views/screens');

// None has an address of its own: each tells of something that has just happened.
const declare = (
  name: string,
  load: ScreenDeclaration['load'],
  options?: ScreenDeclaration['options'],
): ScreenDeclaration => ({name, load, options, address: false});

registerScreens('RootStack', [
  declare(
    SAVINGS_AUTH_MODAL,
    async () => (await import('./auto/views/savings-auth-modal')).SavingsAuthModal,
    transparentScreenOptions,
  ),
  declare(
    MODAL_OLVA_ATTACH_DIALOG,
    async () => (await import('./attach/views/modal-olva-attach-dialog')).ModalOlvaAttachDialog,
    transparentScreenOptions,
  ),
  declare(ORU_SCREENS.UPDATED_PHONE_INFO, async () => (await loadAccount()).ConnectedPhoneUpdatedScreen),
  declare(
    ORU_SCREENS.ORU_ERROR_MODAL,
    async () => (await loadAccount()).ConnectedErrorModalScreen,
    transparentScreenOptions,
  ),
  declare(
    ORU_SCREENS.ORU_ACCOUNT_SELECTION_SCREEN,
    async () => (await loadAccount()).ConnectedAccountSelectionScreen,
  ),
]);
