import type {AnswerType, Effect, SpawnAnswer} from '@lmco/core-runtime';
import {makeDispatchEffect, makeSpawnEffect} from '@lmco/core-runtime';
import type {FieldSubscription, FormInvoker} from './messages';
import {
  makeSubscribeToFieldMsg,
  makeUpdateFieldsValuesMsg,
  makeUpdateFieldValueMsg,
  makeUpdateSchemaMsg,
  makeValidateFormMsg,
} from './messages';
import type {FormFlags, FormValues} from './state';
import type {FormSchema} from './validation';

export const moduleId = 'smodule-form';

/** How features change a form and ask for its judgement; `instanceId` names the form. */
export const publicFormApi = {
  spawnForm: (flags: FormFlags, resultMsg: AnswerType<SpawnAnswer>): Effect =>
    makeSpawnEffect({moduleId, flags, resultMsg}),
  updateFieldValue: (change: {
    readonly fieldName: string;
    readonly value: unknown;
    readonly instanceId: string;
  }): Effect =>
    makeDispatchEffect(makeUpdateFieldValueMsg(change.fieldName, change.value, true), change.instanceId),
  updateFields: (fields: FormValues, instanceId: string, invoker?: FormInvoker): Effect =>
    makeDispatchEffect(makeUpdateFieldsValuesMsg(fields, invoker), instanceId),
  validateForm: (instanceId: string, invoker: FormInvoker): Effect =>
    makeDispatchEffect(makeValidateFormMsg({invoker}), instanceId),
  subscribeToField: (subscription: FieldSubscription, instanceId: string): Effect =>
    makeDispatchEffect(makeSubscribeToFieldMsg(subscription), instanceId),
  updateSchema: (schema: FormSchema, instanceId: string, invoker?: FormInvoker): Effect =>
    makeDispatchEffect(makeUpdateSchemaMsg({schema, invoker}), instanceId),
};
