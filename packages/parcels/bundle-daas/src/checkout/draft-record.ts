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

/** An unfinished order. */
export const DraftItemSchema = z.object({
  slotId: z.string(),
  paymentToolId: z.string(),
  email: z.string(),
  from: PointSnapshotSchema,
  to: PointSnapshotSchema,
  /** In milliseconds. */
  updateTimestamp: z.number(),
  /** The owner of the draft. Missing if a guest has written it. */
  userId: z.optional(z.string()),
});
export type DraftItem = z.infer<typeof DraftItemSchema>;

const STREET_PREFIX = /(?:ул\.|улица)\s*/gi;

type SnapshotSource = Pick<
  DaasPoint,
  'coords' | 'data' | 'displayText' | 'getFieldValues' | 'isPhoneUnconfirmed'
>;

export const pointSnapshot = {
  get(point: SnapshotSource): PointSnapshot {
    const data = untrack(point.data);
    const fields = point.getFieldValues();
    const place = data?.address?.street ?? untrack(point.displayText);
    return {
      point: untrack(point.coords),
      data,
      // Later, the customer may not remember that this phone is from the previous address.
      fieldValues: untrack(point.isPhoneUnconfirmed) ? {...fields, phone: ''} : fields,
      displayText: place.replace(STREET_PREFIX, '').trim(),
    };
  },
  /** If the address is unknown, the point looks it up by its coordinates. */
  restore(point: Pick<DaasPoint, 'coords' | 'reset'>, snapshot: PointSnapshot): void {
    if (snapshot.data) point.reset(snapshot);
    else point.coords.set(snapshot.point);
  },
};

type MapPoint = Pick<PointSnapshot, 'point' | 'data'>;

/** Short address for a card. */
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
