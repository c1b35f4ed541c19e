import * as z from '@lmco/core-schema';

const text = z.optional(z.nullable(z.string()));
const degrees = z.optional(z.number());

const PointSchema = z.object({
  kind: text,
  name: text,
  status: text,
  location: z.optional(z.nullable(z.object({lat: degrees, lon: degrees}))),
});
export type ShipmentPoint = z.infer<typeof PointSchema>;

/** The position and the route of the courier. Each part may be missing. */
export const GetCourierLocationResponseSchema = z.object({
  shipment: z.mustBeValid(z.optional(z.object({uuid: z.optional(z.string()), lat: degrees, lon: degrees}))),
  /** From the store to the door, with the turns of the route in between. */
  points: z.optional(z.validItems(PointSchema)),
  courierDirection: z.optional(z.enum(['home', 'store', 'points'])),
  /** Seconds until the next request makes sense. */
  ttl: z.optional(z.number()),
});
export type CourierLocation = z.infer<typeof GetCourierLocationResponseSchema>;

/** A point of the route where the courier doesn't stop. */
export const TURN_KIND = 'turn';
/** The status of a point that the courier has passed. */
export const PASSED_STATUS = 'passed';
