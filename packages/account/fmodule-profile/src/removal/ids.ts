import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const profileRemoval = lateModule<Msg, State>('remove-profile-confirmation', 'smodule');
export const REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME = 'ProfileRemoveConfirmation';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [REMOVE_PROFILE_CONFIRMATION_SCREEN_ROUTE_NAME]: NoParams;
  }
}
