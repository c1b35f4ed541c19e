import * as z from '@lmco/core-schema';

const text = z.optional(z.string());
const number = z.optional(z.number());

export const storeSchema = z.object({
  id: z.string(),
  retailerId: z.string(),
  vertical: z.enum(['GROCERY', 'PHARM', 'RESTAURANT']),
  onDemandRaw: z.boolean(),
  availableForPickup: z.boolean(),
  pickupStartsAt: text,
  pickupEndsAt: text,
  defaultShippingMethod: z.string(),
  /** Why there is no delivery time. */
  etaDisableReason: z.optional(
    z.enum([
      'ETA_DISABLE_REASON_UNKNOWN',
      'ETA_DISABLE_REASON_INTERVAL',
      'ETA_DISABLE_REASON_DELIVERY_RADIUS',
      'ETA_DISABLE_REASON_CLOSING_DELTA',
      'ETA_DISABLE_REASON_CLOSING_TIME_ML',
      'ETA_DISABLE_REASON_CLOSING_TIME_NON_ML',
      'ETA_DISABLE_REASON_CLOSING_TIME_ED',
      'ETA_DISABLE_REASON_EXTERNAL_ASSEMBLY',
    ]),
  ),
  ordersApiIntegrationType: z.enum([
    'UNSPECIFIED',
    'SHOPPER',
    'EXTERNAL',
    'BOTH',
    'DELIVERY_BY_SERVICE',
    'INTEGRATION_FOR_ACCOUNTING',
    'DELIVERY_BY_RETAILER',
    'ACCOUNTING_WITH_PICKUP',
    'HYBRID_DELIVERY_BY_SERVICE',
  ]),
  schedule: z.optional(z.object({openingAt: text, closingAt: text, minutesTillClosingSoon: number})),
  addressInfo: z.string(),
});

const weightLimits = z.optional(z.object({minWeight: number, maxWeight: number}));

/** Amounts are in kopecks and weights in grams, here and below. */
export const metadataSchema = z.object({
  cart: z.mustBeValid(z.optional(z.object({itemTotal: number, totalWeight: number}))),
  deliveryWindowLimits: z.optional(
    z.object({
      deliveryWeightLimits: z.optional(z.object({courier: weightLimits, cargo: weightLimits})),
    }),
  ),
  analytics: z.optional(z.object({profitDeliveryWindowNumber: number})),
});

const pricingSchema = z.object({
  /** For the current cart, including the fees for assembly, weight and service. */
  deliveryPrice: number,
  // Lowest and highest price for any cart, without these fees.
  minDeliveryPrice: number,
  maxDeliveryPrice: number,
  minDeliveryPriceCartAmount: number,
  assemblyPrice: number,
  customerDiff: z.optional(z.object({minDeliveryPrice: z.number(), maxDeliveryPrice: z.number()})),
  currentPriceComponents: z.mustBeValid(
    z.optional(
      z.array(
        z.object({
          type: z.string(),
          price: number,
          data: z.optional(z.array(z.object({name: z.string(), value: z.unknown()}))),
        }),
      ),
    ),
  ),
  // Without the price of a step, all steps are left out, because 0 would promise a free delivery.
  ladder: z.optional(
    z.object({
      steps: z.mustBeValid(
        z.optional(
          z.array(
            z.object({
              moneyFrom: number,
              moneyTo: number,
              deliveryOnlyPrice: z.number(),
              deliveryPrice: number,
              assemblyPrice: number,
              lackPrice: number,
              step: text,
            }),
          ),
        ),
      ),
    }),
  ),
  linear: z.optional(
    z.object({
      types: z.mustBeValid(
        z.optional(
          z.array(
            z.object({
              type: z.string(),
              startMinCart: number,
              startPrice: z.number(),
              stepPrice: number,
              cartStep: number,
              newcomerDiff: z.optional(z.object({diff: number})),
            }),
          ),
        ),
      ),
    }),
  ),
});
export type PricingDTO = z.infer<typeof pricingSchema>;

export const conditionSchema = z.object({
  /** The requested type: "NEAREST" or "PROFIT". */
  nextDeliveryType: z.string(),
  shippingMethod: text,
  nextDelivery: z.optional(
    z.object({
      kind: z.string(),
      startsAt: z.string(),
      endsAt: z.string(),
      estimateMinutesMin: number,
      estimateMinutesMax: number,
      maxWeightText: text,
    }),
  ),
  minCartAmount: number,
  surgeOn: z.optional(z.boolean()),
  pricing: z.mustBeValid(z._default(pricingSchema, {})),
});
export type ConditionDTO = z.infer<typeof conditionSchema>;

export const responseDTOSchema = z.object({
  data: z.object({
    store: z.optional(storeSchema),
    conditions: z.validItems(conditionSchema),
    metadata: z.mustBeValid(z.optional(metadataSchema)),
  }),
});

/**
 * Less strict than `storeSchema`. The terms must stay usable if there is a new kind of store or if a field is
 * missing.
 */
const lenientStoreSchema = z.extend(z.partial(storeSchema), {
  vertical: text,
  onDemandRaw: z.ignoreIfInvalid(z.optional(z.boolean())),
  availableForPickup: z.ignoreIfInvalid(z.optional(z.boolean())),
  etaDisableReason: text,
  ordersApiIntegrationType: text,
});

export const lenientResponseSchema = z.object({
  data: z.object({
    store: z.optional(lenientStoreSchema),
    conditions: z.validItems(conditionSchema),
    metadata: z.mustBeValid(z.optional(metadataSchema)),
  }),
});
export type TermsDTO = z.infer<typeof lenientResponseSchema>['data'];
