import {BaseModule, batch, untrack} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import {isPointsEqual} from '@lmco/core-utils';
import type {PickedHouse} from '@lmco/fmodule-address-map';
import type {AddressDetails, PointData, PointFields, PointTarget} from '@lmco/smodule-daas-select-address';
import {getFullAddress, getPlaceName, toDoor} from '@lmco/smodule-daas-select-address';
import type {HttpAnswer} from '@lmco/smodule-http';
import {extraOf} from '@lmco/smodule-http';
import {askForPlace, type PlacesAnswer, readPlace} from '../places';

/** A point as it is kept until the customer comes back to it. */
export type PointSnapshot = {
  readonly point: Point | null;
  readonly data: PointData | null;
  readonly fieldValues?: PointFields;
  readonly displayText: string;
};

export const NO_FIELDS: PointFields = {
  sflat: '',
  entrance: '',
  intercom: '',
  floor: '',
  phone: '',
  comment: '',
};

/** What is known of the house at the coordinates. */
export type PointLookup = 'idle' | 'loading' | 'nothing' | 'failed';

/** Where a parcel is fetched, or where it is brought. Its screens and the route read it as signals. */
export class DaasPoint extends BaseModule<PointTarget> {
  static override readonly moduleName = 'daas-point';

  readonly target = this.flags;
  /** Whoever sets other ones alone has the house there looked up. */
  readonly coords = this.createSignal<Point | null>(null);
  readonly data = this.createSignal<PointData | null>(null);
  /** The whole address, as the courier reads it. */
  readonly displayText = this.createSignal('');
  /** "улица Мира, 1": on a map of the town, the town goes without saying. */
  readonly name = this.createMemo((): string => {
    const data = this.data.get();
    return (data && getPlaceName(data)) || this.displayText.get();
  });
  readonly fieldValues = this.createSignal<PointFields>(NO_FIELDS);
  readonly lookup = this.createSignal<PointLookup>('idle');
  /** The phone is of whoever receives parcels at the house before, and the customer hasn't looked at it since. */
  readonly hasFormerPhone = this.createSignal(false);

  /** Where the house stands that `data` describes. */
  private describedAt: Point | null = null;

  constructor(target: PointTarget) {
    super(target);
    this.createReaction(() => {
      const point = this.coords.get();
      untrack(() => this.describe(point));
    });
  }

  getFieldValues(): PointFields {
    return untrack(this.fieldValues);
  }

  readonly changeField = (field: keyof PointFields, value: string): void =>
    this.fieldValues.set({...this.getFieldValues(), [field]: value});

  /**
   * Another house: what was written about the door of the one before doesn't hold there. The phone does for the sender,
   * and for a receiver whose house was only corrected.
   */
  readonly choose = (point: Point, data: PointData, door?: AddressDetails): void => {
    const before = untrack(this.coords);
    const isSameDoor = !door && before !== null && isPointsEqual(before, point);
    const {phone} = this.getFieldValues();
    this.put(point, data, isSameDoor ? undefined : {...NO_FIELDS, ...door, phone});
    if (!isSameDoor) this.hasFormerPhone.set(this.target === 'to' && phone !== '');
  };

  readonly reset = (snapshot?: PointSnapshot | null): void => {
    if (!snapshot) this.put(null, null, NO_FIELDS);
    else this.put(snapshot.point, snapshot.data, snapshot.fieldValues ?? NO_FIELDS, snapshot.displayText);
  };

  readonly __picked = ({address, displayText}: PickedHouse): void => {
    const {lat, lon, city, street, building} = address;
    this.choose({lat, lon}, {displayText, address: {city, street, building}}, toDoor(address));
  };

  /** Asks again what stands at the coordinates. */
  readonly retry = (): void => this.describe(untrack(this.coords));

  readonly __placeFound = (answer: HttpAnswer<PlacesAnswer, Point>): void => {
    const point = untrack(this.coords);
    const asked = extraOf(answer);
    if (!point || !isPointsEqual(point, asked)) return;
    const found = readPlace(answer);
    if (found === 'failed' || found === 'nothing') this.lookup.set(found);
    else this.put(point, found.data);
  };

  private put(point: Point | null, data: PointData | null, fields?: PointFields, label = ''): void {
    this.describedAt = data && point;
    batch(() => {
      this.coords.set(point);
      this.data.set(data);
      // A short label names no house, so it is the last resort.
      this.displayText.set(data ? getFullAddress(data) || label : label);
      if (fields) {
        this.fieldValues.set(fields);
        this.hasFormerPhone.set(false);
      }
      this.lookup.set('idle');
    });
  }

  private describe(point: Point | null): void {
    if (!point || (this.describedAt && isPointsEqual(this.describedAt, point))) return;
    batch(() => {
      this.data.set(null);
      this.displayText.set('');
      this.lookup.set('loading');
    });
    this.processFx([askForPlace(this.id, point)]);
  }
}
