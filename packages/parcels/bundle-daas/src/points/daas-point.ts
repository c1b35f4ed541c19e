import {BaseModule, batch, untrack} from '@lmco/core-runtime';
import type {Point} from '@lmco/core-utils';
import {isPointsEqual} from '@lmco/core-utils';
import type {PickedHouse} from '@lmco/fmodule-address-map';
import type {AddressDetails, PointData, PointFields, PointTarget} from '@lmco/smodule-daas-select-address';
import {getFullAddress, getPlaceName, toDoorFields} from '@lmco/smodule-daas-select-address';
import type {HttpAnswer} from '@lmco/smodule-http';
import {extraOf} from '@lmco/smodule-http';
import {type PlacesAnswer, parsePlace, requestAddress} from '../address-lookup';

/** A stored copy of a point. */
export type PointSnapshot = {
  readonly point: Point | null;
  readonly data: PointData | null;
  readonly fieldValues?: PointFields;
  readonly displayText: string;
};

export const EMPTY_FIELDS: PointFields = {
  sflat: '',
  entrance: '',
  intercom: '',
  floor: '',
  phone: '',
  comment: '',
};

/** State of the address lookup. */
export type PointLookup = 'idle' | 'loading' | 'nothing' | 'failed';

/** The pickup or delivery address. Screens and `DaasPath` subscribe to its signals. */
export class DaasPoint extends BaseModule<PointTarget> {
  static override readonly moduleName = 'daas-point';

  readonly target = this.flags;
  /** If only the coordinates are set, the address is looked up. */
  readonly coords = this.createSignal<Point | null>(null);
  readonly data = this.createSignal<PointData | null>(null);
  /** The full address for the courier. */
  readonly displayText = this.createSignal('');
  /** The address without the city, for example "улица Мира, 1". */
  readonly name = this.createMemo((): string => {
    const data = this.data.get();
    return (data && getPlaceName(data)) || this.displayText.get();
  });
  readonly fieldValues = this.createSignal<PointFields>(EMPTY_FIELDS);
  readonly lookup = this.createSignal<PointLookup>('idle');
  /** The phone belongs to the previous address, and the customer hasn't confirmed it for the new one. */
  readonly isPhoneUnconfirmed = this.createSignal(false);

  /** The coordinates that `data` belongs to. */
  private dataCoords: Point | null = null;

  constructor(target: PointTarget) {
    super(target);
    this.createReaction(() => {
      const point = this.coords.get();
      untrack(() => this.lookUpAddress(point));
    });
  }

  getFieldValues(): PointFields {
    return untrack(this.fieldValues);
  }

  readonly changeField = (field: keyof PointFields, value: string): void =>
    this.fieldValues.set({...this.getFieldValues(), [field]: value});

  /**
   * Sets the address. For a different house, the door details are cleared. The phone is kept: the sender
   * stays the same, and for the receiver, the customer must confirm it.
   */
  readonly setAddress = (point: Point, data: PointData, door?: AddressDetails): void => {
    const before = untrack(this.coords);
    const isSameDoor = !door && before !== null && isPointsEqual(before, point);
    const {phone} = this.getFieldValues();
    this.put(point, data, isSameDoor ? undefined : {...EMPTY_FIELDS, ...door, phone});
    if (!isSameDoor) this.isPhoneUnconfirmed.set(this.target === 'to' && phone !== '');
  };

  readonly reset = (snapshot?: PointSnapshot | null): void => {
    if (!snapshot) this.put(null, null, EMPTY_FIELDS);
    else this.put(snapshot.point, snapshot.data, snapshot.fieldValues ?? EMPTY_FIELDS, snapshot.displayText);
  };

  readonly __picked = ({address, displayText}: PickedHouse): void => {
    const {lat, lon, city, street, building} = address;
    this.setAddress({lat, lon}, {displayText, address: {city, street, building}}, toDoorFields(address));
  };

  /** Repeats the address lookup. */
  readonly retry = (): void => this.lookUpAddress(untrack(this.coords));

  readonly __placeFound = (answer: HttpAnswer<PlacesAnswer, Point>): void => {
    const point = untrack(this.coords);
    const requestedPoint = extraOf(answer);
    if (!point || !isPointsEqual(point, requestedPoint)) return;
    const found = parsePlace(answer);
    if (found === 'failed' || found === 'nothing') this.lookup.set(found);
    else this.put(point, found.data);
  };

  private put(point: Point | null, data: PointData | null, fields?: PointFields, label = ''): void {
    this.dataCoords = data && point;
    batch(() => {
      this.coords.set(point);
      this.data.set(data);
      // A short label has no house number, so it is only the fallback.
      this.displayText.set(data ? getFullAddress(data) || label : label);
      if (fields) {
        this.fieldValues.set(fields);
        this.isPhoneUnconfirmed.set(false);
      }
      this.lookup.set('idle');
    });
  }

  private lookUpAddress(point: Point | null): void {
    if (!point || (this.dataCoords && isPointsEqual(this.dataCoords, point))) return;
    batch(() => {
      this.data.set(null);
      this.displayText.set('');
      this.lookup.set('loading');
    });
    this.processFx([requestAddress(this.id, point)]);
  }
}
