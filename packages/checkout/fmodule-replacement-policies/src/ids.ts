import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const MODAL_REPLACEMENT_POLICIES = 'MODAL_REPLACEMENT_POLICIES';
/** The field of the checkout form that contains the ID of the chosen policy. */
export const FORM_FIELD = 'replacementPolicy';

export type ReplacementPoliciesFlags = {readonly formInstanceId: string};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    /** The module belongs to the screen below. */
    readonly [MODAL_REPLACEMENT_POLICIES]: {readonly instanceID: string};
  }
}

export const replacementPolicies = multiModule<Msg, State, ReplacementPoliciesFlags>(
  'fmodule-replacement-policies',
);
