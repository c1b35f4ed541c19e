import type {Effects} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getFirstCurrentShipment} from '@lmco/smodule-current-order';
import type {FormValues} from '@lmco/smodule-form';
import {getFormFieldsFromEnv, publicFormApi} from '@lmco/smodule-form';
import {effectMsgs} from './effects';
import type {CheckoutEnv} from './env';
import type {CheckoutField} from './form';
import {getFormInitialValues} from './form';
import {msgs} from './messages';

/** The service hears of these only with the order. Until then a reload must not lose them. */
const FIELDS: readonly CheckoutField[] = [
  'comments',
  'apartment',
  'entrance',
  'doorPhone',
  'floor',
  'deliveryToDoor',
  'stadiumSector',
  'stadiumRow',
  'stadiumSeat',
  'assemblerComment1',
  'assemblerComment2',
  'replacementPolicy',
];

export const TypedSchema = z.object({
  /** For which goods and which door it was typed. */
  place: z.string(),
  fields: z.record(z.string(), z.nullish(z.union([z.string(), z.number(), z.boolean()]))),
});
export type Typed = z.infer<typeof TypedSchema>;

const placeOf = (order: CurrentOrder): string =>
  `${getFirstCurrentShipment(order)?.number} ${order.address?.fullAddress}`;

/** For a new form: what was typed into the one before the reload. */
export const bringTyped = (order: CurrentOrder): Effects =>
  effectMsgs.readTyped({place: placeOf(order), resultMsg: msgs.typedRead.type});

export const watchTyping = ({id}: CheckoutEnv, formInstanceId: string): Effects =>
  FIELDS.map(fieldName =>
    publicFormApi.subscribeToField(
      {moduleId: id, resultMsg: msgs.fieldTyped.type, fieldName},
      formInstanceId,
    ),
  );

/** On a slow phone the customer may have typed already when it comes: that stays. */
export const leaveTypedSince = (
  env: CheckoutEnv,
  formInstanceId: string,
  fields: Typed['fields'],
): FormValues => {
  const values: FormValues = getFormFieldsFromEnv(env, formInstanceId) ?? {};
  const begun = getFormInitialValues(env);
  return Object.fromEntries(
    Object.entries(fields).filter(
      // The order itself chooses a replacement policy, the customer's comes after it.
      ([name]) => name === 'replacementPolicy' || (values[name] ?? '') === (begun[name] ?? ''),
    ),
  );
};

export const keepTyped = (
  env: CheckoutEnv,
  order: CurrentOrder,
  formInstanceId: string,
  more: FormValues = {},
): Effects => {
  const values: FormValues = {...getFormFieldsFromEnv(env, formInstanceId), ...more};
  const fields = Object.fromEntries(FIELDS.map(name => [name, values[name] ?? null]));
  return effectMsgs.keepTyped({place: placeOf(order), fields: fields as Typed['fields']});
};
