import type {ShowAlert} from './alert.types';
import {openAlert} from './open-alerts';

/** The browser's own `alert` blocks the whole page and can't have custom buttons. */
export const showAlert: ShowAlert = (request, onPress) => openAlert({request, onPress: onPress as never});
