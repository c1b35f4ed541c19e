import * as z from '@lmco/core-schema';
import {
  CurrentOrderDTOSchema,
  CurrentShipmentDTOSchema,
  LineItemDTOSchema,
  ShipmentStoreSchema,
} from '@lmco/smodule-current-order';
import {RetailerAppearanceSchema} from '@lmco/smodule-stores';

const text = z.nullish(z.string());
const flag = z.nullish(z.boolean());

const MapPointSchema = z.object({
  kind: text,
  name: text,
  status: text,
  location: z.nullish(z.object({lat: z.number(), lon: z.number()})),
});
export type DeliveryMapPoint = z.infer<typeof MapPointSchema>;

/** Where a shipment starts and ends; only those that somebody brings have one. */
const DeliveryMapSchema = z.object({
  content: z.object({
    points: z.catch(z.array(MapPointSchema), []),
    infoWidget: z.nullish(z.object({text})),
  }),
  settings: z.nullish(z.object({updateCourierLocation: flag})),
});

const ChargeGroupSchema = z.object({
  name: z.string(),
  items: z.array(z.object({name: z.string(), text: z.string()})),
});
export type ChargeGroup = z.infer<typeof ChargeGroupSchema>;

/** What became of a line in the shop. */
export const LineStatus = {
  AWAITED: 'awaited',
  FOUND: 'found',
  MISSING: 'missing',
  REPLACED: 'replaced',
} as const;

const LineSchema = z.extend(LineItemDTOSchema, {
  assemblyStatus: z.catch(z.nullish(z.enum(LineStatus)), null),
  /** What lies in the bag in its place. */
  replacement: z.catch(z.nullish(LineItemDTOSchema), null),
  /** Lottery tickets that came with it. */
  digitalCodesCount: z.nullish(z.number()),
});
export type OrderLine = z.infer<typeof LineSchema>;

const StoreSchema = z.extend(ShipmentStoreSchema, {
  /** It wants to know when the customer is there. */
  arrivedEventAllowed: flag,
  /** It brings orders to the car. */
  driveIn: flag,
});

const ShipmentSchema = z.extend(CurrentShipmentDTOSchema, {
  store: z.catch(z.nullish(StoreSchema), null),
  /** The customer can say now that they are there. */
  userArrivedAvailable: flag,
  /** What is asked of whoever takes these goods, such as their age. */
  requirements: z.catch(z.nullish(z.array(z.unknown())), null),
  lineItems: z.array(LineSchema),
  retailer: z.object({
    id: z.number(),
    slug: z.string(),
    name: z.string(),
    appearance: z.catch(z.nullish(RetailerAppearanceSchema), null),
  }),
  /** What happens now, as the service puts it. */
  stateName: text,
  stateDescription: text,
  canCancel: flag,
  /** The contact phone and the comment can be changed: until it is there. */
  canChange: flag,
  /** So can the hour: until somebody collects it. */
  canChangeTime: flag,
  /** The address of a page that leads to where it is handed out. */
  pickupInstructions: text,
  /** The courier asks for a code that goes to the contact phone. */
  afCodeEnabled: flag,
  /** The code and what to do with it, in words. */
  pinCode: z.catch(z.nullish(z.object({title: z.string(), description: z.string()})), null),
  /** What the delivery is made of, when it has several parts. */
  charges: z.catch(z.nullish(z.array(ChargeGroupSchema)), null),
  merge: z.nullish(z.object({possible: flag})),
  /** It waits for what the customer thinks of it. */
  review: z.nullish(z.object({possible: flag})),
  deliveryMap: z.catch(z.nullish(DeliveryMapSchema), null),
});
export type ShipmentRecord = z.infer<typeof ShipmentSchema>;

const OrderSchema = z.extend(CurrentOrderDTOSchema, {
  shipments: z.array(ShipmentSchema),
  /** The company has asked for closing documents. */
  closingDocumentsRequired: flag,
});
export type OrderRecord = z.infer<typeof OrderSchema>;

export const OrderInfoHttpSchema = {key: 'OrderInfo', shape: z.object({order: OrderSchema})};
export type OrderInfoAnswer = z.infer<typeof OrderInfoHttpSchema.shape>;

export const ShippingTeamMemberRoles = {SHOPPER: 'shopper', DRIVER: 'driver'} as const;

const PerformerSchema = z.object({
  uuid: z.string(),
  name: z.string(),
  avatarUrl: text,
  role: z.enum(ShippingTeamMemberRoles),
  /** Only while the customer may call. */
  phone: text,
  tipsTransferEnabled: flag,
  /** Roubles that the customer has thanked them with for this order. */
  tipsGiven: z.nullish(z.number()),
});
export type Performer = z.infer<typeof PerformerSchema>;

/** What only a placed order has: the people who are busy with it, and money that came back. */
export const ShipmentDetailsHttpSchema = {
  key: 'ShipmentDetails',
  shape: z.object({
    performers: z.catch(z.array(PerformerSchema), []),
    refundsInfo: z.vital(z.nullish(z.object({total: z.nullish(z.number())}))),
    /** Between which moments the service expects it at the door. */
    deliveryBounds: z.nullish(z.object({startsAt: text, endsAt: text})),
    order: z.nullish(z.object({state: text})),
  }),
};
export type ShipmentDetails = z.infer<typeof ShipmentDetailsHttpSchema.shape>;

export const OrderReceiptStatus = {PENDING: 'PENDING', READY: 'READY'} as const;

const ReceiptSchema = z.object({
  name: z.string(),
  /** Its page, once there is one. */
  url: z.optional(z.string()),
  state: z.enum(OrderReceiptStatus),
  stateDescription: z.optional(z.string()),
});
export type Receipt = z.infer<typeof ReceiptSchema>;

export const OrderReceiptResponseDTOSchema = z.object({
  data: z.object({
    title: z.string(),
    detail: z.optional(z.string()),
    items: z.optional(z.whatFits(ReceiptSchema)),
  }),
});
export const OrderReceiptsHttpSchema = {key: 'OrderReceipts', shape: OrderReceiptResponseDTOSchema};
export type ReceiptsAnswer = z.infer<typeof OrderReceiptResponseDTOSchema>;

export const isReceiptPending = ({state, url}: Receipt): boolean =>
  state === OrderReceiptStatus.PENDING || !url;
