import {randomUUID} from 'node:crypto';
import {makePage} from '../web-page';
import {assemblyTitle} from './delivery-terms';
import type {PlacedShipment} from './placed-order';
import {findRetailer} from './retailers';
import {findStore} from './stores';

type Receipt = PlacedShipment & {
  /** The debt from an earlier order that was paid with this one, in kopecks. */
  readonly debt: number;
};

/** Requested receipts. Their addresses can't be guessed. */
export const createReceipts = () => {
  const shipments = new Map<string, Receipt>();
  const keys = new Map<string, string>();
  return {
    issue(shipment: Receipt): string {
      const key = keys.get(shipment.number) ?? randomUUID();
      keys.set(shipment.number, key);
      shipments.set(key, shipment);
      return key;
    },
    find: (key: string): Receipt | undefined => shipments.get(key),
  };
};

const roubles = (kopecks: number) =>
  (kopecks / 100).toLocaleString('ru', {style: 'currency', currency: 'RUB'});

export const drawReceipt = ({storeId, visibleNumber, lines, costs, debt}: Receipt): string => {
  const retailer = findRetailer(findStore(storeId)!.retailerId)!;
  const {name, company} = retailer;
  const row = ([title, sum]: readonly [string, number]) => `<p>${title}: ${roubles(sum)}</p>`;
  const packs = lines.reduce((all, line) => all + line.packs, 0);
  return makePage({
    name,
    title: `Чек по заказу ${visibleNumber}`,
    body: `<h1>Кассовый чек</h1><p>Заказ ${visibleNumber}</p>${[
      [`Товары, ${packs} шт`, costs.goods] as const,
      ...(costs.assembly ? [[assemblyTitle(retailer), costs.assembly] as const] : []),
      ['Доставка', costs.delivery] as const,
      ['Сервисный сбор', costs.service] as const,
      ...(costs.promo ? [['Промокод', -costs.promo] as const] : []),
      ...(costs.bonuses ? [['Бонусы', -(costs.bonuses.goods + costs.bonuses.delivery)] as const] : []),
      ...(debt ? [['Долг за прошлый заказ', debt] as const] : []),
      ['Итого', costs.total + debt] as const,
    ]
      .map(row)
      .join('')}`,
    footer: `${company.name}, ИНН ${company.inn}`,
  });
};
