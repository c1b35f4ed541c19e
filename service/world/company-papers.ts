import type {ServiceContext} from '../context';
import {uuidOf} from '../ids';
import type {PdfLine} from '../pdf';
import {timestampOf, townTime} from '../time';
import {COMPANY_IDS, type Company, createCompanies, entities} from './companies';
import {createCompanyBalances, formatRoubles, payee} from './company-balance';
import {subdivisionsOf} from './company-exchange';
import {isInvoice} from './payment-tools';
import {isFinished, type PlacedOrder} from './placed-orders';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;
/** Time until an accountant starts the report, and until it is finished. */
const STARTED_AFTER_MS = 0.5 * MINUTE_MS;
const DONE_AFTER_MS = 2 * MINUTE_MS;
/** The time from an order to its invoice. */
const INVOICE_AFTER_MS = 1.5 * MINUTE_MS;

export interface Period {
  /** Dates, as in "2026-03-31". */
  startsAt: string;
  endsAt: string;
}

interface Report extends Period {
  id: string;
  companyId: number;
  kpp: string;
  orderedAt: number;
}

type ReportState = 'CREATED' | 'IN_PROGRESS' | 'DONE' | 'ERROR';

export type OrderDocumentKind = 'invoice' | 'closing';

const roubles = (kopecks: number) => formatRoubles(kopecks / 100);
const dayOf = (time: number) => new Date(time).toLocaleDateString('ru', {timeZone: 'Europe/Moscow'});
const formatDate = (date: string) => date.split('-').toReversed().join('.');
const formatTaxNumbers = ({inn, kpp}: {inn: string; kpp?: string | null}) =>
  `ИНН ${inn}${kpp ? `, КПП ${kpp}` : ''}`;

const beginOf = (date: string) => timestampOf(date, '00:00');
const endOf = (date: string) => timestampOf(date, '00:00', 1);

/** The documents of companies: ordered reports, and documents that come with their orders. */
export const createCompanyPapers = (context: ServiceContext) => {
  const companies = context.store(createCompanies);
  const balances = context.store(createCompanyBalances);
  const startedAt = context.now();
  const yearNow = () => Number(townTime(context.now()).date.slice(0, 4));

  const {horizon} = COMPANY_IDS;
  const {kpp} = entities.horizon;
  const lastYear = yearNow() - 1;
  const makeReport = (
    name: string,
    agoMs: number,
    months: readonly [string, string],
    branch: string = kpp,
  ) => ({
    id: uuidOf(`report ${name}`),
    companyId: horizon,
    kpp: branch,
    startsAt: `${lastYear}-${months[0]}`,
    endsAt: `${lastYear}-${months[1]}`,
    orderedAt: startedAt - agoMs,
  });
  // One report in each state.
  const reports: Report[] = [
    makeReport('done', 26 * HOUR_MS, ['01-01', '03-31']),
    makeReport('failed', 25 * HOUR_MS, ['04-01', '06-30'], '009999999'),
    makeReport('in work', MINUTE_MS, ['07-01', '09-30']),
    makeReport('new', 0, ['10-01', '12-31']),
  ];

  /** A report fails if the code belongs to no branch of the company. */
  const isKnown = ({kpp: code}: Report, {inn}: Company) =>
    subdivisionsOf(inn).some(branch => (branch.kpp ?? '') === code);

  const stateOf = (report: Report, company: Company): ReportState => {
    const age = context.now() - report.orderedAt;
    if (age < STARTED_AFTER_MS) return 'CREATED';
    if (age < DONE_AFTER_MS) return 'IN_PROGRESS';
    return isKnown(report, company) ? 'DONE' : 'ERROR';
  };

  /** Returns all changes of the balance: orders reduce it, payments increase it. */
  const movementsOf = (companyId: number) => [
    ...balances.current.chargesOf(companyId).map(({amount, placedAt}) => ({at: placedAt, sum: -amount})),
    ...balances.current.paymentsOf(companyId).map(({amount, paidAt}) => ({at: paidAt, sum: amount})),
  ];

  return {
    /** From the oldest to the newest. */
    years: (): readonly string[] => [2, 1, 0].map(ago => String(yearNow() - ago)),
    reportsOf: (company: Company) =>
      reports
        .filter(({companyId}) => companyId === company.id)
        .map(report => ({...report, status: stateOf(report, company)})),
    /** Orders a report. If the same one is still being created, a retry returns that. */
    order(company: Company, period: Period, branch?: string): string {
      const code = branch ?? company.kpp ?? '';
      const known = reports.find(
        report =>
          report.companyId === company.id &&
          report.kpp === code &&
          report.startsAt === period.startsAt &&
          report.endsAt === period.endsAt &&
          ['CREATED', 'IN_PROGRESS'].includes(stateOf(report, company)),
      );
      if (known) return known.id;
      const id = uuidOf(`report ${company.id} ${reports.length}`);
      reports.push({...period, id, companyId: company.id, kpp: code, orderedAt: context.now()});
      return id;
    },
    formatReport(company: Company, {startsAt, endsAt, kpp: branch}: Report): readonly PdfLine[] {
      const movements = movementsOf(company.id);
      const sum = (list: typeof movements) => list.reduce((total, one) => total + one.sum, 0);
      const within = movements.filter(({at}) => at >= beginOf(startsAt) && at < endOf(endsAt));
      const closing = balances.current.of(company) - sum(movements.filter(({at}) => at >= endOf(endsAt)));
      const spent = within.filter(one => one.sum < 0);
      const paid = within.filter(one => one.sum > 0);
      return [
        {text: 'Акт сверки взаимных расчётов', isTitle: true},
        {text: `За период с ${formatDate(startsAt)} по ${formatDate(endsAt)}`},
        {text: `${payee.companyName}, ${formatTaxNumbers({inn: payee.companyInn, kpp: payee.companyKpp})}`},
        {text: `${company.legalName}, ${formatTaxNumbers({inn: company.inn, kpp: branch})}`},
        {text: `Остаток на ${formatDate(startsAt)}: ${roubles(closing - sum(within))}`},
        {text: `Заказов по счёту: ${spent.length}, на сумму ${roubles(Math.abs(sum(spent)))}`},
        {text: `Оплат: ${paid.length}, на сумму ${roubles(sum(paid))}`},
        {text: `Остаток на ${formatDate(endsAt)}: ${roubles(closing)}`, isTitle: true},
        {text: `Составлен ${dayOf(context.now())}`},
      ];
    },

    /**
     * Returns the documents of an order. The invoice follows shortly after the order, closing documents after
     * delivery.
     */
    ofOrder(order: PlacedOrder): readonly {kind: OrderDocumentKind; name: string}[] {
      const now = context.now();
      const activeShipments = order.shipments.filter(({canceledAt}) => canceledAt === null);
      if (!order.company || activeShipments.length === 0) return [];
      const isClosed = activeShipments.every(shipment => isFinished(shipment, now));
      return [
        ...(isInvoice(order.paymentToolId) && now >= order.completedAt + INVOICE_AFTER_MS
          ? [{kind: 'invoice' as const, name: 'Счёт на\u00a0оплату'}]
          : []),
        ...(isClosed && order.needsDocuments !== false
          ? [{kind: 'closing' as const, name: 'Закрывающие документы'}]
          : []),
      ];
    },
    formatOrderDocument(order: PlacedOrder, kind: OrderDocumentKind): readonly PdfLine[] {
      const {requisites, company, accountId, number, placedAt, shipments} = order;
      const known = company && companies.current.find(accountId, company.id);
      const payer = requisites ?? (known && {...known, name: known.legalName});
      const activeShipments = shipments.filter(({canceledAt}) => canceledAt === null);
      const priceOf = (shipment: (typeof activeShipments)[number]) =>
        balances.current.priceOf(order, shipment);
      const total = activeShipments.reduce((sum, shipment) => sum + priceOf(shipment), 0);
      const consignee = requisites?.companyConsigneeName;
      return [
        {text: kind === 'invoice' ? `Счёт на оплату № ${number}` : `Накладная № ${number}`, isTitle: true},
        {text: `От ${dayOf(placedAt)}`},
        {
          text: `Продавец: ${payee.companyName}, ${formatTaxNumbers({inn: payee.companyInn, kpp: payee.companyKpp})}`,
        },
        {text: `Покупатель: ${payer ? `${payer.name}, ${formatTaxNumbers(payer)}` : company?.name}`},
        ...(consignee ? [{text: `Грузополучатель: ${consignee}`}] : []),
        ...activeShipments.map(shipment => ({
          text: `Заказ ${shipment.visibleNumber}: товаров ${shipment.lines.length}, с доставкой ${roubles(priceOf(shipment))}`,
        })),
        {text: `${kind === 'invoice' ? 'К оплате' : 'Итого'}: ${roubles(total)}`, isTitle: true},
      ];
    },
  };
};
