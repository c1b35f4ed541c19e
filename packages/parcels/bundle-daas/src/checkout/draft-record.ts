import {untrack} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {Point} from '@lmco/core-utils';
import {PointDataSchema, PointFieldsSchema, PointSchema} from '@lmco/smodule-daas-select-address';
import type {DaasPoint, PointSnapshot} from '../points/daas-point';

export const PointSnapshotSchema = z.object({
  point: z.nullable(PointSchema),
  data: z.nullable(PointDataSchema),
  fieldValues: z.optional(PointFieldsSchema),
  displayText: z.string(),
});

/** An order that the customer hasn't finished. */
export const DraftItemSchema = z.object({
  slotId: z.string(),
  paymentToolId: z.string(),
  email: z.string(),
  from: PointSnapshotSchema,
  to: PointSnapshotSchema,
  /** Milliseconds. */
  updateTimestamp: z.number(),
  /** Whose it is; a guest's without. */
  userId: z.optional(z.string()),
});
export type DraftItem = z.infer<typeof DraftItemSchema>;

const STREET = /(?:ул\.|улица)\s*/gi;

type Read = Pick<DaasPoint, 'coords' | 'data' | 'displayText' | 'getFieldValues' | 'hasFormerPhone'>;

export const pointSnapshot = {
  get(point: Read): PointSnapshot {
    const data = untrack(point.data);
    const fields = point.getFieldValues();
    const place = data?.address?.street ?? untrack(point.displayText);
    return {
      point: untrack(point.coords),
      data,
      // Whoever goes on another day no longer knows whose phone it is.
      fieldValues: untrack(point.hasFormerPhone) ? {...fields, phone: ''} : fields,
      displayText: place.replace(STREET, '').trim(),
    };
  },
  /** What isn't known of the house is looked up by the point itself. */
  restore(point: Pick<DaasPoint, 'coords' | 'reset'>, snapshot: PointSnapshot): void {
    if (snapshot.data) point.reset(snapshot);
    else point.coords.set(snapshot.point);
  },
};

type MapPoint = Pick<PointSnapshot, 'point' | 'data'>;

/** A place in the few letters that a card has for it. */
export const pointDisplayText = {
  short({point, data}: MapPoint): string {
    if (!point) return '';
    const {street, building} = data?.address ?? {};
    return street && building
      ? `${street.replace('улица', 'ул.')}, ${building}`
      : data?.displayText || pointDisplayText.fallback(point);
  },
  fallback: ({lat, lon}: Point): string => `${lat}-${lon}`,
};
