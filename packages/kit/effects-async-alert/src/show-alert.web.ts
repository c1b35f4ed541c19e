import type {ShowAlert} from './alert.types';
import {openAlert} from './open-alerts';

/** A browser's own dialog stops the whole page and has no buttons of ours. */
export const showAlert: ShowAlert = (request, onPress) => openAlert({request, onPress: onPress as never});
