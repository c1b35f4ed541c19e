import type {ShownError} from '@lmco/fmodule-error-content';
import type {UserInfo} from '@lmco/smodule-user-info';
import type {Form} from './form';
import {hasUnsavedChanges, makeForm} from './form';

export type State =
  | {readonly type: 'LOADING'}
  | {readonly type: 'ERROR'; readonly data: ShownError}
  | {
      readonly type: 'READY';
      readonly data: {
        /** The profile when the form was opened. */
        readonly user: UserInfo;
        readonly form: Form;
        readonly isSaving: boolean;
        /** Text of the snackbar about the last failure. Hidden when the customer tries again. */
        readonly failureText?: string;
      };
    };

export const makeReadyState = (user: UserInfo): State => ({
  type: 'READY',
  data: {user, form: makeForm(user), isSaving: false},
});

/**
 * Whether there are unsaved changes. While saving, there are none, because the request continues even if the
 * customer leaves.
 */
export const hasChanges = (state: State): boolean =>
  state.type === 'READY' && !state.data.isSaving && hasUnsavedChanges(state.data.form, state.data.user);
