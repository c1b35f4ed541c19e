import * as z from '@lmco/core-schema';

export const EAttachedServices = {OLVA_BANK: 'olvabank'} as const;

const text = z.catch(z.nullable(z.string()), null);
const number = z.catch(z.number(), 0);
const flag = z.catch(z.boolean(), false);

/**
 * The customer's profile. Only the first three fields are needed for an order, so the others may be missing
 * or invalid.
 */
export const UserInfoResponseSchema = z.object({
  id: z.string(),
  currentPhone: z.nullable(z.string()),
  hasConfirmedPhone: z.boolean(),
  email: z.catch(z.string(), ''),
  displayEmail: text,
  firstName: text,
  lastName: text,
  privacyTerms: flag,
  promoTermsAccepted: flag,
  promoTermsChangedAt: text,
  completedOrdersCount: number,
  completedRteOrdersCount: number,
  config: z.catch(
    z.nullable(z.object({sendEmails: flag, sendSms: flag, sendPush: flag, defaultBonusCardId: z.unknown()})),
    null,
  ),
  registeredAt: number,
  attachedServices: z.catch(z.validItems(z.string()), []),
  b2b: flag,
  hasTinkoffDolyameOrders: flag,
  hasOlvaBnplOrders: flag,
  provider: text,
  bdate: text,
  gender: z.catch(z.nullable(z.enum(['male', 'female'])), null),
  olvaIdSub: text,
  olvaIdUuid: text,
});
export type UserInfo = z.infer<typeof UserInfoResponseSchema>;

export const UserInfoResponseHttpSchema = {
  key: 'UserInfo',
  shape: z.object({user: UserInfoResponseSchema, oruMigrationNotice: z.optional(z.string())}),
};
export type UserInfoResponse = z.infer<typeof UserInfoResponseHttpSchema.shape>;

/**
 * Names and email are always saved together. If one of them can't be read, saving must fail, because it would
 * be overwritten.
 */
export const SavedFieldsHttpSchema = {
  key: 'UserInfo',
  shape: z.object({
    user: z.extend(UserInfoResponseSchema, {
      email: z.string(),
      firstName: z.nullable(z.string()),
      lastName: z.nullable(z.string()),
    }),
  }),
};
