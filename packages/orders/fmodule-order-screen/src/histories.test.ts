// @vitest-environment node
import './test-order';
import {delay} from '@lmco/core-utils';
import {asyncQuestion} from '@lmco/effects-async-alert';
import fc from 'fast-check';
import {expect, vi} from 'vitest';
import {itHolds, keysOf, oneOf, type ValueOf} from '../../../../e2e/histories';
import {ORDER_SCREEN, orderInfo} from './ids';
import {msgs} from './messages';
import {
  ask,
  customer,
  faults,
  goBack,
  navigate,
  pages,
  placeOrder,
  restart,
  setFlags,
  settle,
} from './test-order';
import {type Offer, sheets} from './test-sheets';

vi.mock('@lmco/effects-async-alert', {spy: true});

/** Others take hours, the way becomes dearer, and so many minutes have passed since noon. */
const town = vi.hoisted(() => ({taken: new Set<number>(), rise: 0, passed: 0}));
vi.mock('../../../../service/world/delivery-terms', async original => {
  const {windowsIn, termsOf, ...rest} =
    await original<typeof import('../../../../service/world/delivery-terms')>();
  return {
    ...rest,
    windowsIn: (...asked: Parameters<typeof windowsIn>) =>
      windowsIn(...asked).filter(({startsAt}) => !town.taken.has(startsAt)),
    termsOf: (...asked: Parameters<typeof termsOf>) => {
      const {price, ...terms} = termsOf(...asked);
      const {delivery, total} = price;
      return {...terms, price: {...price, delivery: delivery + town.rise, total: total + town.rise}};
    },
  };
});

const once = {times: 1};
const FAULTS = {
  late: (request: string) => customer.control.slow(request, 60, once),
  lost: (request: string) => customer.control.lost(request, once),
  doubled: (request: string) => customer.control.twice(request, once),
  unreachable: (request: string) => customer.control.unreachable(request, once),
  broken: (request: string) => customer.control.fail(request, 500, undefined, once),
} as const;
/** What a press sends. */
const DECISIONS = ['POST /shipments/*/cancel*', 'POST /post-ordering/shipments/*/shipping_rate'];
const DETAILS = 'GET /post-ordering/shipments/*';
const QUESTIONS = [
  'GET /shipments/*/cancellation*',
  'GET /post-ordering/shipments/*/shipping_rates',
  'POST /post-ordering/shipments/*/shipping_rate/comparison',
  DETAILS,
];

const passUntil = async (minute: number) => {
  if (minute <= town.passed) return;
  await customer.control.moveClock(minute - town.passed);
  town.passed = minute;
};
const TOWN = {
  somebodyCollects: () => passUntil(235),
  hoursPass: () => passUntil(town.passed + 150),
  cancellingCosts: () => setFlags({isCharged: true}),
  wayGrowsDearer: async () => {
    town.rise += 50_00;
  },
} as const;

const choice = fc.record({
  does: fc.constant('choose' as const),
  what: fc.constantFrom('hours', 'cancellation'),
  place: fc.nat(4),
});
const step = fc.oneof(
  {weight: 4, arbitrary: choice},
  {
    weight: 9,
    arbitrary: fc.record({
      does: fc.constant('press' as const),
      fate: fc.constantFrom('fine', 'fine', 'fine', ...keysOf(FAULTS)),
    }),
  },
  {weight: 4, arbitrary: fc.record({does: fc.constant('wait' as const)})},
  {weight: 3, arbitrary: fc.record({does: fc.constant('moment' as const), ms: fc.nat(25)})},
  {
    weight: 3,
    arbitrary: fc.record({does: fc.constant('leave' as const), says: fc.constantFrom('save', 'skip')}),
  },
  {weight: 1, arbitrary: fc.record({does: fc.constant('link' as const)})},
  {weight: 1, arbitrary: fc.record({does: fc.constant('reload' as const)})},
  {weight: 2, arbitrary: fc.record({does: fc.constant('comeBack' as const)})},
  {
    weight: 2,
    arbitrary: fc.record({
      does: fc.constant('fault' as const),
      fault: oneOf(FAULTS),
      request: fc.constantFrom(...QUESTIONS),
    }),
  },
  {weight: 3, arbitrary: fc.record({does: fc.constant('town' as const), what: oneOf(TOWN)})},
  {weight: 1, arbitrary: fc.record({does: fc.constant('taken' as const), place: fc.nat(4)})},
  {
    weight: 1,
    arbitrary: fc.record({does: fc.constant('elsewhere' as const), what: fc.constantFrom('cancel', 'move')}),
  },
);
type Step = ValueOf<typeof step>;

type Shipment = {
  state: string;
  canCancel: boolean;
  deliveryCost: number;
  deliveryWindow: {id: number; startsAt: string; endsAt: string};
  stateDescription: string;
};
/** What notices say of the order. */
const WORDS: readonly (readonly [RegExp, (shipment: Shipment, words: readonly string[]) => boolean])[] = [
  [/^Заказ отмен[её]н$/, ({state}) => state === 'canceled'],
  [/^Не получилось отменить\n(?!Этот заказ уже отменён)/, ({state}) => state !== 'canceled'],
  [
    /^Привезём заказ .*(\d\d:\d\d)–(\d\d:\d\d)$/,
    ({deliveryWindow: {startsAt, endsAt}}, [, from, to]) =>
      startsAt.includes(`T${from}`) && endsAt.includes(`T${to}`),
  ],
];
/** Other phones have no better network. */
const PATIENCE_MS = 300;

/** A promise of more. */
const STILL = 'Ещё отменяем';

const tryHistory = async (
  isFlexible: boolean,
  promoCode: string | undefined,
  first: Step,
  steps: readonly Step[],
) => {
  town.taken.clear();
  town.rise = town.passed = 0;
  faults.length = 0;
  const order = await placeOrder(isFlexible, promoCode);
  const {notices} = customer;
  const look = async (): Promise<Shipment> =>
    (await ask('GET', `/orders/${order.orderId}`)).order.shipments[0];
  const hoursPath = `/post-ordering/shipments/${order.shipmentNumber}/shipping_rate`;
  const listHours = async (): Promise<{deliveryWindow: Shipment['deliveryWindow']; value: number}[]> =>
    (await ask('GET', `${hoursPath}s`)).shippingRates ?? [];

  /** Roubles that were agreed to: for cancelling, and for each hour. */
  const agreed = new Map<string | number, number>([
    ['cancel', 0],
    [(await look()).deliveryWindow.id, 149],
  ]);
  const agree = (thing: string | number, roubles: number) =>
    agreed.set(thing, Math.max(roubles, agreed.get(thing) ?? 0));
  let wish: Offer['wish'] | undefined;
  /** So many notices are older than the last press. */
  let olderThanPress = Number.POSITIVE_INFINITY;
  /** Another phone has changed the order since: what was true of this press may hold no longer. */
  let isOvertaken = false;
  const decide = (offer: Offer) => {
    ({wish} = offer);
    agree(wish, offer.roubles);
    olderThanPress = notices.length;
    isOvertaken = false;
  };

  const front = () => pages.at(-1)!;
  /** Pages that nobody but the customer closes. */
  let kept: string[] = [];
  const open = (name: string, params?: object) => {
    navigate({name, ...(params && {params})});
    kept.push(front().key);
  };
  const begin = () => {
    kept = [];
    open('StoreScreen');
    open(ORDER_SCREEN, {flags: order});
  };

  const press = async (fate: keyof typeof FAULTS | 'fine') => {
    if (fate !== 'fine') for (const request of DECISIONS) await FAULTS[fate](request);
    const sheet = sheets[front().name];
    const offer = sheet?.read(front());
    if (!sheet || !offer) return;
    if (!sheet.isBusy(front())) decide(offer);
    void sheet.press(front(), offer.roubles);
  };
  const leave = (says: string): unknown => {
    const {name, key, inner} = front();
    const sheet = sheets[name];
    if (!sheet) {
      if (pages.length === 1) return open(ORDER_SCREEN, {flags: order});
      kept = kept.filter(other => other !== key);
      return goBack();
    }
    const offer = sheet.read(front());
    // Whoever has read the new price, or that the hour is taken, has had their answer.
    if (inner.length > 1) {
      wish = undefined;
      olderThanPress = Number.POSITIVE_INFINITY;
    }
    vi.mocked(asyncQuestion).mockImplementation(async () => {
      if (says === 'save') decide(offer!);
      return says;
    });
    return sheet.leave(front());
  };
  /** On the sheet that is open, or else on one that the order's page offers. */
  const choose = async (what: string, place: number) => {
    while (!sheets[front().name] && front().name !== ORDER_SCREEN) leave('skip');
    if (front().name === ORDER_SCREEN) {
      const page = orderInfo.find(front().instanceId)!;
      page.dispatch(msgs.refresh());
      await settle();
      const {canCancel, canChangeTime} = page.state.get().data.shipment ?? {};
      if (what === 'hours' && canChangeTime) page.dispatch(msgs.requestChangeShippingRate());
      if (what === 'cancellation' && canCancel) page.dispatch(msgs.cancelOrder());
      await settle();
    }
    sheets[front().name]?.choose(front(), place);
  };
  const takeHour = async (place: number) => {
    const hour = (await listHours())[place];
    if (hour) town.taken.add(Date.parse(hour.deliveryWindow.startsAt));
  };
  const changeElsewhere = async (what: string) => {
    // Its answer may never come.
    isOvertaken = true;
    const [hour] = await listHours();
    if (what === 'cancel') await ask('POST', `/shipments/${order.shipmentNumber}/cancel`, {reason_id: 1});
    else if (hour) {
      const {deliveryWindow, value: price} = hour;
      agree(deliveryWindow.id, price);
      await ask('POST', hoursPath, {attributeGroups: {deliveryWindow}, price});
    }
  };

  const does = async (what: Step): Promise<unknown> => {
    switch (what.does) {
      case 'choose':
        return choose(what.what, what.place);
      case 'press':
        return press(what.fate);
      case 'wait':
        return settle();
      case 'moment':
        return delay(what.ms);
      case 'leave':
        void leave(what.says);
        // Nobody does anything else while they are asked.
        return delay(0);
      case 'link':
        return open('Product');
      case 'reload':
        await restart();
        olderThanPress = Number.POSITIVE_INFINITY;
        return begin();
      case 'comeBack':
        return void sheets[front().name]?.renew?.(front());
      case 'fault':
        return FAULTS[what.fault](what.request);
      case 'town':
        return TOWN[what.what]();
      case 'taken':
        return Promise.race([takeHour(what.place), delay(PATIENCE_MS)]);
      case 'elsewhere':
        return Promise.race([changeElsewhere(what.what), delay(PATIENCE_MS)]);
    }
  };

  const mustHold = async () => {
    await settle();
    const shipment = await look();
    const {deliveryWindow, deliveryCost, stateDescription} = shipment;
    const fee = Number(/Сервисный сбор (\d+)/.exec(stateDescription)?.[1] ?? 0);
    expect(fee, 'a fee that nobody has read').toBeLessThanOrEqual(agreed.get('cancel')!);
    expect(deliveryCost, 'a price that nobody has read').toBeLessThanOrEqual(agreed.get(deliveryWindow.id)!);

    const told = notices.slice(olderThanPress);
    const isAnswered = told.some(text => !text.includes(STILL)) || pages.some(({inner}) => inner.length > 1);
    expect(isAnswered || olderThanPress > notices.length, 'a press without a word').toBe(true);
    const shown = pages
      .filter(({name}) => name === ORDER_SCREEN)
      .map(({instanceId}) => orderInfo.find(instanceId)!.state.get().data.shipment?.state);
    if (shown.includes('canceled')) expect(shipment.state, 'the order’s page says so').toBe('canceled');
    const said = told
      .flatMap(text => WORDS.flatMap(([words, isTrue]) => (words.test(text) ? {text, words, isTrue} : [])))
      .at(-1);
    if (said && !isOvertaken)
      expect(said.isTrue(shipment, said.words.exec(said.text)!), said.text).toBe(true);

    for (const page of pages) expect(sheets[page.name]?.isBusy(page) ?? false, 'waits for ever').toBe(false);
    const open = pages.map(({key}) => key);
    expect(open, 'a page was taken away').toEqual(expect.arrayContaining(kept));
    expect(faults).toEqual([]);
  };

  begin();
  for (const what of [first, ...steps]) await does(what);
  await customer.control.clearFaults();
  await mustHold();
  // Whoever hasn't got what they wanted goes back to the order, and asks for it again.
  for (let presses = 0; wish; presses++) {
    for (let pressed = 0; front().name !== ORDER_SCREEN; pressed++) {
      expect(pressed, 'nobody gets back to the order').toBeLessThan(5);
      await leave('skip');
    }
    if (!wish) return;
    const {canCancel, deliveryWindow} = await look();
    const ids = (await listHours()).map(hour => hour.deliveryWindow.id);
    const place = wish === 'cancel' ? 0 : ids.indexOf(wish);
    if (wish === 'cancel' ? !canCancel : place < 0 || deliveryWindow.id === ids[place]) return;
    expect(presses, 'pressing again doesn’t help').toBeLessThan(3);
    await choose(wish === 'cancel' ? 'cancellation' : 'hours', place);
    // New terms and prices are read first.
    for (let reads = 0; reads < 2; reads++) {
      await press('fine');
      await mustHold();
    }
  }
};

itHolds(
  'nobody pays for a placed order what they haven’t read, and each press is answered truly',
  {
    histories: 80,
    examples: [
      // The answer gets lost, and whoever leaves misses what the order says then.
      [
        false,
        undefined,
        {does: 'choose', what: 'hours', place: 0},
        [
          {does: 'fault', fault: 'late', request: DETAILS},
          {does: 'press', fate: 'lost'},
          {does: 'moment', ms: 20},
          {does: 'leave', says: 'skip'},
        ],
      ],
    ],
  },
  fc.asyncProperty(
    fc.boolean(),
    fc.constantFrom(undefined, 'ЗИМА200'),
    choice,
    fc.array(step, {minLength: 2, maxLength: 14, size: 'max'}),
    tryHistory,
  ),
);
