import * as z from '@lmco/core-schema';

const text = z.string();

const PartnerSchema = z.object({
  title: text,
  iconUrl: z.nullish(text),
  backgroundColor: z.nullish(text),
  /** What the subscription brings there. */
  details: z.object({
    subtitle: text,
    benefits: z.array(text),
    text: z.nullish(text),
  }),
});
export type Partner = z.infer<typeof PartnerSchema>;

const BenefitSchema = z.object({
  title: text,
  text,
  iconUrl: z.nullish(text),
  /** It is about bonuses: their mark stands in place of a picture. */
  isBonuses: z.optional(z.boolean()),
  /** "Новое" */
  badgeTitle: z.nullish(text),
});
export type Benefit = z.infer<typeof BenefitSchema>;

const OfferSchema = z.object({
  title: text,
  subscription: z.object({active: z.boolean()}),
  button: z.object({
    title: text,
    /** What it costs, in full. */
    subtitle: z.nullish(text),
    /** Where a subscriber manages the subscription. */
    link: z.nullish(text),
  }),
  benefits: z.whatFits(BenefitSchema),
  partnersModalsBlock: z.object({
    title: text,
    partners: z.whatFits(PartnerSchema),
    footer: z.nullish(text),
  }),
  /** Others that give subscribers something. */
  partnersListBlock: z.nullish(
    z.object({title: text, partners: z.whatFits(z.object({title: text, text, iconUrl: z.nullish(text)}))}),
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

/** What the payment page has added to the address by which it leads back. */
export type AttachQuery = Readonly<Record<string, string>>;
export const PrimeAppliedAttachHttpSchema = {
  key: 'PrimeAppliedAttach',
  shape: z.object({isPrimeApplied: z.boolean()}),
};
export type AppliedAttach = z.infer<typeof PrimeAppliedAttachHttpSchema.shape>;

/** Why there is no offer, as the subscription's service says it. */
export const OfferErrorSchema = z.object({error: z.object({type: text})});
/** What the service says to the customer in place of the payment page. */
export const BillingErrorSchema = z.object({humanMessage: text});
