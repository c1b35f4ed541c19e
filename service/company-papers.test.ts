import {expect, it} from 'vitest';
import {createContext} from './context';
import type {SeenSum} from './seen-sum';
import {createAddedGoods} from './world/added-goods';
import {createCarts} from './world/carts';
import {createCheckouts, orderFingerprintOf} from './world/checkouts';
import {COMPANY_IDS, createCompanies, entities} from './world/companies';
import {createCompanyBalances} from './world/company-balance';
import {createCompanyExchange, subdivisionsOf} from './world/company-exchange';
import {createCompanyPapers} from './world/company-papers';
import {customers} from './world/customers';
import {createPlacedOrders} from './world/placed-orders';
import {createShelves} from './world/shelves';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

const setUp = () => {
  const clock = {now: Date.parse('2026-05-20T09:00:00Z')};
  const context = createContext({now: () => clock.now, print: () => {}});
  const accountId = context.accounts.byPhone(customers.company.phone)!.id;
  const company = context.store(createCompanies).current.find(accountId, COMPANY_IDS.horizon)!;
  const papers = context.store(createCompanyPapers).current;
  const exchange = context.store(createCompanyExchange).current;
  const statusOf = (id: string) => papers.reportsOf(company).find(report => report.id === id)?.status;
  return {clock, context, accountId, company, papers, exchange, statusOf};
};

const SPRING = {startsAt: '2026-03-01', endsAt: '2026-04-30'};

it('creates each report once, and fails for a branch that the company doesn’t have', () => {
  const {clock, company, papers, statusOf} = setUp();
  const id = papers.order(company, SPRING);
  expect([papers.order(company, SPRING), statusOf(id)]).toEqual([id, 'CREATED']);
  const wrong = papers.order(company, SPRING, '009999998');
  clock.now += MINUTE;
  expect(statusOf(id)).toBe('IN_PROGRESS');
  clock.now += 2 * MINUTE;
  expect([statusOf(id), statusOf(wrong)]).toEqual(['DONE', 'ERROR']);
  // Once a report is finished, a request for the same months creates a new one.
  expect(papers.order(company, SPRING)).not.toBe(id);
  const report = papers.reportsOf(company).find(one => one.id === id)!;
  const text = papers.formatReport(company, report).map(line => line.text);
  expect(text).toContain('Остаток на 30.04.2026: -12\u00a0480,00\u00a0₽');
});

it('connects each branch separately, and sends the request to an operator only once', () => {
  const {clock, company, exchange} = setUp();
  const stateOf = (address: string) =>
    exchange.branchesOf(company.id).find(branch => branch.address === address)?.state;
  const arsk = subdivisionsOf(entities.horizon.inn)[2]!;
  expect([exchange.isConnected(company.id), stateOf(arsk.address)]).toEqual([false, undefined]);
  const sendRequest = () => exchange.connect(company.id, 'bumagolet', arsk);
  expect([sendRequest(), sendRequest(), stateOf(arsk.address)]).toEqual([true, false, 'sent']);
  clock.now += HOUR;
  expect(stateOf(arsk.address)).toBe('processing');
  clock.now += 24 * HOUR;
  expect([exchange.isConnected(company.id), stateOf(arsk.address)]).toEqual([true, 'connected']);
});

it('charges the balance what the order screen and documents show, including goods added later', () => {
  const {context, accountId, company, papers} = setUp();
  const carts = context.store(createCarts).current;
  const shelves = context.store(createShelves).current;
  const placed = context.store(createPlacedOrders).current;
  const balanceOf = () => context.store(createCompanyBalances).current.of(company);
  const before = balanceOf();
  const cart = carts.ofAccount(accountId)!;
  const offer = shelves.offers(301).find(({left, goods}) => left > 20 && !goods.restriction)!;
  carts.add(cart, {offerId: offer.id, packs: 15, options: []});
  const checkouts = context.store(createCheckouts).current;
  checkouts.startCheckout(cart, [301], shelves);
  Object.assign(checkouts.of(cart), {
    company: {id: company.id, name: company.legalName},
    requisitesId: 7001,
    paymentToolId: 'invoice',
  });
  checkouts.of(cart).presses.set('press', orderFingerprintOf(cart, checkouts.of(cart)));
  const seen = 100_000_00 as SeenSum;
  const completion = placed.placeOrder(cart, accountId, {id: 'press', total: seen});
  if (!('order' in completion)) throw new Error(JSON.stringify(completion));
  const {order} = completion;
  const [shipment] = order.shipments as [(typeof order.shipments)[number]];
  const priceOnPaper = () =>
    papers
      .formatOrderDocument(order, 'invoice')
      .at(-1)!
      .text.replace(/[^\d,]/g, '');
  const price = () => (shipment.costs.total / 100).toFixed(2).replace('.', ',');
  expect([balanceOf(), priceOnPaper()]).toEqual([before - shipment.costs.total, price()]);

  const added = context
    .store(createAddedGoods)
    .current.addProduct(
      {order, shipment},
      {requestId: 'more', sku: offer.retailerSku, packs: 2, companyId: company.id, seen},
    );
  expect(added).toHaveProperty('order');
  expect([balanceOf(), priceOnPaper()]).toEqual([before - shipment.costs.total, price()]);
  placed.cancel(order, shipment);
  expect(balanceOf()).toBe(before);
});
