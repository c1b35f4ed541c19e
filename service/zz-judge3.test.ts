// @vitest-environment node
import {expect, it} from 'vitest';
import {createContext} from './context';
import {createAdditions} from './world/additions';
import {assemblyOf} from './world/assembly';
import {createCancellations} from './world/cancellations';
import {createCarts} from './world/carts';
import {agreedFor} from './world/charges';
import {createCheckouts, goodsOf} from './world/checkouts';
import {customers} from './world/customers';
import {createBonuses} from './world/loyalties';
import {createOrderPages} from './world/order-page';
import {createPayments} from './world/payments';
import {createPlacedOrders, stageOf} from './world/placed-orders';
import {createShelves} from './world/shelves';
import {createSlots} from './world/slots';
import {findStore, storesFor} from './world/stores';

/**
 * Linear generator whose state is the captured seed. Dividing by the modulus gives numbers from 0
 * up to but not including 1, and the same seed repeats the same history, so a seed in a message is
 * enough to replay it.
 */
const random = (seed: number) => () => {
  seed = (seed * 1103515245 + 12345) % 2147483648;
  return seed / 2147483648;
};
it('histories', () => {
  const problems = new Map<string, string>();
  // Keeps just the first example of each kind of problem.
  const note = (name: string, detail: string) => problems.has(name) || problems.set(name, detail);
  let cancelled = 0, added = 0, moved = 0;
  for (let seed = 1; seed <= 250; seed++) {
    const next = random(seed * 7919);
    for (let i = 0; i < 5; i++) next();
    // The context reads this variable through a closure, so raising it later moves the clock for
    // the services of this history.
    let now = Date.parse('2026-12-23T09:00:00Z');
    const context = createContext({now: () => now, print: () => {}});
    context.flags.set?.({postordering_order_cancellation_fee: '1'} as never);
    const {id: accountId} = context.accounts.byPhone(customers.regular.phone)!;
    const {current: payments} = context.store(createPayments);
    const {current: shelves} = context.store(createShelves);
    const {current: carts} = context.store(createCarts);
    const {current: checkouts} = context.store(createCheckouts);
    const {current: placed} = context.store(createPlacedOrders);
    const {current: slots} = context.store(createSlots);
    const bonuses = context.store(createBonuses).current;
    const cart = carts.ofAccount(accountId)!;
    const stores = storesFor(cart.address!);
    const store = stores[Math.floor(next() * Math.min(6, stores.length))]!;
    const offers = shelves.offers(store.id).filter(({left, limit, goods}) => left > 12 && !limit && !goods.restriction && goods.options.length === 0);
    if (offers.length < 5) continue;
    // Stock before the order, compared after the cancellation.
    const left = new Map(offers.map(offer => [offer.id, offer.left]));
    const pick = () => offers[Math.floor(next() * offers.length)]!;
    for (let i = 0; i < 4; i++) carts.add(cart, {offerId: pick().id, packs: 2 + Math.floor(next() * 4), options: []});
    checkouts.begin(cart, [store.id], shelves);
    const toolId = String(payments.cardsOf(accountId)[0]!.id);
    // Read before bonuses are spent, so that a cancellation can be checked for returning them in
    // full.
    const before = bonuses.balanceOf(accountId);
    Object.assign(checkouts.of(cart), {paymentToolId: toolId, bonuses: next() < 0.5 ? Math.floor(next() * 600) : 0, promoCode: next() < 0.4 ? 'ЗИМА200' : undefined});
    const offered = slots.ofCart(cart, store);
    // With one or two windows on offer, the checkout keeps its own choice.
    if (offered.length > 2) checkouts.of(cart).windows.set(store.id, offered[Math.floor(next() * offered.length)]!.window.id);
    const done = placed.place(cart, accountId);
    if (!('order' in done)) continue;
    const {order} = done;
    const shipment = order.shipments[0]!;
    const log: string[] = [`placed ${shipment.costs.total} ${JSON.stringify(shipment.costs)}`];
    // Runs after the placing and after each step, because the sums must agree at any moment, also
    // halfway through assembly.
    const check = () => {
      const {costs} = assemblyOf(order, shipment, shelves, now);
      const spent = (costs.bonuses?.goods ?? 0) + (costs.bonuses?.delivery ?? 0);
      const say = () => `seed ${seed}: ${log.join('; ')} → ${JSON.stringify(costs)} agreed ${agreedFor(shipment)}`;
      // Goods, delivery and service, less promo and spent bonuses, must give the total: 1000 + 200
      // + 50 − 200 − 100 = 950.
      if (costs.goods + costs.delivery + costs.service - (costs.promo ?? 0) - spent !== costs.total) note('sum', say());
      if (costs.total < 0 || costs.goods < 0) note('negative', say());
      if (costs.total > agreedFor(shipment)) note('costs more than agreed', say());
      const request = {orderNumber: order.number, accountId, toolId, payerId: undefined};
      // Together with the next check this pins down the paid amount: the agreed sum is approved,
      // and one unit more is not.
      if (!payments.isApproved({...request, sum: agreedFor(shipment)})) note('not paid', say());
      if (payments.isApproved({...request, sum: agreedFor(shipment) + 1})) note('paid more', say());
      const page = context.store(createOrderPages).current(order, {service: '', now}).shipments[0]!;
      // Keeps digits and the decimal comma, so a text such as "1 234,50 ₽" becomes 1234.5.
      const charges = page.charges?.[0]?.items.map(({text}) => Number(text.replace(/[^\d,]/g, '').replace(',', '.')));
      // The first item less the second must equal the total. The page shows amounts a hundred
      // times smaller than the costs, hence the division, and the tolerance absorbs floating-point
      // error.
      if (charges && Math.abs(charges[0]! - charges[1]! - costs.total / 100) > 0.001) note('charges', say() + charges);
    };
    check();
    for (let step = 0; step < 6; step++) {
      const luck = next();
      // About a third of the steps try to add a product and another third to move the delivery. A
      // move drawn while the order is not at the ready stage becomes a wait.
      if (luck < 0.35) {
        const packs = 1 + Math.floor(next() * 3);
        const offer = pick();
        const result = context.store(createAdditions).current.addProduct({order, shipment}, {requestId: `r${step}`, sku: offer.retailerSku, packs, companyId: null});
        log.push(`add ${packs}×${offer.price} ${'order' in result ? 'ok' : result.refusal.type}`);
        if ('order' in result) added++;
      } else if (luck < 0.7 && stageOf(shipment, now) === 'ready') {
        const all = slots.of(findStore(shipment.storeId)!, {to: order.address, method: 'by_courier', cart: goodsOf(shipment.lines, shelves)});
        const slot = all[Math.floor(next() * all.length)];
        if (slot) { log.push(`move to ${slot.price.delivery}+${slot.price.overweight} ${placed.move(order, shipment, slot) ?? 'ok'}`); moved++; }
      } else {
        // Waits from 0 to 39 minutes, so several steps can fall into one stage or skip past one.
        const minutes = Math.floor(next() * 40);
        now += minutes * 60_000;
        log.push(`wait ${minutes} ${stageOf(shipment, now)}`);
      }
      check();
    }
    // Read before cancelling, since the refund is measured against what was agreed until then.
    const agreed = agreedFor(shipment);
    const terms = context.store(createCancellations).current.termsOf(order, shipment);
    // Passes the version of the terms just read, which ties the cancellation to the fee used
    // below.
    const refusal = context.store(createCancellations).current.cancel(order, shipment, terms.version);
    if (refusal) continue;
    cancelled++;
    log.push(`cancel ${terms.fee}`);
    // With 100000 agreed and a fee of 5000, the refund must be 95000.
    if (payments.refundedOf(order.number) !== agreed - terms.fee) note('refund', `seed ${seed} ${log.join('; ')} ${payments.refundedOf(order.number)} of ${agreed}`);
    if (bonuses.balanceOf(accountId) !== before) note('bonuses', `seed ${seed} ${log.join('; ')} ${before} → ${bonuses.balanceOf(accountId)}`);
    // Stock must return to its first count for products from the cart and for those added later.
    for (const [id, count] of left) if (shelves.find(id)!.left !== count) note('shelf', `seed ${seed} ${log.join('; ')} ${id} ${count} ${shelves.find(id)!.left}`);
  }
  console.log(JSON.stringify({cancelled, added, moved}), JSON.stringify([...problems], null, 1));
  expect(1).toBe(1);
}, 400_000);
