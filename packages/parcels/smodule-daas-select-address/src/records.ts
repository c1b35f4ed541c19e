import * as z from '@lmco/core-schema';
import type {Point} from '@lmco/core-utils';

export const PointTargetSchema = z.enum(['from', 'to']);
export type PointTarget = z.infer<typeof PointTargetSchema>;

export const PointSchema = z.object({lat: z.number(), lon: z.number()});

const part = z.nullish(z.string());

export const PointDataSchema = z.object({
  displayText: z.optional(z.string()),
  address: z.optional(z.object({city: part, street: part, building: part})),
});
export type PointData = z.infer<typeof PointDataSchema>;

/** What a courier needs to find the door. An empty text is a field that isn't filled in. */
export const PointFieldsSchema = z.object({
  sflat: z.string(),
  entrance: z.string(),
  intercom: z.string(),
  floor: z.string(),
  phone: z.string(),
  comment: z.string(),
});
export type PointFields = z.infer<typeof PointFieldsSchema>;

/** The streets that the courier takes, where they are known. */
export const WaySchema = z.optional(z.whatFits(PointSchema));

/** Amounts, metres and seconds come as texts. */
const pathData = z.object({
  acceptable: z.boolean(),
  maxLength: z.string(),
  price: z.string(),
  /** When the courier comes: on the clocks of the service, and from now on. */
  pickupTimeAt: z.optional(z.string()),
  pickupTimeSec: z.string(),
  deliveryTimeSec: z.string(),
  way: WaySchema,
});
export type PathData = z.infer<typeof pathData>;

export const PathDTOSchema = z.object({data: pathData});
export const ZoneDTOSchema = z.object({data: z.object({price: z.string()})});
export const SlotsDTOSchema = z.object({
  data: z.whatFits(z.object({type: z.string(), title: z.string(), displayText: z.string(), pathData})),
});

/** The address details of a point, as far as they are known. */
export type CheckoutOption = Partial<PointFields & {readonly name: string}>;
export type CheckoutOptions = {readonly from?: CheckoutOption; readonly to?: CheckoutOption};

/** Where a parcel is fetched or brought, as the map and the requests know it. */
export type DaasAddress = Point & {
  readonly id?: string;
  readonly displayText?: string;
  readonly address?: PointData['address'];
};
