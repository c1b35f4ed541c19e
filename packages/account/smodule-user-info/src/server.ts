import * as z from '@lmco/core-schema';

export const EAttachedServices = {OLVA_BANK: 'olvabank'} as const;

const text = z.nullable(z.string());

/** What the service knows of the customer. */
export const UserInfoResponseSchema = z.object({
  id: z.string(),
  email: z.string(),
  displayEmail: text,
  firstName: text,
  lastName: text,
  privacyTerms: z.boolean(),
  promoTermsAccepted: z.boolean(),
  promoTermsChangedAt: z.string(),
  currentPhone: text,
  completedOrdersCount: z.number(),
  completedRteOrdersCount: z.number(),
  hasConfirmedPhone: z.boolean(),
  config: z.object({
    sendEmails: z.boolean(),
    sendSms: z.boolean(),
    sendPush: z.boolean(),
    defaultBonusCardId: z.literal(null),
  }),
  registeredAt: z.number(),
  attachedServices: z.array(z.string()),
  b2b: z.boolean(),
  hasTinkoffDolyameOrders: z.boolean(),
  hasOlvaBnplOrders: z.boolean(),
  provider: z.string(),
  bdate: text,
  gender: z.nullable(z.enum(['male', 'female'])),
  olvaIdSub: text,
  olvaIdUuid: text,
});
export type UserInfo = z.infer<typeof UserInfoResponseSchema>;

export const UserInfoResponseHttpSchema = {
  key: 'UserInfo',
  shape: z.object({user: UserInfoResponseSchema, oruMigrationNotice: z.optional(z.string())}),
};
export type UserInfoResponse = z.infer<typeof UserInfoResponseHttpSchema.shape>;
