import type {Claim, ClaimCancelEstimate, ClaimStatus} from '../../packages/parcels/utils-claims/src/server';
import type {ServiceContext} from '../context';
import {uuidOf} from '../ids';
import type {SeenSum} from '../seen-sum';
import {formatTownTime, townTime} from '../time';
import {customers} from './customers';
import {type ParcelSlotId, parcelRouteOf} from './parcel-routes';
import {createPayments} from './payments';
import {seededPick, seededRandom} from './seeded-random';
import {addressOf, distance, findRoute, houseAt, houses, type Point, pointAlong, type Route} from './town';

const MINUTE_MS = 60_000;
const DAY_MS = 24 * 60 * MINUTE_MS;

export interface ParcelPoint {
  address: string;
  point: Point;
  sflat?: string | undefined;
  entrance?: number | undefined;
  floor?: number | undefined;
  doorCode?: string | undefined;
  comment?: string | undefined;
  phone: string;
  name?: string | undefined;
}

export interface ParcelOrder {
  from: ParcelPoint;
  to: ParcelPoint;
  toolId: string;
  email?: string | undefined;
  slotId: ParcelSlotId;
}

/** Cancelling costs something once the courier is on the way, and more if the parcel must be returned. */
interface Cancellation {
  at: number;
  reason: string;
  /** In roubles. */
  fee: number;
  /** Whether the courier already had the parcel and returns it. */
  isReturned: boolean;
}

interface Parcel extends ParcelOrder {
  id: string;
  number: string;
  accountId: string;
  /** Idempotency key that the app sends with the claim. */
  key: string;
  /** In roubles. */
  price: number;
  createdAt: number;
  /** When the customer accepted the price and paid. */
  approvedAt?: number;
  /** Why the claim was cancelled, if not by the customer. */
  refusal?: {at: number; code: string};
  cancellation?: Cancellation;
  /** The sender's comments, by the idempotency keys of the app. */
  comments: Map<string, {comment: string; photos: readonly string[]}>;
  photos: Set<string>;
}

/** The time that a courier needs to reach the sender. */
const ON_THE_WAY_MS = 11 * MINUTE_MS;
/** How long an offer is valid. */
const OFFER_MS = 15 * MINUTE_MS;
/** How long the service looks for a courier. At night there may be none. */
const SEARCH_MS = 12 * MINUTE_MS;
const SHOWN_MS = 30 * MINUTE_MS;
/** Reasons for a cancelled claim: payment (these begin with 5), support, or the customer. */
const NOT_PAID = '5001';
const CANCELLED_BY_SUPPORT = '3001';
const CANCELLED_BY_CUSTOMER = '1001';
const COURIER_PHONE = '+78005550142';
const COURIERS = ['Руслан', 'Тимур', 'Никита', 'Артём'] as const;

/** No courier works between four and six in the morning. */
const areCouriersWorking = (time: number): boolean => {
  const hour = Number(townTime(time).time.slice(0, 2));
  return hour < 4 || hour >= 6;
};

const routes = new Map<string, ReturnType<typeof parcelRouteOf>>();
const routeOf = ({id, from, to, createdAt, slotId}: Parcel) => {
  let route = routes.get(id);
  if (!route) {
    route = parcelRouteOf(from.point, to.point, createdAt, slotId);
    routes.set(id, route);
  }
  return route;
};

/** Returns when each step of the delivery starts. */
const stepsOf = (parcel: Parcel): readonly (readonly [ClaimStatus, number])[] => {
  const {createdAt, approvedAt} = parcel;
  if (approvedAt === undefined) return [['new', createdAt]];
  const {assignedIn, pickupIn, deliveryIn} = routeOf(parcel);
  const start: readonly (readonly [ClaimStatus, number])[] = [
    ['accepted', approvedAt],
    ['routing', approvedAt + MINUTE_MS / 2],
  ];
  if (!areCouriersWorking(approvedAt)) return [...start, ['performer_not_found', approvedAt + SEARCH_MS]];
  return [
    ...start,
    ['performer_assigned', approvedAt + assignedIn],
    ['arriving', approvedAt + pickupIn - ON_THE_WAY_MS],
    ['arrived', approvedAt + pickupIn - 2 * MINUTE_MS],
    ['pickuped', approvedAt + pickupIn],
    ['shipping', approvedAt + pickupIn + MINUTE_MS],
    ['delivered', approvedAt + deliveryIn - 2 * MINUTE_MS],
    ['shipped', approvedAt + deliveryIn],
  ];
};

/** Returns the steps of a cancelled claim. */
const cancellationStepsOf = ({at, isReturned}: Cancellation): readonly (readonly [ClaimStatus, number])[] =>
  isReturned
    ? [
        ['cancel_pending', at],
        ['cancel_with_return', at + MINUTE_MS],
        ['return_shipping', at + 3 * MINUTE_MS],
        ['return_delivered', at + 12 * MINUTE_MS],
        ['return_completed', at + 15 * MINUTE_MS],
      ]
    : [
        ['cancel_pending', at],
        ['cancelled', at + MINUTE_MS / 2],
      ];

/** Returns the status and its start, calculated only from the current time. */
const stateOf = (parcel: Parcel, now: number): readonly [status: ClaimStatus, since: number] => {
  const {cancellation, refusal, createdAt, approvedAt} = parcel;
  if (refusal) return ['cancelled', refusal.at];
  if (approvedAt === undefined && now >= createdAt + OFFER_MS) return ['expired', createdAt + OFFER_MS];
  const steps = cancellation ? cancellationStepsOf(cancellation) : stepsOf(parcel);
  return steps.findLast(([, since]) => since <= now) ?? steps[0]!;
};

const FINISHED: ReadonlySet<ClaimStatus> = new Set<ClaimStatus>([
  'shipped',
  'return_completed',
  'declined',
  'expired',
  'performer_not_found',
  'cancelled',
]);
const WITH_PARCEL: ReadonlySet<ClaimStatus> = new Set<ClaimStatus>(['pickuped', 'shipping']);
const CAN_BE_CANCELLED: ReadonlySet<ClaimStatus> = new Set<ClaimStatus>([
  'new',
  'accepted',
  'routing',
  'performer_assigned',
  'arriving',
  'arrived',
  ...WITH_PARCEL,
]);
const WITH_COURIER: ReadonlySet<ClaimStatus> = new Set<ClaimStatus>([
  'performer_assigned',
  'arriving',
  'arrived',
  ...WITH_PARCEL,
  'delivered',
]);

/** Returns the current cancellation fee in roubles. */
const feeOf = ({price}: Parcel, status: ClaimStatus): number => {
  if (WITH_PARCEL.has(status)) return price;
  return status === 'arriving' || status === 'arrived' ? 99 : 0;
};

const splitRoute = (route: Route, share: number) => {
  const travelledMetres = route.metres * Math.min(Math.max(share, 0), 1);
  const here = pointAlong(route, travelledMetres);
  let metres = 0;
  const isPassed = route.points.map((point, index) => {
    metres += index === 0 ? 0 : distance(route.points[index - 1]!, point);
    return metres <= travelledMetres;
  });
  return {
    passed: [...route.points.filter((_, index) => isPassed[index]), here],
    ahead: [here, ...route.points.filter((_, index) => !isPassed[index])],
  };
};

const NEAR_METRES = 2500;

/** Returns a house near the sender, where the courier starts. */
const startOf = ({id, from}: Parcel): Point => {
  const near = houses().filter(({point}) => {
    const metres = distance(point, from.point);
    return metres > NEAR_METRES / 2 && metres < NEAR_METRES;
  });
  return near.length === 0 ? from.point : seededPick(`courier ${id}`, near).point;
};

const courierWayOf = (parcel: Parcel, status: ClaimStatus, now: number): Claim['performerWay'] => {
  const at = new Map(stepsOf(parcel));
  const shareOf = (start: ClaimStatus, end: ClaimStatus) =>
    (now - at.get(start)!) / (at.get(end)! - at.get(start)!);
  const {route} = routeOf(parcel);
  if (status === 'performer_assigned' || status === 'arriving' || status === 'arrived')
    return splitRoute(findRoute(startOf(parcel), parcel.from.point), shareOf('arriving', 'arrived'));
  if (WITH_COURIER.has(status)) return splitRoute(route, shareOf('shipping', 'delivered'));
  return null;
};

const pointResponseOf = (pointNo: number, place: ParcelPoint) => ({
  pointNo,
  contact: {name: place.name ?? null, phone: place.phone},
  address: {
    addressFull: place.address,
    coordinates: {lat: place.point.lat, lon: place.point.lon},
    sflat: place.sflat ?? null,
    entrance: place.entrance ?? null,
    floor: place.floor ?? null,
    doorCode: place.doorCode ?? null,
    comment: place.comment ?? null,
  },
});

/** Number of earlier parcels of the customer who starts with some. */
const PAST_PARCELS = 13;
const receivers = [
  ['проспект Ямашева, 46', 'Лев', '+79260000022'],
  ['улица Баумана, 36', 'Анна', '+79161234567'],
  ['улица Рихарда Зорге, 47', 'Олег', '+79260000011'],
] as const;

const pastParcelsOf = (accountId: string, now: number): Parcel[] => {
  const {homes, phone, firstName} = customers.company;
  const home = houseAt(homes[0].address);
  return Array.from({length: PAST_PARCELS}, (_, index) => {
    const at = now - (1 + index * 9) * DAY_MS;
    const [address, name, receiverPhone] = receivers[index % receivers.length]!;
    const house = houseAt(address);
    const isCancelled = index % 5 === 3;
    return {
      id: uuidOf(`parcel ${index}`),
      number: String(480_213 - index * 1_717),
      accountId,
      key: `parcel ${index}`,
      price: 240 + index * 7,
      createdAt: at,
      approvedAt: at,
      from: {
        address: addressOf(home),
        point: home.point,
        sflat: homes[0].apartment,
        floor: Number(homes[0].floor),
        phone: `+7${phone}`,
        name: firstName,
      },
      to: {address: addressOf(house), point: house.point, phone: receiverPhone, name},
      toolId: '',
      slotId: 'ASAP',
      comments: new Map(),
      photos: new Set(),
      // The card was declined, or the content isn't allowed.
      ...(isCancelled && {
        refusal: {at: at + MINUTE_MS, code: index === 3 ? NOT_PAID : CANCELLED_BY_SUPPORT},
      }),
    };
  });
};

/** The parcels of all customers. */
export const createParcels = (context: ServiceContext) => {
  const payments = context.store(createPayments);
  const senderId = context.accounts.byPhone(customers.company.phone)?.id;
  const parcels: Parcel[] = senderId ? pastParcelsOf(senderId, context.now()) : [];

  const paymentOf = ({id, accountId, toolId, price}: Parcel) => ({
    orderNumber: `parcel ${id}`,
    accountId,
    toolId,
    sum: price * 100,
  });

  const find = (id: string, accountId: string) =>
    parcels.find(parcel => parcel.id === id && parcel.accountId === accountId);

  const claimHeadOf = (parcel: Parcel, now: number) => {
    const [status, since] = stateOf(parcel, now);
    return {
      id: parcel.id,
      number: parcel.number,
      status,
      statusChangedAt: formatTownTime(since),
      cancelReasonCode: parcel.refusal?.code ?? (parcel.cancellation ? CANCELLED_BY_CUSTOMER : null),
    };
  };

  const timesOf = (parcel: Parcel) => {
    const at = new Map(stepsOf(parcel));
    const formatStart = (status: ClaimStatus) => {
      const time = at.get(status);
      return time === undefined ? null : formatTownTime(time);
    };
    // The same times as when the price was shown.
    return {etaA: formatStart('pickuped'), etaB: formatStart('shipped')};
  };

  return {
    find,
    /** The newest first, without offers that were never accepted. */
    sentBy: (accountId: string): readonly Parcel[] =>
      parcels
        .filter(parcel => parcel.accountId === accountId && (parcel.approvedAt ?? parcel.refusal))
        .toSorted((one, other) => other.createdAt - one.createdAt),
    /** A finished parcel stays active for a while, because its sender wants to see how it ended. */
    isActive(parcel: Parcel, now: number): boolean {
      const [status, since] = stateOf(parcel, now);
      return !FINISHED.has(status) || now - since < SHOWN_MS;
    },

    /** Creates a claim only once, even if the request is repeated. */
    create(accountId: string, key: string, order: ParcelOrder): Parcel {
      const known = parcels.find(parcel => parcel.key === key && parcel.accountId === accountId);
      if (known) return known;
      const createdAt = context.now();
      const id = uuidOf(`parcel ${accountId} ${key}`);
      const parcel: Parcel = {
        ...order,
        id,
        key,
        accountId,
        number: String(500_000 + Math.floor(seededRandom(id) * 499_999)),
        createdAt,
        price: parcelRouteOf(order.from.point, order.to.point, createdAt, order.slotId).price,
        comments: new Map(),
        photos: new Set(),
      };
      parcels.push(parcel);
      return parcel;
    },

    /** Takes the payment and looks for a courier, only once. Returns `false` if the offer has expired. */
    approve(parcel: Parcel, seen: SeenSum): boolean {
      const now = context.now();
      if (parcel.approvedAt !== undefined || parcel.refusal) return true;
      if (parcel.cancellation || stateOf(parcel, now)[0] === 'expired') return false;
      const payment = {...paymentOf(parcel), seen};
      let paid = payments.current.pay(payment);
      if (paid === 'dearer') return false;
      // The card was confirmed when it was added, so its bank asks for no other code.
      if (paid === 'needs_finalization') {
        payments.current.settle(payment, 'approved');
        paid = 'done';
      }
      if (paid === 'refused') {
        parcel.refusal = {at: now, code: NOT_PAID};
        return true;
      }
      parcel.approvedAt = now;
      // Without a courier, the customer gets the money back.
      const endOfSearch = new Map(stepsOf(parcel)).get('performer_not_found');
      if (endOfSearch !== undefined) payments.current.refund(payment.orderNumber, payment.sum, endOfSearch);
      context.clock.speedUpUntil(now + routeOf(parcel).deliveryIn);
      return true;
    },

    canCancel: (parcel: Parcel): boolean =>
      !parcel.cancellation && CAN_BE_CANCELLED.has(stateOf(parcel, context.now())[0]),

    cancel(parcel: Parcel, reason: string): void {
      const at = context.now();
      const [status] = stateOf(parcel, at);
      const fee = feeOf(parcel, status);
      parcel.cancellation = {at, reason, fee, isReturned: WITH_PARCEL.has(status)};
      payments.current.refund(`parcel ${parcel.id}`, (parcel.price - fee) * 100);
    },

    claimHeadOf,
    activeClaimResponseOf: (parcel: Parcel, now: number) => ({
      ...claimHeadOf(parcel, now),
      ...timesOf(parcel),
    }),
    pastClaimResponseOf: (parcel: Parcel, now: number) => ({
      ...claimHeadOf(parcel, now),
      addressFrom: parcel.from.address,
      addressTo: parcel.to.address,
      costValue: parcel.price,
      cancelCostValue: parcel.cancellation?.fee ?? null,
    }),

    claimResponseOf(parcel: Parcel, now: number): Claim {
      const head = claimHeadOf(parcel, now);
      const hasCourier = WITH_COURIER.has(head.status as ClaimStatus) && !parcel.cancellation;
      return {
        ...head,
        ...timesOf(parcel),
        // The app counts the seconds since then with the device's clock.
        createdAtTz: formatTownTime(parcel.createdAt - context.clock.aheadOfDevice()),
        costValue: parcel.price,
        cancelCostValue: parcel.cancellation?.fee ?? null,
        ...(hasCourier && {
          performerPhone: COURIER_PHONE,
          performerName: seededPick(`courier of ${parcel.id}`, COURIERS),
        }),
        performerWay: hasCourier ? courierWayOf(parcel, head.status as ClaimStatus, now) : null,
        routePoints: [pointResponseOf(1, parcel.from), pointResponseOf(2, parcel.to)],
        deliveryInterval: null,
        items: null,
        payments: {paymentToolId: parcel.toolId, toolName: null},
      };
    },
    cancelEstimateOf: (parcel: Parcel, now: number): ClaimCancelEstimate => ({
      price: feeOf(parcel, stateOf(parcel, now)[0]),
    }),
  };
};
