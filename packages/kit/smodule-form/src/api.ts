import type {AnswerType, Effect, SpawnAnswer} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';
import type {FieldSubscription, FormInvoker, FormMsg} from './messages';
import {
  makeSubscribeToFieldMsg,
  makeUpdateFieldsValuesMsg,
  makeUpdateFieldValueMsg,
  makeUpdateSchemaMsg,
  makeValidateFormMsg,
} from './messages';
import type {FormFlags, FormState, FormValues} from './state';
import type {FormSchema} from './validation';

export const form = multiModule<FormMsg, FormState, FormFlags>('smodule-form');
export const moduleId = form.moduleId;

/** Lets features change and validate a form. `instanceId` is the id of its module instance. */
export const publicFormApi = {
  spawnForm: (flags: FormFlags, resultMsg: AnswerType<SpawnAnswer>): Effect => form.start({flags, resultMsg}),
  updateFieldValue: (change: {
    readonly fieldName: string;
    readonly value: unknown;
    readonly instanceId: string;
  }): Effect => form.send(makeUpdateFieldValueMsg(change.fieldName, change.value, true), change.instanceId),
  updateFields: (fields: FormValues, instanceId: string, invoker?: FormInvoker): Effect =>
    form.send(makeUpdateFieldsValuesMsg(fields, invoker), instanceId),
  validateForm: (instanceId: string, invoker: FormInvoker): Effect =>
    form.send(makeValidateFormMsg({invoker}), instanceId),
  subscribeToField: (subscription: FieldSubscription, instanceId: string): Effect =>
    form.send(makeSubscribeToFieldMsg(subscription), instanceId),
  updateSchema: (schema: FormSchema, instanceId: string, invoker?: FormInvoker): Effect =>
    form.send(makeUpdateSchemaMsg({schema, invoker}), instanceId),
};
