import * as z from '@lmco/core-schema';

/** The people who work on a shipment: a picker in the store, and a courier. */
export const ShippingTeamMemberRoles = {SHOPPER: 'shopper', DRIVER: 'driver'} as const;
export type ShippingTeamMemberRole = (typeof ShippingTeamMemberRoles)[keyof typeof ShippingTeamMemberRoles];

const UUID_PATTERN = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;
const ADDRESS = /^https?:\/\/[^\s/]+/i;

/** Drops all other fields, so that each reader of a partner gets only the fields that it has asked for. */
const only = <S extends z.Shape>(shape: S): z.Schema<z.ShapeOutput<S>> =>
  z.mapped(
    z.object(shape),
    record =>
      Object.fromEntries(
        Object.entries(record).filter(([name]) => Object.hasOwn(shape, name)),
      ) as z.ShapeOutput<S>,
  );

const partner = {
  uuid: z.string().check(z.regex(UUID_PATTERN)),
  name: z.string(),
  /** What the person is collecting tips for. */
  goal: z.string(),
  avatarUrl: z.optional(z.string().check(z.regex(ADDRESS))),
  description: z.string(),
  role: z.enum(ShippingTeamMemberRoles),
  tipsEnabled: z.boolean(),
  /** Ready for display, such as "2 года". */
  workPeriod: z.string(),
  birthday: z.boolean(),
  performedOrdersCount: z.number(),
};

const AmountOptionSchema = z.object({
  amount: z.number(),
  percent: z.optional(z.number()),
  default: z.optional(z.boolean()),
});
export type TipsAmountOption = z.infer<typeof AmountOptionSchema>;

/** Amounts are in roubles. */
const TipsSettingsSchema = z.object({
  defaultAmount: z.number(),
  hint: z.string(),
  minAmount: z.number(),
  maxAmount: z.number(),
  amountOptionsMode: z.enum(['ABSOLUTE', 'PERCENTAGE']),
  amountOptions: z.array(AmountOptionSchema),
  /** A share of the tip: 0.05 means 5%. */
  feeRate: z.number(),
  minFee: z.number(),
});
export type TipsSettings = z.infer<typeof TipsSettingsSchema>;

const AchievementSchema = z.object({
  imageUrl: z.string(),
  imageMiniUrl: z.string(),
  title: z.string(),
  description: z.string(),
});
export type Achievement = z.infer<typeof AchievementSchema>;

export const ShippingPartnerSchema = only(partner);
export type ShippingPartner = z.infer<typeof ShippingPartnerSchema>;

/** Includes everything that is needed to transfer tips. */
export const FullShippingPartnerSchema = only({
  ...partner,
  tipsTransferEnabled: z.optional(z.boolean()),
  tips: z.mustBeValid(z.optional(TipsSettingsSchema)),
  achievements: z.optional(z.validItems(AchievementSchema)),
});
export type FullShippingPartner = z.infer<typeof FullShippingPartnerSchema>;

export const ShippingPartnersResponseSchema = z.object({data: z.validItems(ShippingPartnerSchema)});
export type ShippingPartnersAnswer = z.infer<typeof ShippingPartnersResponseSchema>;

export const ShippingPartnersHttpSchema = {key: 'ShippingPartners', shape: ShippingPartnersResponseSchema};
export const FullShippingPartnersHttpSchema = {
  key: 'ShippingPartners',
  shape: z.object({data: z.validItems(FullShippingPartnerSchema)}),
};
export type FullShippingPartnersAnswer = z.infer<typeof FullShippingPartnersHttpSchema.shape>;
