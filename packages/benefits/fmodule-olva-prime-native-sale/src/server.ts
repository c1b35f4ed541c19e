import * as z from '@lmco/core-schema';

const text = z.string();

const PartnerSchema = z.object({
  title: text,
  iconUrl: z.nullish(text),
  backgroundColor: z.nullish(text),
  /** The benefits of the subscription at this partner. */
  details: z.object({
    subtitle: text,
    benefits: z.array(text),
    text: z.nullish(text),
  }),
});
export type Partner = z.infer<typeof PartnerSchema>;

const BenefitSchema = z.object({
  title: text,
  text: z.catch(text, ''),
  iconUrl: z.nullish(text),
  /** The benefit is about bonuses, so their icon replaces the picture. */
  isBonuses: z.optional(z.boolean()),
  /** For example "Новое". */
  badgeTitle: z.nullish(text),
});
export type Benefit = z.infer<typeof BenefitSchema>;

/** Benefits and partners that can't be parsed are left out, so that they never prevent the sale. */
const OfferSchema = z.object({
  title: text,
  subscription: z.object({active: z.boolean()}),
  button: z.object({
    title: text,
    /** The full price. */
    subtitle: z.nullish(text),
    /** The page where subscribers manage the subscription. */
    link: z.nullish(text),
  }),
  benefits: z._default(z.validItems(BenefitSchema), []),
  partnersModalsBlock: z.object({
    title: text,
    partners: z._default(z.validItems(PartnerSchema), []),
    footer: z.nullish(text),
  }),
  /** Other partners with benefits for subscribers. */
  partnersListBlock: z.nullish(
    z.object({title: text, partners: z.validItems(z.object({title: text, text, iconUrl: z.nullish(text)}))}),
  ),
});
export type Offer = z.infer<typeof OfferSchema>;

export const PrimeNativeSaleOfferV2HttpSchema = {
  key: 'PrimeNativeSaleOfferV2',
  shape: z.object({data: OfferSchema}),
};
export type OfferAnswer = z.infer<typeof PrimeNativeSaleOfferV2HttpSchema.shape>;

export const PrimeNativeSaleBillingInfoHttpSchema = {
  key: 'PrimeNativeSaleBillingInfo',
  shape: z.object({paymentPageUrl: text}),
};
export type BillingInfo = z.infer<typeof PrimeNativeSaleBillingInfoHttpSchema.shape>;

/** The query of the link with which the payment page returns to the app. */
export type AttachQuery = Readonly<Record<string, string>>;
export const PrimeAppliedAttachHttpSchema = {
  key: 'PrimeAppliedAttach',
  shape: z.object({isPrimeApplied: z.boolean()}),
};
export type AppliedAttach = z.infer<typeof PrimeAppliedAttachHttpSchema.shape>;

/** The server's reason why there is no offer. */
export const OfferErrorSchema = z.object({error: z.object({type: text})});
/** The server's message to the customer if there is no payment page. */
export const BillingErrorSchema = z.object({humanMessage: text});
