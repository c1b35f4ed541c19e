import {afterAll, describe, expect, it} from 'vitest';
import {buildService} from './app';
import {customers} from './world/customers';
import {createPastOrders} from './world/past-orders';
import {recommendationBlocksOf} from './world/recommendations';
import {createShelves} from './world/shelves';

const service = await buildService();
afterAll(() => service.close());

const STORE = 501;
const shelves = createShelves();
const skuOf = (beginning: string) =>
  shelves.offers(STORE).find(({goods, left}) => left > 0 && goods.name.startsWith(beginning))!.goods.sku;

type Asked = {
  readonly skus?: readonly string[];
  readonly storeId?: number;
  readonly blockId?: number;
  readonly offset?: number;
};

const sendRequest = async (place: string, {skus, storeId = STORE, blockId, offset = 0}: Asked = {}) => {
  const answer = await service.inject({
    method: 'POST',
    url: `/recommendations/${place}`,
    payload: {
      context: {user: {geo: {lat: 56.53, lon: 44.97}}, app: {ext: {storeId, skus}}},
      ext: {blockId, paging: {limit: 12, offset, maxCount: 51}},
    },
  });
  return answer.json();
};

type Named = {readonly name: string; readonly id: number; readonly requirements: readonly unknown[]};
const namesOf = (products: readonly Named[]) => products.map(({name}) => name).join('; ');

describe('recommendations', () => {
  it.each([
    [['Макароны'], /Томаты в собственном соку|Соус песто/, /Макароны/],
    [['Пельмени'], /Сметана/, /Пельмени/],
    [['Подгузники'], /Пюре|Крем детский/, /Подгузники/],
    [['Гель для стирки'], /Кондиционер для белья/, /Гель для стирки/],
    // If the cart has milk for the coffee, no other milk is recommended.
    [
      ['Кофе молотый', 'Молоко пастеризованное'],
      /Печенье|Шоколад|Булочка|Круассан/,
      /Молоко (пастер|отбор|коз)/,
    ],
  ])('match the cart with %j', async (goods, expected, had) => {
    const {products} = await sendRequest('all/cart', {skus: goods.map(skuOf)});
    const best = namesOf(products.slice(0, 5));
    expect(best).toMatch(expected);
    expect(best).not.toMatch(had);
    expect((products as Named[]).every(({requirements}) => requirements.length === 0)).toBe(true);
  });

  it('are split into pages, contain each product once, and end at the maximum of the list', async () => {
    const ids: number[] = [];
    for (let offset: number | null = 0; offset !== null; ) {
      const {products, meta} = await sendRequest('all/cart', {skus: [skuOf('Макароны')], offset});
      ids.push(...products.map(({id}: Named) => id));
      offset = meta.nextPage === null ? null : meta.offset;
    }
    expect(ids).toHaveLength(51);
    expect(new Set(ids).size).toBe(51);
  });

  it('open the block that was pressed, not another one from the same screen', async () => {
    const {blocks} = await sendRequest('main');
    expect(blocks.length).toBeGreaterThan(2);
    for (const {blockId, name, media} of blocks) {
      const list = await sendRequest('all/main', {blockId});
      expect([list.name, namesOf(list.products)]).toEqual([name, namesOf(media)]);
    }
  });

  it('start with products that the customer has bought in this store before', () => {
    const now = Date.now();
    const orders = createPastOrders(customers.regular, 'anna', shelves, now);
    const {storeId, lines} = orders
      .flatMap(({shipments}) => shipments)
      .toSorted((one, other) => other.lines.length - one.lines.length)[0]!;
    const page = {offset: 0, limit: 12, maxCount: 51};
    const blocksOf = (known: typeof orders) =>
      recommendationBlocksOf(
        shelves,
        {place: 'main', storeId, skus: [], orders: known, ...page},
        {service: '', now},
      ).blocks;
    const [bought] = blocksOf(orders);
    expect(bought).toMatchObject({blockId: 101, name: 'Уже покупали'});
    expect(bought!.media.some(({id}) => lines.some(({offerId}) => offerId === id))).toBe(true);
    expect(blocksOf([]).map(({blockId}) => blockId)).not.toContain(101);
  });

  it('contain similar products of the same kind', async () => {
    const {products} = await sendRequest('all/card_substitute', {skus: [skuOf('Макароны')]});
    expect((products as Named[]).slice(0, 6).every(({name}) => name.startsWith('Макароны'))).toBe(true);
  });

  it('are refused for a store that doesn’t exist any more', async () => {
    expect(await sendRequest('main', {storeId: 9})).toMatchObject({
      errors: {base: 'Такого магазина больше нет'},
    });
  });
});
