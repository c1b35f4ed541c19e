import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {Flags, State} from './state';

export const CHECK_ADDRESS_MODAL = 'CHECK_ADDRESS_MODAL';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [CHECK_ADDRESS_MODAL]: NoParams;
  }
}

export const checkAddress = lateModule<Msg, State, Flags>('check-address', 'smodule');
export const {moduleId, id: instanceModuleId} = checkAddress;
