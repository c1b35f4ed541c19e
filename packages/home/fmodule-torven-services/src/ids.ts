import {multiModule} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import type {Msg} from './messages';
import type {State} from './state';

export const TORVEN_SERVICES = 'TORVEN-SERVICES';

export type Flags = {readonly userPoint: Point};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [TORVEN_SERVICES]: {readonly flags: Flags};
  }
}

export const torvenServices = multiModule<Msg, State, Flags>('fmodule-torven-services');
export const definitionId = torvenServices.moduleId;
