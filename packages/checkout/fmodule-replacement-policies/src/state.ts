import type {StateProvider} from '@lmco/core-runtime';
import {getMemoizedFormField} from '@lmco/smodule-form';
import {FORM_FIELD} from './ids';
import type {ReplacementPolicy} from './server';

type Data = {readonly formInstanceId: string};

export type State =
  | {readonly type: 'Loading'; readonly data: Data}
  | {readonly type: 'Error'; readonly data: Data}
  | {
      readonly type: 'Ready';
      readonly data: Data & {readonly replacementPolicies: readonly ReplacementPolicy[]};
    };

/** Returns the chosen policy, and whether the form field is invalid. */
export const selectChosenReplacementPolicyInfo = (state: State, provider: StateProvider) => {
  const field = getMemoizedFormField<number>(state.data.formInstanceId, provider, FORM_FIELD);
  return {
    selectedPolicy:
      state.type === 'Ready' ? state.data.replacementPolicies.find(({id}) => id === field?.value) : null,
    hasError: !field?.isValid,
  };
};
