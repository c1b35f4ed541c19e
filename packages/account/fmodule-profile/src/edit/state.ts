import type {ShownError} from '@lmco/fmodule-error-content';
import type {UserInfo} from '@lmco/smodule-user-info';
import type {Form} from './form';
import {hasNews, makeForm} from './form';

export type State =
  | {readonly type: 'LOADING'}
  | {readonly type: 'ERROR'; readonly data: ShownError}
  | {
      readonly type: 'READY';
      readonly data: {
        /** The record that the form began with. */
        readonly user: UserInfo;
        readonly form: Form;
        readonly isSaving: boolean;
      };
    };

export const makeReadyState = (user: UserInfo): State => ({
  type: 'READY',
  data: {user, form: makeForm(user), isSaving: false},
});

/** What is on its way is saved, whoever leaves. */
export const hasChanges = (state: State): boolean =>
  state.type === 'READY' && !state.data.isSaving && hasNews(state.data.form, state.data.user);
