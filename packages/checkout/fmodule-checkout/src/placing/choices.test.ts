import {DOUBLE_PRESS_MS, EShippingMethodKind} from '@lmco/core-utils';
import {convertToOrder, isPlaced} from '@lmco/smodule-current-order';
import {EPaymentToolKind} from '@lmco/smodule-payments';
import fc from 'fast-check';
import {afterAll, beforeAll, expect, it} from 'vitest';
import {itHolds, oneOf, type ValueOf} from '../../../../../e2e/histories';
import {getTerms} from './agreement';
import {
  COMPANY_ID,
  choose,
  ELSEWHERE,
  end,
  fillForm,
  getShownValues,
  isOrderOpen,
  isPlacingOrder,
  isPressable,
  NETWORK_FAULTS,
  notices,
  OTHER_COMPANY_ID,
  openCheckout,
  opened,
  order,
  passTimeInSteps,
  passUntil,
  pressOrderButton,
  pressRefresh,
  readButton,
  readForm,
  readOrder,
  readTotal,
  resetCustomer,
  restoreNetwork,
  STEP_MS,
  setFault,
  start,
  subscribeToSteps,
} from './test-choices';

beforeAll(async () => {
  await start();
  // The first time, the code of the screen loads late, which changes the order of its requests.
  await resetCustomer();
  await passTimeInSteps(1000);
});
afterAll(end);

type ShownValues = ReturnType<typeof getShownValues>;
type Field = keyof ShownValues;

const PAYER_REQUEST = 'PATCH /orders/*/company';
const ORDER_REQUEST = 'PUT /orders/*/store';
const METHOD_REQUEST = 'PUT /orders/*/transfer_method';
const TOOLS_REQUEST = 'GET /orders/*/payment_tools';

/** Everything that the customer can choose, and the request that saves it. */
const CHOICES = {
  company: {field: 'payer', request: PAYER_REQUEST, make: () => choose.payer(COMPANY_ID)},
  otherCompany: {field: 'payer', request: PAYER_REQUEST, make: () => choose.payer(OTHER_COMPANY_ID)},
  themselves: {field: 'payer', request: PAYER_REQUEST, make: () => choose.payer(null)},
  goodCard: {field: 'tool', request: ORDER_REQUEST, make: () => choose.card('good')},
  ownCard: {field: 'tool', request: ORDER_REQUEST, make: () => choose.card('own')},
  companysCard: {field: 'tool', request: ORDER_REQUEST, make: () => choose.card('business')},
  newCard: {field: 'tool', request: TOOLS_REQUEST, make: choose.newCard},
  soonest: {field: 'hour', request: ORDER_REQUEST, make: () => choose.hour(0)},
  later: {field: 'hour', request: ORDER_REQUEST, make: () => choose.hour(3)},
  collect: {field: 'way', request: METHOD_REQUEST, make: () => choose.way(EShippingMethodKind.PICKUP)},
  deliver: {field: 'way', request: METHOD_REQUEST, make: () => choose.way(EShippingMethodKind.COURIER)},
} as const;

/** What else may change because of a choice. */
const FIELDS_CHANGED_BY = {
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
      fate: oneOf(NETWORK_FAULTS),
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
      fate: oneOf(NETWORK_FAULTS),
      request: fc.constantFrom(...OTHER_REQUESTS),
    }),
  },
);
type Step = ValueOf<typeof step>;

/** The customer needs at least this time to read something new. */
const READING_MS = 700;
/** Marks the effects of a choice, which the customer doesn't need to read. */
const AS_DISPLAYED = Symbol('as shown');

/** Tracks what the customer knows: their own choices, and what was visible long enough to be read. */
const makeReader = () => {
  let now = 0;
  const known = new Map<Field, unknown>();
  const shown = new Map<Field, {readonly value: unknown; readonly since: number}>();
  /** A card that was just added. Until the screen shows it, the previous card is only a leftover. */
  let added: unknown;
  const noteValue = (field: Field, value: unknown, isTold: boolean) => {
    const before = shown.get(field);
    const isNew = !before || before.value !== value;
    if (isNew) shown.set(field, {value, since: now});
    if ((field === 'payer' && before && isNew) || (field === 'tool' && value === added)) added = undefined;
    // While the button waits, the effects of a choice haven't arrived yet.
    const isEffectPending = known.get(field) === AS_DISPLAYED && !isPressable();
    const isRead = isTold || (!isNew && now - before.since >= READING_MS);
    if (isRead && !isEffectPending && value !== undefined && !(field === 'tool' && added))
      known.set(field, value);
  };
  return {
    look(isTold: boolean) {
      now += STEP_MS;
      for (const [field, value] of Object.entries(getShownValues())) noteValue(field as Field, value, isTold);
    },
    choose(field: keyof typeof FIELDS_CHANGED_BY, value: unknown, isAdded: boolean) {
      for (const other of [field, ...FIELDS_CHANGED_BY[field]]) {
        known.set(other, AS_DISPLAYED);
        shown.delete(other);
      }
      known.set(field, value);
      if (field !== 'hour') added = isAdded ? value : undefined;
    },
    /** Returns what the customer means by a press at this moment. */
    agree(): ShownValues {
      const shownValues = {...getShownValues(), total: readTotal()};
      const getIntendedValue = (field: Field) => {
        const value = known.get(field);
        // If there was no value before, the press accepts the first one that appears.
        return value === AS_DISPLAYED || value === undefined || (field === 'tool' && value === null)
          ? shownValues[field]
          : value;
      };
      return Object.fromEntries(
        (Object.keys(shownValues) as Field[]).map(field => [field, getIntendedValue(field)]),
      ) as ShownValues;
    },
  };
};

const tryHistory = async (steps: readonly Step[]) => {
  await resetCustomer();
  const {number} = order();
  let reader = makeReader();
  let agreed: ShownValues | undefined;
  /** Milliseconds since the end of the last press. */
  let rest = READING_MS;
  subscribeToSteps(() => {
    if (isOrderOpen()) return;
    rest = isPlacingOrder() ? 0 : rest + STEP_MS;
    // The end of a press tells the customer what has changed.
    reader.look(rest <= DOUBLE_PRESS_MS);
  });
  const waitForResult = () => passUntil(() => isOrderOpen() || !isPlacingOrder());
  const listAnswers = () => [notices.length, opened.length, readButton()].join();
  const pressButton = async () => {
    if (!isPressable()) return;
    const [before, meant] = [listAnswers(), reader.agree()];
    await pressOrderButton();
    rest = 0;
    if (isPlacingOrder()) agreed = meant;
    else expect(listAnswers(), 'a press has an effect').not.toBe(before);
  };
  const runStep = async (currentStep: Step) => {
    switch (currentStep.does) {
      case 'press':
        return pressButton();
      case 'wait':
        return passTimeInSteps(currentStep.ms);
      case 'renew':
        return pressRefresh();
      case 'fault':
        return setFault(currentStep.request, currentStep.fate);
      case 'elsewhere':
        return void (await ELSEWHERE[currentStep.change]());
      case 'comeAgain': {
        if (isPlacingOrder()) return;
        restoreNetwork();
        await openCheckout();
        // The customer reads everything again.
        reader = makeReader();
        const {way} = getShownValues();
        // This delivery method is still being saved, so its effects haven't arrived yet.
        if (way !== order().shippingMethodKind) reader.choose('way', way, false);
        return passTimeInSteps(1000);
      }
      default: {
        // After a press nothing can be changed until its result, which the customer reads first.
        if (isPlacingOrder()) return;
        await passTimeInSteps(Math.max(0, READING_MS - rest));
        const {field, request, make} = CHOICES[currentStep.does];
        const before = getShownValues();
        setFault(request, currentStep.fate, currentStep.times);
        const chosen = await make();
        const isAdded = currentStep.does === 'newCard';
        // Another payer has other payment tools, so the customer's card is no longer offered.
        const isTaken = isAdded
          ? getShownValues().payer === before.payer
          : field === 'tool' || chosen !== before[field];
        if (chosen !== undefined && isTaken) reader.choose(field, chosen, isAdded);
        if (currentStep.pressAfter === null) return;
        await passTimeInSteps(currentStep.pressAfter);
        return pressButton();
      }
    }
  };

  await passTimeInSteps(1000);
  for (const currentStep of steps) {
    if (isOrderOpen()) break;
    await runStep(currentStep);
  }
  restoreNetwork();
  for (let presses = 0; presses < 6 && !isOrderOpen(); presses++) {
    expect(await waitForResult(), 'a press ends').toBe(true);
    if (isOrderOpen()) break;
    await pressRefresh();
    await passTimeInSteps(1000);
    expect(await passUntil(isPressable), 'the button comes back').toBe(true);
    const {hour} = getShownValues();
    if (hour !== undefined) expect(getTerms(order()).hour, 'the order has the shown time slot').toBe(hour);
    if (!getShownValues().tool) await runStep({does: 'goodCard', fate: 'fine', times: 1, pressAfter: null});
    const before = listAnswers();
    await pressButton();
    expect(await waitForResult(), 'a press ends').toBe(true);
    if (!isOrderOpen()) expect(listAnswers(), 'a press says what has come of it').not.toBe(before);
  }
  expect(isOrderOpen(), 'there is an order in the end').toBe(true);

  const ordered = convertToOrder(await readOrder(number));
  expect(isPlaced(ordered)).toBe(true);
  // A customer who has changed something since is told that the order had already been placed.
  if (notices.join().includes('уже оформлен')) return;
  const {id, kind} = ordered.paymentTool ?? {};
  const {total, ...terms} = getTerms(ordered);
  // An invoice has the ID of its requisites instead of the payment tool.
  const done = {...terms, tool: kind === EPaymentToolKind.BANK_INVOICE ? 'invoice' : id};
  expect(agreed).toMatchObject(done);
  expect(total).toBeLessThanOrEqual(agreed!.total!);
};

const pressed = (
  does: keyof typeof CHOICES,
  fate: keyof typeof NETWORK_FAULTS,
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
    histories: 22,
    examples: [
      // The customer pressed before they read that the previous time slot was back. Meanwhile, the slots were
      // loaded again, and the screen showed the other one.
      [[pressed('later', 'lost', 50), pressed('ownCard', 'fine', 50)]],
      // Another device had selected a company. Its invoice replaced the card right before the press.
      [
        [
          {does: 'fault', fate: 'late', request: 'GET /orders/*'},
          {does: 'elsewhere', change: 'forCompany'},
          pressed('later', 'fine', 1000),
        ],
      ],
      // The same, after a press that said who pays now.
      [
        [
          {does: 'elsewhere', change: 'forCompany'},
          pressed('companysCard', 'broken', 1000),
          {does: 'fault', fate: 'late', request: 'GET /orders/*'},
        ],
      ],
      // The same, with a card that the customer had selected for this company before.
      [
        [
          pressed('company', 'fine', null),
          {does: 'wait', ms: 1000},
          pressed('companysCard', 'fine', null),
          {does: 'wait', ms: 1000},
          pressed('themselves', 'fine', null),
          {does: 'wait', ms: 1000},
          {does: 'fault', fate: 'late', request: 'GET /orders/*'},
          {does: 'elsewhere', change: 'forCompany'},
          pressed('later', 'fine', 1000),
        ],
      ],
      // The choice was saved, but the response got lost. The previous card or payer came back and paid.
      [[pressed('collect', 'fine', 50), pressed('companysCard', 'lost')]],
      [[pressed('company', 'lost', 50), pressed('later', 'fine')]],
      // The order had a card although the response was lost. The shown card couldn't be saved again, so the
      // other one came back right before the press.
      [
        [
          pressed('ownCard', 'lost', null),
          {does: 'wait', ms: 1000},
          {does: 'fault', fate: 'broken', request: ORDER_REQUEST},
          pressed('later', 'fine', 350),
        ],
      ],
      // The checkout was opened again while the order was still switching to delivery.
      [
        [
          pressed('company', 'late', null),
          pressed('collect', 'fine'),
          pressed('deliver', 'fine', null),
          {does: 'comeAgain'},
        ],
      ],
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

it.each([
  ['the next response shows it', false],
  ['a press still orders the one that was on the screen', true],
])('if the response to a time slot was lost, %s', async (_, isPressed) => {
  await resetCustomer();
  await passTimeInSteps(1000);
  const {number} = order();
  const previousSlot = getShownValues().hour;
  setFault(ORDER_REQUEST, 'lost');
  const chosenSlot = await choose.hour(3);
  await passTimeInSteps(1000);
  expect([getShownValues().hour, notices.join()]).toEqual([
    previousSlot,
    expect.stringContaining('получилось выбрать это время'),
  ]);

  await choose.card('own');
  await passTimeInSteps(50);
  if (isPressed) await pressOrderButton();
  await passTimeInSteps(5000);
  expect(isOrderOpen()).toBe(isPressed);
  if (isPressed) expect(getTerms(convertToOrder(await readOrder(number))).hour).toBe(previousSlot);
  else expect([getShownValues().hour, getTerms(order()).hour]).toEqual([chosenSlot, chosenSlot]);
});

it.each([
  ['the next response arrives', () => choose.card('own')],
  ['the checkout is opened again', openCheckout],
])('keeps what was typed after a press whose response was lost when %s', async (_, receiveOrder) => {
  await resetCustomer();
  await passTimeInSteps(1000);
  await fillForm({apartment: '13', floor: '4', phone: '+79160000013', replacementPolicy: 2});
  setFault(ORDER_REQUEST, 'lost');
  await pressOrderButton();
  expect(await passUntil(() => !isPlacingOrder())).toBe(true);

  const typed = {apartment: '14', floor: '5', phone: '+79160000014', replacementPolicy: 3};
  await fillForm(typed);
  await receiveOrder();
  await passTimeInSteps(1000);
  // The order still has the values of the press.
  expect(order()).toMatchObject({address: {apartment: '13'}, replacementPolicy: {id: 2}});
  expect(readForm()).toMatchObject(typed);
});

it('hides the time slots of the previous delivery method while the order switches to another', async () => {
  await resetCustomer();
  await passTimeInSteps(1000);
  expect(await choose.hour(0)).toBeDefined();
  await choose.way(EShippingMethodKind.PICKUP);
  expect(await choose.hour(0)).toBeUndefined();
  await passTimeInSteps(1000);
  expect(await choose.hour(0)).toBeDefined();
});

it('gives the order the payment tool on the screen if it has another one whose response was lost', async () => {
  await resetCustomer();
  await passTimeInSteps(1000);
  await choose.hour(3);
  await passTimeInSteps(1000);
  const {tool, total} = getShownValues();
  setFault(ORDER_REQUEST, 'lost');
  const lost = await choose.card('own');
  await passTimeInSteps(1000);
  expect(getShownValues().tool).toBe(tool);
  expect((await readOrder(order().number)).paymentTool.id).toBe(lost);
  // With another total, the payment tools would be requested and saved again.
  await choose.hour(4);
  await passTimeInSteps(1000);
  expect(getShownValues()).toMatchObject({tool, total});
  expect((await readOrder(order().number)).paymentTool.id).toBe(tool);
});
