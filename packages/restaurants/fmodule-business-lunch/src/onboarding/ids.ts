import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';

/** The module only checks once whether the customer knows combos already, and then ends. */
export type State = {readonly type: 'Init'; readonly data: Readonly<Record<string, never>>};

export const comboOnboarding = multiModule<Msg, State>('business-lunch/fmodule-onboarding');
export const definitionId = comboOnboarding.moduleId;
