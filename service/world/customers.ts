/**
 * The result of a payment with this card. `asks` opens the bank's page for a code, `waits` takes some time.
 */
export type CardOutcome = 'approves' | 'refuses' | 'asks' | 'waits';

export interface BankCard {
  number: string;
  /** As in "12/30". */
  expires: string;
  outcome: CardOutcome;
  /**
   * The owner group's own bank gives extra bonuses. With the partner bank's card, some retailers are cheaper.
   */
  bank?: 'own' | 'partner';
  isOfCompany?: boolean;
}

/**
 * Test cards that belong to no real bank. Each always has the same result. Cards that aren't listed are
 * approved.
 */
export const bankCards = {
  good: {number: '2200000000004410', expires: '12/30', outcome: 'approves'},
  empty: {number: '2200000000001085', expires: '09/29', outcome: 'refuses'},
  careful: {number: '5100000000005536', expires: '04/31', outcome: 'asks', bank: 'partner'},
  slow: {number: '2200000000007710', expires: '07/30', outcome: 'waits'},
  own: {number: '2200000000006604', expires: '11/30', outcome: 'approves', bank: 'own'},
  business: {number: '2200000000003127', expires: '02/31', outcome: 'approves', isOfCompany: true},
} as const satisfies Readonly<Record<string, BankCard>>;

export interface Home {
  /** In the format of `houseAt`. */
  address: string;
  apartment?: string;
  entrance?: string;
  floor?: string;
  /** As in "Дом" or "Работа". */
  tag?: string;
  /** Whether the other services of the group have this address too. */
  isShared?: boolean;
}

export interface Customer {
  /** The national part, ten digits. */
  phone: string;
  /** What this customer is useful for in tests. */
  purpose: string;
  firstName: string;
  lastName: string;
  email: string;
  gender: 'male' | 'female';
  bornOn?: string;
  registeredOn: string;
  /** The first one is the address of the last order. */
  homes: readonly Home[];
  deliveredOrders: number;
  /**
   * `scarce`: has an active order with products that may be sold out. `every-state`: has an active or
   * cancelled order in each possible state, in addition to delivered ones.
   */
  orders: 'none' | 'delivered' | 'scarce' | 'every-state';
  cards: readonly (keyof typeof bankCards)[];
  subscription?: 'active' | 'trial' | 'ended';
  /** Bonuses of a member of the programme, worth a rouble each. Missing if the customer isn't a member. */
  bonuses?: number;
  /**
   * `unavailable`: the customer can't use the programme. `refuses`: the programme rejects the customer.
   * Others can join with their bank id.
   */
  bonusProgramme?: 'unavailable' | 'refuses';
  /** Whether the latest delivered order wasn't paid. */
  hasDebt?: boolean;
  company?: {name: string; inn: string};
  /** Invited friends who have placed an order. */
  invitedFriends?: number;
  /** Whether the customer has linked an id of the owner group's bank. */
  bankClient?: boolean;
}

export const customers = {
  regular: {
    phone: '9161234567',
    purpose: 'orders in every state, a subscription, bonuses, several addresses',
    firstName: 'Анна',
    lastName: 'Соколова',
    email: 'anna.sokolova@example.ru',
    gender: 'female',
    bornOn: '1991-08-23',
    registeredOn: '2022-03-14',
    homes: [
      {address: 'улица Баумана, 36', apartment: '12', entrance: '2', floor: '4', tag: 'Дом'},
      {address: 'проспект Победы, 91', apartment: '305', floor: '3', tag: 'Работа'},
      {address: 'Хвойная улица, 8', tag: 'Дача'},
    ],
    deliveredOrders: 48,
    orders: 'every-state',
    cards: ['good', 'careful'],
    subscription: 'active',
    bonuses: 1284,
    invitedFriends: 2,
  },
  company: {
    phone: '9037654321',
    purpose: 'buys for a company, has a bank id',
    firstName: 'Тимур',
    lastName: 'Галеев',
    email: 'timur@example.ru',
    gender: 'male',
    registeredOn: '2024-11-02',
    homes: [{address: 'улица Карла Маркса, 23', apartment: '401', floor: '4', tag: 'Офис', isShared: true}],
    deliveredOrders: 3,
    orders: 'delivered',
    cards: ['good'],
    company: {name: 'ООО «Ровный горизонт»', inn: '0012345673'},
    bankClient: true,
  },
  colleague: {
    phone: '9037654322',
    purpose: 'buys for a company, and isn’t its main representative',
    firstName: 'Алия',
    lastName: 'Нурова',
    email: 'aliya@example.ru',
    gender: 'female',
    registeredOn: '2025-06-05',
    homes: [{address: 'улица Карла Маркса, 23', apartment: '401', floor: '4', tag: 'Офис'}],
    deliveredOrders: 1,
    orders: 'delivered',
    cards: ['good'],
    company: {name: 'ООО «Ровный горизонт»', inn: '0012345673'},
  },
  debtor: {
    phone: '9260000011',
    purpose: 'owes for an order',
    firstName: 'Олег',
    lastName: 'Шилов',
    email: 'shilov@example.ru',
    gender: 'male',
    registeredOn: '2023-06-20',
    homes: [{address: 'улица Рихарда Зорге, 47', apartment: '88', entrance: '4', floor: '7'}],
    deliveredOrders: 9,
    orders: 'delivered',
    cards: ['empty'],
    subscription: 'ended',
    hasDebt: true,
  },
  payer: {
    phone: '9260000022',
    purpose: 'cards that approve, refuse, ask for a code and keep waiting',
    firstName: 'Лев',
    lastName: 'Копейкин',
    email: 'lev.k@example.ru',
    gender: 'male',
    registeredOn: '2025-01-30',
    homes: [{address: 'проспект Ямашева, 46', apartment: '17', entrance: '1', floor: '5'}],
    deliveredOrders: 5,
    orders: 'delivered',
    cards: ['good', 'empty', 'careful', 'slow'],
    subscription: 'trial',
    bonuses: 60,
  },
  planner: {
    phone: '9260000044',
    purpose: 'has ordered things that may run out',
    firstName: 'Марина',
    lastName: 'Запасова',
    email: 'marina@example.ru',
    gender: 'female',
    registeredOn: '2024-04-18',
    homes: [{address: 'улица Баумана, 36', apartment: '31', entrance: '3', floor: '5'}],
    deliveredOrders: 4,
    orders: 'scarce',
    cards: ['good'],
    invitedFriends: 5,
  },
  unwanted: {
    phone: '9260000055',
    purpose: 'has a bank id, and the bonus programme refuses them',
    firstName: 'Борис',
    lastName: 'Отказов',
    email: 'boris@example.ru',
    gender: 'male',
    registeredOn: '2025-03-11',
    homes: [{address: 'улица Баумана, 36', apartment: '40', entrance: '3', floor: '7'}],
    deliveredOrders: 0,
    orders: 'none',
    cards: ['good'],
    bankClient: true,
    bonusProgramme: 'refuses',
  },
  outsider: {
    phone: '9260000066',
    purpose: 'can’t use the bonus programme at all',
    firstName: 'Ада',
    lastName: 'Дальняя',
    email: 'ada@example.ru',
    gender: 'female',
    registeredOn: '2025-05-27',
    homes: [{address: 'улица Баумана, 36', apartment: '44', entrance: '3', floor: '8'}],
    deliveredOrders: 0,
    orders: 'none',
    cards: ['good'],
    bonusProgramme: 'unavailable',
  },
  shopkeeper: {
    phone: '9260000077',
    purpose: 'is asked whether they buy for a company',
    firstName: 'Зоя',
    lastName: 'Лавочкина',
    email: 'zoya@example.ru',
    gender: 'female',
    registeredOn: '2025-08-04',
    homes: [{address: 'улица Баумана, 36', apartment: '51', entrance: '3', floor: '9'}],
    deliveredOrders: 2,
    orders: 'delivered',
    cards: ['good'],
  },
  saver: {
    phone: '9260000088',
    purpose: 'has cards of the group’s own bank, of its partner and of a company',
    firstName: 'Савва',
    lastName: 'Карточкин',
    email: 'savva@example.ru',
    gender: 'male',
    registeredOn: '2025-07-16',
    homes: [{address: 'улица Баумана, 36', apartment: '55', entrance: '3', floor: '10'}],
    deliveredOrders: 0,
    orders: 'none',
    cards: ['own', 'careful', 'business'],
    bonuses: 0,
    bankClient: true,
  },
  remote: {
    phone: '9260000033',
    purpose: 'lives where nobody delivers',
    firstName: 'Вера',
    lastName: 'Родникова',
    email: 'vera@example.ru',
    gender: 'female',
    registeredOn: '2025-09-12',
    homes: [{address: 'Родниковая улица, 10'}],
    deliveredOrders: 0,
    orders: 'none',
    cards: [],
  },
} as const satisfies Readonly<Record<string, Customer>>;

export const allCustomers: readonly Customer[] = Object.values(customers);

export const findCustomer = (phone: string) => allCustomers.find(customer => customer.phone === phone);

export const showPhone = (phone: string) => phone.replace(/^(\d{3})(\d{3})(\d\d)(\d\d)$/, '+7 $1 $2-$3-$4');

/** Printed in the terminal: the most useful customers for trying the app. */
export const describeCustomers = (): string =>
  [
    ...[customers.regular, customers.company, customers.payer, customers.debtor].map(
      ({phone, firstName, purpose}) => `  ${showPhone(phone)}  ${firstName}: ${purpose}`,
    ),
    '  any other number    a new customer',
  ].join('\n');
