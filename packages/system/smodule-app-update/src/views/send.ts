import {appUpdate} from '../api';
import type {Msg} from '../messages';

/** The service is one for the whole app: its views speak to it directly. */
export const send = (message: Msg): void => appUpdate.dispatch(message);
