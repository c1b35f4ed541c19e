import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {State} from './state';

export const PICKUP_USER_CHECKER = 'PICKUP_USER_CHECKER';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [PICKUP_USER_CHECKER]: NoParams;
  }
}

export const checker = lateModule<Msg, State>('pickup-user-checker', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = checker;
