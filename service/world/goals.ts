import type {GoalDTO, GoalReward, GoalVariant} from '../../packages/benefits/fmodule-goals/src/server';
import {pluralNoun} from '../../packages/core/core-utils/src/texts';
import {accountIdOf} from '../accounts';
import type {ServiceContext} from '../context';
import {formatTownDay, timestampOf, townTime} from '../time';
import {customers} from './customers';
import {type BonusOperation, createBonuses, regBonusSource} from './loyalties';
import {onColour, picturePath} from './pictures';
import type {PlacedShipment} from './placed-order';
import {createPlacedOrders} from './placed-orders';
import {createPromoCodes} from './promo-codes';
import {findRetailer, retailers} from './retailers';
import type {Retailer, Vertical} from './shop-model';
import {findStore} from './stores';

const DAY_MS = 24 * 60 * 60_000;

/** Bonuses, or a promo code that only this customer can use. */
type Prize = {bonuses: number} | {code: string};

/** A number of orders with a minimum price. */
interface Task {
  id: string;
  title: string;
  orders: number;
  /** Minimum price of the goods, in kopecks. */
  from: number;
  vertical?: Vertical;
  /** The slug of a retailer, if only its orders count. */
  shop?: string;
  prize: Prize;
}

interface GoalSeed {
  id: string;
  /** Only for goals with several steps. Others show the titles of their tasks. */
  title?: string;
  /** Additional conditions of this goal. */
  notes?: readonly string[];
  picture: readonly [emoji: string, colour: string];
  /** Alternatives to choose from. If the goal has a prize of its own, they are steps to complete in order. */
  tasks: readonly Task[];
  prize?: Prize;
  /** Days after the start of the local service. */
  endsIn: number;
  /** If set, Anna chose this goal so many days before the start. */
  annaSince?: number;
}

const DELIVERED_ONLY_NOTE = 'Считаем заказы, которые уже привезли';

const seeds: readonly GoalSeed[] = [
  {
    id: 'winter',
    notes: ['Подойдёт любой магазин или ресторан'],
    picture: ['⛄', '#3E7FBF'],
    tasks: [
      {
        id: 'winter-7',
        title: '7\u00a0заказов от\u00a0900\u00a0₽',
        orders: 7,
        from: 900_00,
        prize: {bonuses: 500},
      },
    ],
    endsIn: 21,
    annaSince: 60,
  },
  {
    id: 'cabbage',
    picture: ['🥬', '#2E8B57'],
    tasks: [
      {
        id: 'cabbage-code',
        title: 'Заказ от\u00a01\u00a0000\u00a0₽ в\u00a0«Капусте и\u00a0Ко»',
        orders: 1,
        from: 1000_00,
        shop: 'kapusta-i-ko',
        prize: {code: 'ЦЕЛЬ300'},
      },
      {
        id: 'cabbage-bonuses',
        title: '3\u00a0заказа от\u00a0700\u00a0₽ в\u00a0«Капусте и\u00a0Ко»',
        orders: 3,
        from: 700_00,
        shop: 'kapusta-i-ko',
        prize: {bonuses: 400},
      },
    ],
    endsIn: 14,
  },
  {
    id: 'telega',
    picture: ['🛒', '#1F7A4D'],
    tasks: [
      {
        id: 'telega-3',
        title: '3\u00a0заказа от\u00a01\u00a0500\u00a0₽ в\u00a0магазине «Телега»',
        orders: 3,
        from: 1500_00,
        shop: 'telega',
        prize: {bonuses: 300},
      },
    ],
    endsIn: 25,
  },
  {
    id: 'steps',
    title: 'Три шага к\u00a0большому призу',
    notes: ['Следующий шаг открывается, когда выполнен предыдущий'],
    picture: ['🏆', '#7A4BB5'],
    tasks: [
      {
        id: 'steps-shop',
        title: 'Заказ из\u00a0магазина от\u00a0800\u00a0₽',
        orders: 1,
        from: 800_00,
        vertical: 'grocery',
        prize: {bonuses: 50},
      },
      {
        id: 'steps-restaurant',
        title: 'Заказ из\u00a0ресторана от\u00a0800\u00a0₽',
        orders: 1,
        from: 800_00,
        vertical: 'restaurant',
        prize: {bonuses: 70},
      },
      {
        id: 'steps-pharmacy',
        title: 'Заказ из\u00a0аптеки от\u00a0500\u00a0₽',
        orders: 1,
        from: 500_00,
        vertical: 'pharm',
        prize: {code: 'ШАГ150'},
      },
    ],
    prize: {bonuses: 300},
    endsIn: 28,
  },
  {
    id: 'dumplings',
    picture: ['🥟', '#B5523B'],
    tasks: [
      {
        id: 'dumplings-2',
        title: '2\u00a0заказа от\u00a0700\u00a0₽ у\u00a0«Пельменя Иваныча»',
        orders: 2,
        from: 700_00,
        shop: 'pelmen-ivanych',
        prize: {bonuses: 150},
      },
    ],
    endsIn: 10,
  },
  {
    id: 'dinner',
    picture: ['🍜', '#C0392B'],
    tasks: [
      {
        id: 'dinner-2',
        title: '2\u00a0ужина из\u00a0ресторанов',
        orders: 2,
        from: 300_00,
        vertical: 'restaurant',
        prize: {code: 'УЖИН250'},
      },
    ],
    endsIn: -7,
    annaSince: 400,
  },
  {
    id: 'pets',
    picture: ['🐶', '#8A6D3B'],
    tasks: [
      {
        id: 'pets-3',
        title: '3\u00a0заказа для\u00a0питомца',
        orders: 3,
        from: 500_00,
        vertical: 'zoo',
        prize: {bonuses: 200},
      },
    ],
    endsIn: -1,
    annaSince: 30,
  },
];

export type ChoiceRefusal = 'unknown' | 'over' | 'taken' | 'not_member';

interface Choice {
  taskId?: string;
  since: number;
}

/** The progress of a task: when its orders were delivered, and how many are still on their way. */
interface TaskProgress {
  arrived: readonly number[];
  underWay: number;
  /** When the last required order was delivered. */
  reachedAt?: number;
}

const orders = (amount: number) =>
  `${amount}\u00a0${pluralNoun({amount, one: 'заказ', few: 'заказа', many: 'заказов'})}`;

const retailerOfTask = ({shop}: Task): Retailer | undefined => retailers.find(({slug}) => slug === shop);

const countsFor = (task: Task, {vertical, slug}: Retailer): boolean =>
  task.shop === undefined ? task.vertical === undefined || task.vertical === vertical : task.shop === slug;

export const findTask = (id: string): Task | undefined =>
  seeds.flatMap(({tasks}) => tasks).find(task => task.id === id);

/** The goals that customers reach with their orders, and the rewards. */
export const createGoals = (context: ServiceContext) => {
  const bonuses = context.store(createBonuses);
  const placed = context.store(createPlacedOrders);
  const promoCodes = context.store(createPromoCodes);
  const startedAt = context.now();
  const firstDay = townTime(startedAt).date;
  const endOf = ({endsIn}: GoalSeed) => timestampOf(firstDay, '23:59', endsIn);
  /** The chosen goals, by account and goal. */
  const chosen = new Map<string, Map<string, Choice>>([
    [
      accountIdOf(customers.regular),
      new Map(
        seeds.flatMap(({id, tasks, annaSince}) =>
          annaSince === undefined
            ? []
            : [[id, {taskId: tasks[0]!.id, since: startedAt - annaSince * DAY_MS}] as const],
        ),
      ),
    ],
  ]);
  const choiceOf = (accountId: string | undefined, {id}: GoalSeed) =>
    accountId === undefined ? undefined : chosen.get(accountId)?.get(id);

  const progressOf = (accountId: string, seed: GoalSeed, task: Task, since: number): TaskProgress => {
    const now = context.now();
    const fits = ({storeId, costs, canceledAt, stepTimes}: PlacedShipment) =>
      canceledAt === null &&
      costs.goods >= task.from &&
      stepTimes.shippedAt <= endOf(seed) &&
      countsFor(task, findRetailer(findStore(storeId)!.retailerId)!);
    const times = placed.current
      .ofAccount(accountId)
      .filter(({placedAt}) => placedAt >= since)
      .flatMap(({shipments}) => shipments.filter(fits))
      .map(({stepTimes}) => stepTimes.shippedAt)
      .toSorted((one, other) => one - other)
      .slice(0, task.orders);
    const arrived = times.filter(time => time <= now);
    return {
      arrived,
      underWay: times.length - arrived.length,
      ...(arrived.length === task.orders && {reachedAt: arrived.at(-1)!}),
    };
  };

  /**
   * Returns the progress of each task. In a goal with steps, each step starts when the previous one is
   * completed.
   */
  const progressByTask = (
    accountId: string,
    seed: GoalSeed,
    {since}: Choice,
  ): ReadonlyMap<string, TaskProgress> => {
    const taskProgresses = new Map<string, TaskProgress>();
    let from: number | undefined = since;
    for (const task of seed.tasks) {
      const taskProgress: TaskProgress =
        from === undefined ? {arrived: [], underWay: 0} : progressOf(accountId, seed, task, from);
      taskProgresses.set(task.id, taskProgress);
      if (seed.prize) from = taskProgress.reachedAt;
    }
    return taskProgresses;
  };

  /** Rewards arrive a day after the last order. */
  const isRewardGiven = (reachedAt: number | undefined) =>
    reachedAt !== undefined && reachedAt + DAY_MS <= context.now();

  /** Returns the rewards that a customer has earned, and when. */
  const earnedRewardsOf = (accountId: string): readonly {prize: Prize; at: number}[] =>
    seeds.flatMap(seed => {
      const choice = choiceOf(accountId, seed);
      if (!choice) return [];
      const tasks = seed.prize ? seed.tasks : seed.tasks.filter(({id}) => id === choice.taskId);
      const taskProgresses = progressByTask(accountId, seed, choice);
      const reached = tasks.flatMap(task => {
        const {reachedAt} = taskProgresses.get(task.id)!;
        return reachedAt === undefined ? [] : {prize: task.prize, at: reachedAt};
      });
      return seed.prize && reached.length === tasks.length
        ? [...reached, {prize: seed.prize, at: Math.max(...reached.map(({at}) => at))}]
        : reached;
    });

  const rewardOf = (prize: Prize, reachedAt?: number): GoalReward =>
    'code' in prize
      ? {
          value: isRewardGiven(reachedAt) ? prize.code : 'Промо',
          params: {type: 'PROMO', promotionId: promoCodes.current.find(prize.code)!.id},
          url: '',
          backgroundColor: '#24282B',
        }
      : {value: `${prize.bonuses}<olva_vekto>`, params: {type: 'BONUS'}, url: ''};

  /** Describes a goal for a customer. Expired goals are shown only to customers who had chosen them. */
  const goalResponseOf = (
    seed: GoalSeed,
    accountId: string | undefined,
    service: string,
  ): GoalDTO | undefined => {
    const now = context.now();
    const choice = choiceOf(accountId, seed);
    const isOver = now > endOf(seed);
    if (isOver && !choice) return undefined;
    const days = Math.ceil((endOf(seed) - now) / DAY_MS);
    const due = {
      date: new Date(endOf(seed)).toISOString(),
      formatted: days > 1 ? `До\u00a0${formatTownDay(endOf(seed))}` : isOver ? '' : 'Последний день',
    };
    const stateOf = (reachedAt: number | undefined) => {
      if (reachedAt !== undefined) return 'COMPLETED';
      if (isOver) return 'FAILED';
      return choice ? 'SELECTED' : 'AVAILABLE';
    };
    const taskProgresses =
      choice && accountId !== undefined ? progressByTask(accountId, seed, choice) : undefined;
    const describe = (task: Task, index: number) => {
      const {
        arrived = [],
        underWay = 0,
        reachedAt,
      }: Partial<TaskProgress> = taskProgresses?.get(task.id) ?? {};
      const left = task.orders - arrived.length;
      const before = seed.prize && index > 0 ? seed.tasks[index - 1] : undefined;
      const isWaiting =
        !isOver && before !== undefined && taskProgresses?.get(before.id)?.reachedAt === undefined;
      return {
        id: task.id,
        title: task.title,
        state: isWaiting ? 'AVAILABLE' : stateOf(reachedAt),
        due,
        progress: {
          description:
            reachedAt === undefined && choice && !isOver && !isWaiting ? `Ещё **${orders(left)}**` : '',
          parts: Array.from({length: task.orders}, (_, index) => ({
            completed: index < arrived.length ? 100 : 0,
            potential: index >= arrived.length && index < arrived.length + underWay ? 100 : 0,
          })),
        },
        reward: rewardOf(task.prize, reachedAt),
        reachedAt,
      };
    };
    const picture = (emoji: string, colour: string) =>
      service + picturePath(onColour(emoji, colour), 'emblem', 240);
    const heroImage = picture(...seed.picture);
    const {id} = seed;
    const notes = [DELIVERED_ONLY_NOTE, ...(seed.notes ?? [])];
    const described = seed.tasks.map(describe);

    if (seed.prize) {
      const steps = described.map(({reachedAt: _, ...step}, index) => ({
        ...step,
        kind: 'COMPOSITE_CHILD' as const,
        step: index + 1,
      }));
      const reached = described.flatMap(({reachedAt}) => reachedAt ?? []);
      const reachedAt = reached.length === steps.length ? Math.max(...reached) : undefined;
      const left = steps.length - reached.length;
      return {
        id,
        kind: 'COMPOSITE_PARENT',
        state: stateOf(reachedAt),
        title: seed.title!,
        heroImage,
        notes,
        due,
        progress: {
          description:
            choice && left > 0 && !isOver
              ? `Ещё ${left}\u00a0${pluralNoun({amount: left, one: 'шаг', few: 'шага', many: 'шагов'})}`
              : '',
          parts: steps.map(({progress: {parts}}) => parts[0]!),
        },
        reward: rewardOf(seed.prize, reachedAt),
        children: steps,
      };
    }

    const variants = described
      .filter(task => !choice || task.id === choice.taskId)
      .map(({reachedAt: _, ...variant}): GoalVariant => {
        const shop = retailerOfTask(findTask(variant.id)!);
        return {
          ...variant,
          logo: shop ? picture(shop.emblem, shop.backgroundColor) : heroImage,
          thumbnails: {
            title: 'Где заказать',
            items:
              shop && shop.vertical !== 'restaurant'
                ? [
                    {
                      image: picture(shop.emblem, shop.backgroundColor),
                      deeplink: `lumeco://retailer/${shop.id}`,
                    },
                  ]
                : [],
          },
        };
      });
    return {
      id,
      kind: 'PLAIN',
      state: variants[0]!.state,
      totalVariants: seed.tasks.length,
      notes,
      heroImage,
      variants,
    };
  };

  const isMember = (id: string) => bonuses.current.isMember({id});

  return {
    /** Goals in progress come first, then available ones, then completed and failed ones. */
    list(
      accountId: string | undefined,
      service: string,
      isIncluded: (task: Task) => boolean,
    ): readonly GoalDTO[] {
      const order = ['SELECTED', 'AVAILABLE', 'COMPLETED', 'FAILED'];
      return (
        seeds
          .filter(({tasks}) => tasks.every(isIncluded))
          // Guests can't get bonuses, so they don't see goals with steps that give some.
          .filter(({prize}) => accountId !== undefined || prize === undefined)
          .flatMap(seed => goalResponseOf(seed, accountId, service) ?? [])
          .toSorted((one, other) => order.indexOf(one.state) - order.indexOf(other.state))
      );
    },
    find(id: string, accountId: string | undefined, service: string): GoalDTO | undefined {
      const seed = seeds.find(one => one.id === id);
      return seed && goalResponseOf(seed, accountId, service);
    },
    /** Chooses a goal. Returns the reason if that's impossible. A retry of the same choice succeeds. */
    choose(accountId: string, goalId: string, taskId?: string): ChoiceRefusal | undefined {
      const seed = seeds.find(({id}) => id === goalId);
      const task = seed?.tasks.find(({id}) => id === taskId);
      if (!seed || (!seed.prize && !task)) return 'unknown';
      const before = choiceOf(accountId, seed);
      if (before) return before.taskId === taskId ? undefined : 'taken';
      if (context.now() > endOf(seed)) return 'over';
      if ('bonuses' in (task?.prize ?? seed.prize!) && !isMember(accountId)) return 'not_member';
      const own = chosen.get(accountId) ?? new Map<string, Choice>();
      chosen.set(accountId, own.set(goalId, {...(taskId && {taskId}), since: context.now()}));
      return undefined;
    },
    codesOf: (accountId: string): readonly string[] =>
      earnedRewardsOf(accountId).flatMap(({prize, at}) =>
        'code' in prize && isRewardGiven(at) ? prize.code : [],
      ),
    bonusesOf: (accountId: string): readonly BonusOperation[] =>
      earnedRewardsOf(accountId).flatMap(({prize, at}) =>
        'bonuses' in prize
          ? {kind: 'accrual', amount: prize.bonuses, at: at + DAY_MS, title: 'За достигнутую цель'}
          : [],
      ),
  };
};

regBonusSource(context => accountId => context.store(createGoals).current.bonusesOf(accountId));

/** The app's name for the list of restaurants. */
export const AMONG_RESTAURANTS = 'rte_main_main';

/**
 * Returns a filter for the goals of a screen: in a store, those of its retailer, and among restaurants, those
 * for restaurants.
 */
export const tasksFor = (source: string, storeId: number | undefined): ((task: Task) => boolean) => {
  if (storeId !== undefined) {
    const retailer = findRetailer(findStore(storeId)?.retailerId ?? 0);
    return ({shop}) => retailer !== undefined && shop === retailer.slug;
  }
  return source === AMONG_RESTAURANTS
    ? task => (task.vertical ?? retailerOfTask(task)?.vertical) === 'restaurant'
    : () => true;
};
