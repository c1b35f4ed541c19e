import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** The employee of the marketplace who looks after the chosen company. */
export const personalManager = lateModule<Msg, State>('b2b-personal-manager', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = personalManager;
