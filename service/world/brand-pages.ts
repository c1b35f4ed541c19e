import type {BrandPageData, TaskData} from '../../packages/ads/fmodule-ads-brand-page/src/server';
import {pluralNoun} from '../../packages/core/core-utils/src/texts';
import type {ServiceContext} from '../context';
import {timestampOf, townTime} from '../time';
import type {Offer} from './assortment';
import {picturePath} from './pictures';
import {collectingResultOf, type PlacedLine} from './placed-order';
import {createPlacedOrders} from './placed-orders';
import {findRetailer} from './retailers';
import {createShelves} from './shelves';
import {findStore} from './stores';

interface Task {
  name: string;
  description: string;
  /** What the task counts: packs or roubles of the brand's products. */
  counts: 'packs' | 'roubles';
  target: number;
  /** Days since the start of the local service or its last reset. */
  from: number;
  to: number;
  /** The reward. Only customers who have completed the task can use it. */
  code: string;
}

interface Brand {
  id: string;
  /** The brand name, as it appears in the names of its products. */
  maker: string;
  subtitle: string;
  emblem: string;
  colours: readonly [start: string, end: string];
  tasks: readonly Task[];
}

const brands: readonly Brand[] = [
  {
    id: 'medovy-lis',
    maker: 'Медовый лис',
    subtitle: 'Печенье, пастила и\u00a0конфеты к\u00a0зимнему чаю',
    emblem: '1f98a',
    colours: ['#FBD38A', '#F2F5F7'],
    tasks: [
      {
        name: 'Попробовать лакомство',
        description: 'Закажите любую сладость «Медового лиса»',
        counts: 'packs',
        target: 1,
        from: 0,
        to: 30,
        code: 'ЛИСА100',
      },
      {
        name: 'Накрыть стол',
        description: 'Закажите сладостей на\u00a0900\u00a0₽',
        counts: 'roubles',
        target: 900,
        from: -60,
        to: 14,
        code: 'ЛИСА250',
      },
      {
        name: 'Осенний запас',
        description: 'Закажите 20\u00a0упаковок до\u00a0зимы',
        counts: 'packs',
        target: 20,
        from: -60,
        to: -24,
        code: 'ЛИСА100',
      },
    ],
  },
  {
    id: 'konfetnaya-tetya',
    maker: 'Конфетная тётя',
    subtitle: 'Шоколад темнее ночи и\u00a0светлее утра',
    emblem: '1f36b',
    colours: ['#3B1F17', '#6B3A2A'],
    tasks: [],
  },
];

export const findBrand = (id: string | undefined): Brand | undefined => brands.find(brand => brand.id === id);

interface BoughtLine {
  line: PlacedLine;
  offer: Offer;
  at: number;
}

const formatPacks = (amount: number) =>
  `${amount}\u00a0${pluralNoun({amount, one: 'упаковка', few: 'упаковки', many: 'упаковок'})}`;

const roubles = (kopecks: number) => `${Math.round(kopecks / 100).toLocaleString('ru')}\u00a0₽`;

/** The most frequent name. Among equal ones, the newest. */
const mostFrequent = (names: readonly string[]): string | undefined => {
  const counts = new Map<string, number>();
  for (const name of names) counts.set(name, (counts.get(name) ?? 0) + 1);
  return [...counts].toSorted(([, one], [, other]) => other - one)[0]?.[0];
};

/** Brand pages, on which customers get rewards for buying the brand's products. */
export const createBrandPages = (context: ServiceContext) => {
  const placed = context.store(createPlacedOrders);
  const shelves = context.store(createShelves);
  const firstDay = townTime(context.now()).date;
  const startOf = ({from}: Task) => timestampOf(firstDay, '00:00', from);
  const endOf = ({to}: Task) => timestampOf(firstDay, '23:59', to);

  /** Only delivered products count. */
  const boughtBy = (accountId: string, {maker}: Brand): readonly BoughtLine[] =>
    placed.current
      .ofAccount(accountId)
      .flatMap(({shipments}) => shipments)
      .filter(({canceledAt, stepTimes}) => canceledAt === null && stepTimes.shippedAt <= context.now())
      .flatMap(({lines, stepTimes}) =>
        lines.flatMap(line => {
          const offer = shelves.current.find(line.offerId);
          return offer?.goods.maker === maker && collectingResultOf(line) === 'found'
            ? [{line, offer, at: stepTimes.shippedAt}]
            : [];
        }),
      );

  const scoreOf = (task: Task, bought: readonly BoughtLine[]): number => {
    const counted = bought.filter(({at}) => at >= startOf(task) && at <= endOf(task));
    const total = counted.reduce(
      (all, {line}) => all + (task.counts === 'packs' ? line.packs : line.sum / 100),
      0,
    );
    return Math.floor(total);
  };

  const taskResponseOf = (task: Task, bought: readonly BoughtLine[]): TaskData => {
    const {name, description, target, code} = task;
    const currentScore = scoreOf(task, bought);
    const completed = currentScore >= target;
    return {
      name,
      description,
      completed,
      currentScore,
      targetScore: target,
      startDateAt: new Date(startOf(task)).toISOString(),
      endDateAt: new Date(endOf(task)).toISOString(),
      // Customers who haven't completed the task must not find the code in the response.
      promocode: completed ? code : '',
    };
  };

  const countStatistics = (bought: readonly BoughtLine[]): BrandPageData['statistics'] => {
    if (bought.length === 0) return {};
    const packs = bought.reduce((all, {line}) => all + line.packs, 0);
    const saved = bought.reduce(
      (all, {line, offer}) => all + Math.max(0, (offer.oldPrice ?? 0) * line.packs - line.sum),
      0,
    );
    const sku = mostFrequent(bought.map(({offer: {goods}}) => goods.name.replace(` «${goods.maker}»`, '')));
    const shop = mostFrequent(
      bought.map(({offer}) => findRetailer(findStore(offer.storeId)!.retailerId)!.name),
    );
    return {
      quantitySum: {description: 'Вы\u00a0заказали', value: formatPacks(packs)},
      ...(saved > 0 && {discountSum: {description: 'Сэкономили', value: roubles(saved)}}),
      ...(sku && {popularSku: {description: 'Чаще всего берёте', value: sku}}),
      ...(shop && {popularRetailer: {description: 'Любимый магазин', value: shop}}),
    };
  };

  return {
    find(id: string, accountId: string, service: string): BrandPageData | undefined {
      const brand = findBrand(id);
      if (!brand) return undefined;
      const {maker, subtitle, emblem, colours, tasks} = brand;
      const bought = boughtBy(accountId, brand);
      return {
        id,
        title: maker,
        subtitle,
        tasks: tasks.map(task => taskResponseOf(task, bought)),
        style: {
          startColor: colours[0],
          endColor: colours[1],
          logoUrl: service + picturePath({codes: [emblem], ground: 'clear'}, 'bare', 480),
        },
        statistics: countStatistics(bought),
        agreementUrl: `${service}/advertisers/${id}/rules`,
      };
    },
    /** The promo codes that a customer has earned with tasks. */
    codesOf: (accountId: string): readonly string[] =>
      brands.flatMap(brand => {
        const bought = boughtBy(accountId, brand);
        return brand.tasks.filter(task => scoreOf(task, bought) >= task.target).map(({code}) => code);
      }),
  };
};
