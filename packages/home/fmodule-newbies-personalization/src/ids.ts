import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const NEWBIES_PERSONALIZATION_SCREEN = 'NEWBIES_PERSONALIZATION_SCREEN';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [NEWBIES_PERSONALIZATION_SCREEN]: {readonly screenTestID?: string} | undefined;
  }
}

export type Flags = Readonly<Record<string, never>>;

export const newbiesPersonalization = lateModule<Msg, State, Flags>('newbies-personalization', 'fmodule');
export const {moduleId, id: instanceModuleId} = newbiesPersonalization;
