import * as z from '@lmco/core-schema';
import {RetailerAppearanceSchema} from '@lmco/smodule-stores';

const text = z.nullish(z.string());
const flag = z.nullish(z.boolean());

/** The retailer of a shipment, as much as a small card needs. */
export const ReatailerForWidgetOrderSchema = z.object({
  id: z.number(),
  name: z.string(),
  slug: text,
  vertical: text,
  appearance: z.catch(z.nullish(RetailerAppearanceSchema), null),
});

/** The door to which an order goes. */
const AddressSchema = z.object({
  city: text,
  street: text,
  building: text,
  apartment: text,
  entrance: text,
  floor: text,
  doorPhone: text,
});

/** Whoever brings the order, where that isn't the service itself. */
const PartnerSchema = z.object({name: z.string(), phone: z.string(), callType: text, callContext: text});

const WidgetSchema = z.object({
  id: z.string(),
  /** The shipment's number. */
  number: z.string(),
  orderNumber: z.string(),
  storeId: z.nullish(z.number()),
  shipmentStatus: z.string(),
  deliveryKind: text,
  order: z.object({state: text}),
  /** What happens now: "Собираем заказ". */
  stateName: text,
  /** A short word more. */
  stateDescription: text,
  deliveryWindowInfo: z.object({
    startsAt: z.string(),
    endsAt: z.string(),
    startsAtRetailerTimezone: text,
    endsAtRetailerTimezone: text,
  }),
  deliveryInfo: z.nullish(z.object({titleText: text, timeText: text, warningText: text})),
  /** The customer can tell the shop that they are there. */
  isHereIComeExists: flag,
  /** The shop brings the order to the car. */
  isDriveIn: flag,
  /** Where an order waits that is collected. */
  storeAddress: text,
  retailer: ReatailerForWidgetOrderSchema,
  merge: z.nullish(z.object({possible: flag})),
  review: z.nullish(z.object({possible: flag})),
  partner: z.catch(z.nullish(PartnerSchema), null),
  /** Roubles. */
  total: z.nullish(z.number()),
  /** Who pays, when it isn't the customer. */
  company: z.nullish(z.object({id: z.number(), name: text})),
  address: z.nullish(AddressSchema),
});

/** One card that can't be read doesn't cost the others. */
export const NewOrderWidgetResponseHttpSchema = {
  key: 'OrderWidgets',
  shape: z.object({orderWidgets: z.whatFits(WidgetSchema)}),
};
/** Clients of before knew the list alone. */
export const OrderWidgetResponseHttpSchema = {key: 'OrderWidgetList', shape: z.whatFits(WidgetSchema)};

export type OrderWidgetDTO = z.infer<typeof WidgetSchema>;
export type OrderWidgetsAnswer = z.infer<typeof NewOrderWidgetResponseHttpSchema.shape>;
