import {multiModule} from '@lmco/core-runtime';
import type {GoalModalFlags} from '@lmco/fmodule-goals';
import type {Msg} from './messages';
import type {State} from './state';

/** Each bottom sheet has its own instance. */
export const goalModal = multiModule<Msg, State, GoalModalFlags>('fmodule-goal-modal');
