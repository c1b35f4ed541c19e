import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

export const olvaPay = lateModule<Msg, PublicState, undefined, State>('smodule-olva-pay', 'smodule');
export const {moduleId, id: instanceModuleId} = olvaPay;
