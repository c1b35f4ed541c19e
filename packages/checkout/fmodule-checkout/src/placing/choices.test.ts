import {DOUBLE_PRESS_MS, EShippingMethodKind} from '@lmco/core-utils';
import {convertToOrder, isPlaced} from '@lmco/smodule-current-order';
import {EPaymentToolKind} from '@lmco/smodule-payments';
import fc from 'fast-check';
import {afterAll, beforeAll, expect, it} from 'vitest';
import {itHolds, oneOf, type ValueOf} from '../../../../../e2e/histories';
import {agreementOf} from './agreement';
import {
  COMPANY_ID,
  choose,
  decideOn,
  ELSEWHERE,
  end,
  FATES,
  isHeld,
  isOrderOpen,
  isPressable,
  look,
  mendNetwork,
  notices,
  OTHER_COMPANY_ID,
  onStep,
  openCheckout,
  opened,
  order,
  pass,
  passUntil,
  press,
  readButton,
  readOrder,
  readTotal,
  renew,
  resetCustomer,
  STEP_MS,
  start,
} from './test-choices';

beforeAll(async () => {
  await start();
  // The first time, the code of the screen loads late, which changes the order of its requests.
  await resetCustomer();
  await pass(1000);
});
afterAll(end);

type Said = ReturnType<typeof look>;
type Field = keyof Said;

const PAYER = 'PATCH /orders/*/company';
const WRITING = 'PUT /orders/*/store';
const WAY = 'PUT /orders/*/transfer_method';
const TOOLS = 'GET /orders/*/payment_tools';

/** Everything that the customer can choose, and the request that saves it. */
const CHOICES = {
  company: {field: 'payer', request: PAYER, make: () => choose.payer(COMPANY_ID)},
  otherCompany: {field: 'payer', request: PAYER, make: () => choose.payer(OTHER_COMPANY_ID)},
  themselves: {field: 'payer', request: PAYER, make: () => choose.payer(null)},
  goodCard: {field: 'tool', request: WRITING, make: () => choose.card('good')},
  ownCard: {field: 'tool', request: WRITING, make: () => choose.card('own')},
  companysCard: {field: 'tool', request: WRITING, make: () => choose.card('business')},
  newCard: {field: 'tool', request: TOOLS, make: choose.newCard},
  soonest: {field: 'hour', request: WRITING, make: () => choose.hour(0)},
  later: {field: 'hour', request: WRITING, make: () => choose.hour(3)},
  collect: {field: 'way', request: WAY, make: () => choose.way(EShippingMethodKind.PICKUP)},
  deliver: {field: 'way', request: WAY, make: () => choose.way(EShippingMethodKind.COURIER)},
} as const;

/** What else may change because of a choice. */
const BRINGS = {
  payer: ['tool', 'hour', 'total'],
  tool: ['total'],
  hour: ['total'],
  way: ['tool', 'hour', 'goods', 'address', 'total'],
} as const satisfies Partial<Record<Field, readonly Field[]>>;

const OTHER_REQUESTS = ['POST /orders/*/completion', 'GET /orders/*', 'GET /shipments/*', 'GET /b2b/*', '*'];

const moment = fc.constantFrom<number[]>(50, 300, 1000);
const step = fc.oneof(
  {
    weight: 10,
    arbitrary: fc.record({
      does: oneOf(CHOICES),
      fate: oneOf(FATES),
      times: fc.constantFrom(1, 3),
      /** Milliseconds from the choice to the press on the button, if there is one. */
      pressAfter: fc.option(moment),
    }),
  },
  {weight: 2, arbitrary: fc.record({does: fc.constant('press' as const)})},
  {weight: 2, arbitrary: fc.record({does: fc.constant('wait' as const), ms: moment})},
  {weight: 1, arbitrary: fc.record({does: fc.constant('renew' as const)})},
  {weight: 1, arbitrary: fc.record({does: fc.constant('comeAgain' as const)})},
  {weight: 1, arbitrary: fc.record({does: fc.constant('elsewhere' as const), change: oneOf(ELSEWHERE)})},
  {
    weight: 1,
    arbitrary: fc.record({
      does: fc.constant('fault' as const),
      fate: oneOf(FATES),
      request: fc.constantFrom(...OTHER_REQUESTS),
    }),
  },
);
type Step = ValueOf<typeof step>;

/** The customer needs at least this time to read something new. */
const READING_MS = 700;
/** Marks the effects of a choice, which the customer doesn't need to read. */
const AS_SHOWN = Symbol('as shown');

/** Tracks what the customer knows: their own choices, and what was visible long enough to be read. */
const makeReader = () => {
  let now = 0;
  const known = new Map<Field, unknown>();
  const shown = new Map<Field, {readonly value: unknown; readonly since: number}>();
  /** A card that was just added. Until the screen shows it, the previous card is only a leftover. */
  let added: unknown;
  const see = (field: Field, value: unknown, isTold: boolean) => {
    const before = shown.get(field);
    const isNew = !before || before.value !== value;
    if (isNew) shown.set(field, {value, since: now});
    if ((field === 'payer' && before && isNew) || (field === 'tool' && value === added)) added = undefined;
    // While the button waits, the effects of a choice haven't arrived yet.
    const isComing = known.get(field) === AS_SHOWN && !isPressable();
    const isRead = isTold || (!isNew && now - before.since >= READING_MS);
    if (isRead && !isComing && value !== undefined && !(field === 'tool' && added)) known.set(field, value);
  };
  return {
    look(isTold: boolean) {
      now += STEP_MS;
      for (const [field, value] of Object.entries(look())) see(field as Field, value, isTold);
    },
    choose(field: keyof typeof BRINGS, value: unknown, isAdded: boolean) {
      for (const other of [field, ...BRINGS[field]]) {
        known.set(other, AS_SHOWN);
        shown.delete(other);
      }
      known.set(field, value);
      if (field !== 'hour') added = isAdded ? value : undefined;
    },
    /** Returns what the customer means by a press at this moment. */
    agree(): Said {
      const said = {...look(), total: readTotal()};
      const mean = (field: Field) => {
        const value = known.get(field);
        // If there was no value before, the press accepts the first one that appears.
        return value === AS_SHOWN || value === undefined || (field === 'tool' && value === null)
          ? said[field]
          : value;
      };
      return Object.fromEntries((Object.keys(said) as Field[]).map(field => [field, mean(field)])) as Said;
    },
  };
};

const tryHistory = async (steps: readonly Step[]) => {
  await resetCustomer();
  const {number} = order();
  let reader = makeReader();
  let agreed: Said | undefined;
  /** Milliseconds since the end of the last press. */
  let rest = READING_MS;
  onStep(() => {
    if (isOrderOpen()) return;
    rest = isHeld() ? 0 : rest + STEP_MS;
    // The end of a press tells the customer what has changed.
    reader.look(rest <= DOUBLE_PRESS_MS);
  });
  const settle = () => passUntil(() => isOrderOpen() || !isHeld());
  const listAnswers = () => [notices.length, opened.length, readButton()].join();
  const pressButton = async () => {
    if (!isPressable()) return;
    const [before, meant] = [listAnswers(), reader.agree()];
    await press();
    rest = 0;
    if (isHeld()) agreed = meant;
    else expect(listAnswers(), 'a press is heard').not.toBe(before);
  };
  const does = async (what: Step) => {
    switch (what.does) {
      case 'press':
        return pressButton();
      case 'wait':
        return pass(what.ms);
      case 'renew':
        return renew();
      case 'fault':
        return decideOn(what.request, what.fate);
      case 'elsewhere':
        return void (await ELSEWHERE[what.change]());
      case 'comeAgain': {
        if (isHeld()) return;
        mendNetwork();
        await openCheckout();
        // The customer reads everything again.
        reader = makeReader();
        return pass(1000);
      }
      default: {
        // After a press nothing can be changed until its result, which the customer reads first.
        if (isHeld()) return;
        await pass(Math.max(0, READING_MS - rest));
        const {field, request, make} = CHOICES[what.does];
        const before = look();
        decideOn(request, what.fate, what.times);
        const chosen = await make();
        const isAdded = what.does === 'newCard';
        // Another payer has other payment tools, so the customer's card is no longer offered.
        const isTaken = isAdded
          ? look().payer === before.payer
          : field === 'tool' || chosen !== before[field];
        if (chosen !== undefined && isTaken) reader.choose(field, chosen, isAdded);
        if (what.pressAfter === null) return;
        await pass(what.pressAfter);
        return pressButton();
      }
    }
  };

  await pass(1000);
  for (const what of steps) {
    if (isOrderOpen()) break;
    await does(what);
  }
  mendNetwork();
  for (let presses = 0; presses < 6 && !isOrderOpen(); presses++) {
    expect(await settle(), 'a press ends').toBe(true);
    if (isOrderOpen()) break;
    await renew();
    await pass(1000);
    expect(await passUntil(isPressable), 'the button comes back').toBe(true);
    if (!look().tool) await does({does: 'goodCard', fate: 'fine', times: 1, pressAfter: null});
    const before = listAnswers();
    await pressButton();
    expect(await settle(), 'a press ends').toBe(true);
    if (!isOrderOpen()) expect(listAnswers(), 'a press says what has come of it').not.toBe(before);
  }
  expect(isOrderOpen(), 'there is an order in the end').toBe(true);

  const ordered = convertToOrder(await readOrder(number));
  expect(isPlaced(ordered)).toBe(true);
  // A customer who has changed something since is told that the order had already been placed.
  if (notices.join().includes('уже оформлен')) return;
  const {id, kind} = ordered.paymentTool ?? {};
  const {total, ...terms} = agreementOf(ordered);
  // An invoice has the ID of its requisites instead of the payment tool.
  const done = {...terms, tool: kind === EPaymentToolKind.BANK_INVOICE ? 'invoice' : id};
  expect(agreed).toMatchObject(done);
  expect(total).toBeLessThanOrEqual(agreed!.total!);
};

const pressed = (
  does: keyof typeof CHOICES,
  fate: keyof typeof FATES,
  pressAfter: number | null = 300,
  times: 1 | 3 = 1,
): Step => ({
  does,
  fate,
  times,
  pressAfter,
});

itHolds(
  'orders and charges what was shown, whatever happens to the requests that save the choices',
  {
    histories: 15,
    examples: [
      // The choice fails, and the previous one is back before the customer has read it.
      [[pressed('company', 'lost')]],
      [[pressed('ownCard', 'unreachable')]],
      [[pressed('later', 'broken')]],
      [[pressed('collect', 'broken')]],
      // The payment tools are still loading, including the new card.
      [[pressed('newCard', 'late', 50)]],
      // An older choice failed after the card had been added, and the previous card was charged.
      [[pressed('ownCard', 'refused', null), pressed('newCard', 'fine', null)]],
      // The previous card was charged while the payment block had no tools to show.
      [[pressed('newCard', 'unreachable', null), pressed('ownCard', 'broken', 1000)]],
      // The company that couldn't be selected got the order after all, and the customer's own card was
      // charged.
      [[pressed('company', 'unreachable', 1000, 3), {does: 'elsewhere', change: 'forCompany'}]],
    ],
  },
  fc.asyncProperty(fc.array(step, {maxLength: 8}), tryHistory),
);

it('hides the time slots of the previous delivery method while the order switches to another', async () => {
  await resetCustomer();
  await pass(1000);
  expect(await choose.hour(0)).toBeDefined();
  await choose.way(EShippingMethodKind.PICKUP);
  expect(await choose.hour(0)).toBeUndefined();
  await pass(1000);
  expect(await choose.hour(0)).toBeDefined();
});
