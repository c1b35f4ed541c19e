import {type Account, accountIdOf} from '../accounts';
import type {ServiceContext} from '../context';
import {allCustomers} from './customers';

/** A change of a customer's bonuses. */
export interface BonusOperation {
  kind: 'accrual' | 'charge' | 'refund';
  /** Whole bonuses. Spent ones are negative. */
  amount: number;
  /** May be in the future, because bonuses are promised before they can be spent. */
  at: number;
  /** A short description for the customer. */
  title: string;
}

/** Calculates operations from a customer's orders and goals, so that most of them needn't be stored. */
type BonusSource = (context: ServiceContext) => (accountId: string) => readonly BonusOperation[];
const bonusSources: BonusSource[] = [];
export const regBonusSource = (source: BonusSource) => void bonusSources.push(source);

/** Membership in the bonus programme, and the balance of its members. A bonus is worth one rouble. */
export const createBonuses = (context: ServiceContext) => {
  const {now} = context;
  const members = new Map<string, BonusOperation[]>(
    allCustomers.flatMap(customer => (customer.bonuses === undefined ? [] : [[accountIdOf(customer), []]])),
  );
  const programmeAccessOf = ({id}: Account) =>
    allCustomers.find(customer => accountIdOf(customer) === id)?.bonusProgramme;

  const allOperationsOf = (id: string): readonly BonusOperation[] => {
    const storedOperations = members.get(id);
    return storedOperations
      ? [...storedOperations, ...bonusSources.flatMap(source => source(context)(id))]
      : [];
  };

  const balanceOf = (id: string): number =>
    allOperationsOf(id).reduce((sum, {amount, at}) => (at <= now() ? sum + amount : sum), 0);

  return {
    isMember: ({id}: Pick<Account, 'id'>): boolean => members.has(id),
    /** Returns the status and balance of a customer. Joining requires an id of the bank. */
    of: (account: Account) => {
      if (programmeAccessOf(account) === 'unavailable') return {status: 'unavailable', balance: null};
      if (members.has(account.id)) return {status: 'registered', balance: balanceOf(account.id)};
      return {status: account.olvaIdSub === null ? 'no_olva_id' : 'not_registered', balance: null};
    },
    /** Returns `false` if the programme rejects the customer. Joining twice changes nothing. */
    join(account: Account): boolean {
      if (account.olvaIdSub === null || programmeAccessOf(account) !== undefined) return false;
      if (!members.has(account.id)) members.set(account.id, []);
      return true;
    },
    balanceOf,
    /** Promised bonuses come first, then the newest operations. */
    operationsOf: ({id}: Pick<Account, 'id'>): readonly BonusOperation[] =>
      [...allOperationsOf(id)].sort((a, b) => b.at - a.at),
    /** Stores an operation, if the customer is a member. */
    addOperation: (accountId: string, operation: BonusOperation) =>
      void members.get(accountId)?.push(operation),
  };
};

export const BONUS_PICTURES_PATH = '/bonus_pictures';
export const bonusMark = `${BONUS_PICTURES_PATH}/mark.webp`;
export const bonusGround = (colour: string) =>
  `${BONUS_PICTURES_PATH}/ground-${colour.replace('#', '').toLowerCase()}.webp`;

/** A retailer's loyalty card, as shown to customers who don't have it yet. */
interface ShopCard {
  slug: string;
  name: string;
  /** Retailers that accept the card. */
  retailerSlugs: readonly string[];
  /** "BY_PHONE" cards are found by the customer's phone number, others by the number on the card. */
  registrationFlow: 'BY_PHONE' | 'BY_CARD_NUMBER';
  /** Whether its numbers begin with two letters. */
  hasLetters?: boolean;
  title: string;
  description: string;
  picture: string;
  /** Background colour of its points. Grey if missing. */
  colour?: string;
  /** Short descriptions of the benefits. */
  benefits: readonly string[];
  /** The start of a sentence that ends with a link to the rules. */
  rules: string;
  /** Share of the price that is returned as points. */
  cashback: number;
}

export const shopCards: readonly ShopCard[] = [
  {
    slug: 'bodry-barsuk',
    name: 'Бодрый барсук',
    retailerSlugs: ['bodry-barsuk'],
    registrationFlow: 'BY_CARD_NUMBER',
    title: 'Карта «Бодрого барсука» теперь здесь',
    description: 'Добавьте её: за\u00a0каждый заказ вернётся 2% баллами',
    picture: '🦡',
    benefits: [
      '2% с\u00a0каждого заказа возвращаются баллами',
      'Баллами можно заплатить в\u00a0самом магазине',
    ],
    rules: 'правилами программы',
    cashback: 0.02,
  },
  {
    slug: 'myata-i-romashka',
    name: 'Мята и ромашка',
    retailerSlugs: ['myata-i-romashka'],
    registrationFlow: 'BY_PHONE',
    title: 'Копите баллы аптеки',
    description: 'Добавьте карту «Мяты и ромашки»: за каждый заказ вернётся до 3% баллами',
    picture: '🌿',
    colour: '#1F7F78',
    benefits: [
      '3% с\u00a0каждого заказа возвращаются баллами',
      'Баллами можно оплатить до\u00a0половины покупки в\u00a0самой аптеке',
    ],
    rules: 'правилами аптеки',
    cashback: 0.03,
  },
  {
    slug: 'hvosty',
    name: 'Хвостатый клуб',
    retailerSlugs: ['hvost-truboy', 'mokry-nos'],
    registrationFlow: 'BY_PHONE',
    title: 'Одна карта на два зоомагазина',
    description: 'Добавьте карту «Хвостатого клуба» и копите баллы в «Хвосте трубой» и «Мокром носе»',
    picture: '🐕',
    colour: '#6C4AB6',
    benefits: ['5% с\u00a0каждого заказа возвращаются баллами', 'Подарок питомцу в\u00a0его день рождения'],
    rules: 'правилами клуба',
    cashback: 0.05,
  },
  {
    slug: 'top-top',
    name: 'Топ-топ',
    retailerSlugs: ['top-top'],
    registrationFlow: 'BY_CARD_NUMBER',
    hasLetters: true,
    title: 'Карта «Топ-топ» теперь здесь',
    description: 'Добавьте её: за\u00a0каждый заказ вернётся 4% баллами',
    picture: '🧸',
    benefits: [
      '4% с\u00a0каждого заказа возвращаются баллами',
      'Баллами можно заплатить в\u00a0самом магазине',
    ],
    rules: 'правилами клуба',
    cashback: 0.04,
  },
];

export const findShopCard = (slug: string): ShopCard | undefined =>
  shopCards.find(card => card.slug === slug);

/** Whether the number is valid: ten to sixteen characters. Numbers that end with 0 are blocked. */
const isCardNumber = (number: string, {hasLetters}: ShopCard): boolean =>
  (hasLetters ? /^[a-z]{2}\d{7,13}[1-9]$/i : /^\d{9,15}[1-9]$/).test(number);

/** The loyalty cards that customers have added. */
export const createShopCards = () => {
  const added = new Map<string, Set<string>>();
  return {
    has: ({id}: Pick<Account, 'id'>, slug: string): boolean => added.get(id)?.has(slug) ?? false,
    /** Adds a card. Returns `false` if its number is invalid. */
    add({id}: Pick<Account, 'id'>, card: ShopCard, number: string): boolean {
      if (card.registrationFlow === 'BY_CARD_NUMBER' && !isCardNumber(number, card)) return false;
      added.set(id, (added.get(id) ?? new Set()).add(card.slug));
      return true;
    },
    remove: ({id}: Pick<Account, 'id'>, slug: string) => void added.get(id)?.delete(slug),
  };
};
