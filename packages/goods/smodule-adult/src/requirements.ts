import * as z from '@lmco/core-schema';

/** Why a product, or everything in a category, is restricted. */
export const ERequirementType = {
  UNKNOWN: 'unknown',
  ALCOHOL: 'alcohol',
  TOBACCO: 'tobacco',
  MEDICINES: 'medicines',
  TOVARY_DLYA_VZROSLYH: 'tovary_dlya_vzroslyh',
  SPY_PRODUCT: 'spy_product',
  PRESCRIPTION_DRUGS: 'prescription_drugs',
  DELIVERY_PRESCRIPTION_DRUGS: 'delivery_prescription_drugs',
  GIFT_CERTIFICATE_B2B: 'gift_certificate_b2b',
  ENERGETICHESKIE_NAPITKI: 'energeticheskie-napitki',
} as const;
export type ERequirementType = (typeof ERequirementType)[keyof typeof ERequirementType];

export const RequirementSchema = z.object({title: z.string(), type: z.enum(ERequirementType)});
export type Requirement = Readonly<z.infer<typeof RequirementSchema>>;

export const isAlcohol = ({type}: Pick<Requirement, 'type'>): boolean => type === ERequirementType.ALCOHOL;

/** The part of a requirement that is compared with the restrictions. */
export type Reason = Pick<Requirement, 'type'>;

const ADULT_PRODUCT_REASONS: readonly Reason[] = [
  {type: ERequirementType.TOBACCO},
  {type: ERequirementType.TOVARY_DLYA_VZROSLYH},
  {type: ERequirementType.ENERGETICHESKIE_NAPITKI},
];

/**
 * Cart lines say that a product is for adults, but not always why. In that case any of the reasons may apply.
 */
export const guessReasons = (isAlcohol: boolean): readonly Reason[] =>
  isAlcohol ? [{type: ERequirementType.ALCOHOL}] : ADULT_PRODUCT_REASONS;

export const isPrescriptionDrug = ({type}: Pick<Requirement, 'type'>): boolean =>
  type === ERequirementType.PRESCRIPTION_DRUGS;

/** Requirements without an age check in the app. For medicines, the pharmacist checks. */
const UNCHECKED_REQUIREMENTS: readonly ERequirementType[] = [
  ERequirementType.MEDICINES,
  ERequirementType.PRESCRIPTION_DRUGS,
  ERequirementType.DELIVERY_PRESCRIPTION_DRUGS,
  ERequirementType.GIFT_CERTIFICATE_B2B,
];

export const needsAgeCheck = ({type}: Pick<Requirement, 'type'>): boolean =>
  !UNCHECKED_REQUIREMENTS.includes(type);
