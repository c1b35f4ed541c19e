import {e, lateModule} from '@lmco/core-runtime';
import type {Campaign} from './campaigns';
import type {Msg} from './messages';
import type {State} from './state';

export const USER_FEEDBACK_SCREEN = 'USER_FEEDBACK_SCREEN';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [USER_FEEDBACK_SCREEN]: undefined;
  }
}

export const EFFECTS_PREFIX = 'smodule-user-feedback/effects';
export const effects = e.effects({'start-feedback': e.payload<Campaign>()}, EFFECTS_PREFIX);

/** Asks the customer one short question about what they have just done. */
export const userFeedback = lateModule<Msg, State>('smodule-user-feedback', 'smodule');
