import {e} from '@lmco/core-runtime';
import type {AlertButton, AlertRequest} from './alert.types';
import {showAlert} from './show-alert';

/** A press sends a message of this type, with the payload if there is one. A plain "no" button needs none. */
export type ButtonWithMessage = AlertButton & {
  readonly resultMsgType?: string;
  readonly payload?: unknown;
};

export const effects = e.effects(
  {ALERT: e.payload<AlertRequest<ButtonWithMessage>>()},
  'effects-async-alert',
);

export const makeAsyncAlertEffect = effects.ALERT;

/** For code outside modules: resolves with the id of the pressed button. */
export const asyncAlert = <Id extends string | number>(
  title: string,
  message: string,
  ...buttons: readonly (AlertButton & {readonly id: Id})[]
): Promise<Id> =>
  new Promise(resolve => {
    showAlert({title, message, buttons}, ({id}) => resolve(id));
  });

/** Like `asyncAlert`, but it can be dismissed: then it resolves with `undefined`. */
export const asyncQuestion = <Id extends string | number>(
  title: string,
  message: string,
  ...buttons: readonly (AlertButton & {readonly id: Id})[]
): Promise<Id | undefined> =>
  new Promise(resolve => {
    const options = {cancelable: true, onDismiss: () => resolve(undefined)};
    showAlert({title, message, buttons, options}, ({id}) => resolve(id));
  });
