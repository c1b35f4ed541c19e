import {appUpdate} from '../api';
import type {Msg} from '../messages';

/** The whole app has one instance of the module, so the views send messages to it directly. */
export const send = (message: Msg): void => appUpdate.dispatch(message);
