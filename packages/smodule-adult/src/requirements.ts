import * as z from '@lmco/core-schema';

/** Why not everybody may buy a product, or everything in a category. */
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

export const isPrescriptionDrug = ({type}: Pick<Requirement, 'type'>): boolean =>
  type === ERequirementType.PRESCRIPTION_DRUGS;
