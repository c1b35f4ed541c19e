import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

export const MODAL_ADULT_CHECK_ZERP_2 = 'ModalAdultCheckZerp2';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_ADULT_CHECK_ZERP_2]: NoParams;
  }
}

export const adult = lateModule<Msg, PublicState, undefined, State>('adult', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = adult;
