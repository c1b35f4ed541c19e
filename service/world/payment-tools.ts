import {ELoyaltyIds} from '../../packages/core/core-utils/src/enums';
import type {PaymentTool} from '../../packages/payment/smodule-payments/src/server';
import {PARTNER_BANK} from './partner-card';
import type {SavedCard} from './payments';

/** Minimum and maximum price for instalments, in roubles. */
export const instalments = {
  direct_bnpl: {minPrice: 1000, maxPrice: 30_000},
  tinkoff_dolyame: {minPrice: 1000, maxPrice: 50_000},
} as const;

export interface Payer {
  cards: readonly SavedCard[];
  /** Whether the customer has an account at the owner group's bank, which then provides the instalments. */
  isBankClient: boolean;
  isForCompany: boolean;
}

export interface PaidOrder {
  /** In roubles, before bonuses, because not all payment methods accept them. */
  total: number;
  isPickup: boolean;
  verticals: readonly string[];
  /** Whether the order contains products that must be paid at the till, such as alcohol. */
  isSoldAtTill: boolean;
}

/** Payment methods other than saved cards, by id. */
const paymentMethods = {
  new_card: {kind: 'direct', name: 'Новой картой онлайн'},
  olva_pay: {kind: 'direct_pay_v2', name: 'Через приложение банка'},
  direct_bnpl: {kind: 'direct_bnpl', name: 'Оплата частями'},
  tinkoff_dolyame: {kind: 'tinkoff_dolyame', name: 'Оплата частями'},
  cash_desk: {kind: 'cash_desk', name: 'На кассе'},
  qr: {kind: 'pavo_qr', name: 'Оплата по QR-коду'},
  invoice: {kind: 'direct_bank_invoice', name: 'Новым счётом для бизнеса'},
} as const;
type PaymentMethodId = keyof typeof paymentMethods;

const paymentMethodOf = <Id extends PaymentMethodId>(id: Id) => ({id, ...paymentMethods[id]});

/** Each set of a company's legal details is a payment method of its own. The ids of cards are smaller. */
const FIRST_INVOICE_TOOL = 900_000_000;
export const invoiceToolOf = (requisitesId: number): number => FIRST_INVOICE_TOOL + requisitesId;
export const isInvoice = (toolId: string | null): boolean =>
  toolId === 'invoice' || Number(toolId) >= FIRST_INVOICE_TOOL;

/** Payment methods for private customers only. */
const PRIVATE_CUSTOMERS_ONLY: readonly string[] = ['olva_pay', 'direct_bnpl', 'tinkoff_dolyame', 'qr'];
export const isForPrivateCustomers = (toolId: string | null): boolean =>
  toolId !== null && PRIVATE_CUSTOMERS_ONLY.includes(toolId);

const nameOfCard = ({brand, lastDigits}: SavedCard) => `${brand} ${lastDigits}`;

/** Describes the chosen payment method of an order. */
export const chosenToolOf = (toolId: string | null, cards: readonly SavedCard[]) => {
  if (toolId !== null && isInvoice(toolId))
    return {...paymentMethods.invoice, id: toolId, name: 'Счёт для компании', type: 'SPI'};
  if (toolId !== null && Object.hasOwn(paymentMethods, toolId))
    return {...paymentMethodOf(toolId as PaymentMethodId), type: 'SPI'};
  const card = cards.find(({id}) => String(id) === toolId);
  return card ? {id: String(card.id), name: nameOfCard(card), kind: 'credit_card', type: 'UPI'} : null;
};

export const LOGOS_PATH = '/payment_logos';

/** Number of colours for card logos. */
const CARD_COLOURS = 4;

/**
 * Added to payment methods that can't be combined with bonuses. Choosing one spends no bonuses. If it is
 * disabled, the customer must remove the bonuses first.
 */
const withoutBonuses = (paymentToolDisabled = false) => [
  {
    loyaltyId: ELoyaltyIds.olvaLoyalty,
    paymentToolSubtitle: 'Без\u00a0бонусов',
    paymentToolDisabled,
    loyaltyTitle: 'Бонусы Векто',
  },
];

const roubles = (sum: number) => `${sum.toLocaleString('ru')}\u00a0₽`;

/** Returns the payment methods for an order: the most likely ones first, and unavailable ones last. */
export const paymentToolsOf = (
  order: PaidOrder,
  {cards, isBankClient, isForCompany}: Payer,
  gateway: 'primary' | 'reserve',
  service: string,
): readonly PaymentTool[] => {
  const logo = (name: string) => `${service}${LOGOS_PATH}/${name}.webp`;
  const offer = (
    tool: Pick<PaymentTool, 'id' | 'name' | 'kind'> & Partial<PaymentTool>,
    picture: string,
  ): PaymentTool => ({type: 'SPI', logo: logo(picture), badges: [], data: {}, ...tool});

  const isPharmacy = order.verticals.includes('pharm');
  const cashDesk = offer(
    {...paymentMethodOf('cash_desk'), name: isPharmacy ? 'На кассе в аптеке' : 'На кассе в магазине'},
    'cash',
  );
  if (order.isPickup && (order.isSoldAtTill || isPharmacy)) return [cashDesk];

  const saved = cards.map((card, index) =>
    offer(
      {
        id: String(card.id),
        type: 'UPI',
        kind: 'credit_card',
        name: nameOfCard(card),
        data: {
          lastDigits: card.lastDigits,
          corporateCard: card.isOfCompany,
          isGreenBank: card.bank === 'own',
          ...(card.bank === 'partner' && {bankName: PARTNER_BANK, bankLogo: logo('partner')}),
        },
        ...(gateway === 'reserve' &&
          !card.isForReserve && {
            disabledSelectionText: 'Сохранённые карты пока не\u00a0работают. Выберите другой способ',
          }),
      },
      // Count from the oldest card, so that cards keep their colour when a new one is added.
      `card-${(cards.length - 1 - index) % CARD_COLOURS}`,
    ),
  );
  // A customer without a saved card enters one after pressing the order button.
  const newCard = offer(
    {...paymentMethodOf('new_card'), kind: cards.length === 0 ? 'direct' : 'credit_card'},
    'add',
  );
  if (isForCompany) {
    return [
      offer({...paymentMethodOf('invoice'), data: {unavailableLoyalties: withoutBonuses()}}, 'invoice'),
      ...saved,
      newCard,
    ];
  }

  const kind = isBankClient ? 'direct_bnpl' : 'tinkoff_dolyame';
  const {minPrice, maxPrice} = instalments[kind];
  const isInBounds = order.total >= minPrice && order.total <= maxPrice;
  const parts = offer(
    {
      ...paymentMethodOf(kind),
      data: {
        minOrderAmount: minPrice,
        maxOrderAmount: maxPrice,
        // Required by the owner group's bank.
        unavailableLoyalties: withoutBonuses(isBankClient),
      },
      ...(!isInBounds && {
        disabledSelectionText: `Частями можно оплатить заказы от\u00a0${roubles(minPrice)} до\u00a0${roubles(maxPrice)}`,
      }),
    },
    'parts',
  );
  const qr = offer(paymentMethodOf('qr'), 'qr');
  const isReadyFood = order.verticals.includes('restaurant');

  const tools = [
    ...saved,
    newCard,
    offer(paymentMethodOf('olva_pay'), 'bank'),
    ...(order.isPickup ? [cashDesk] : [parts]),
    ...(order.isPickup || isReadyFood ? [] : [qr]),
  ];
  const unavailableRank = ({disabledSelectionText}: PaymentTool) => (disabledSelectionText ? 1 : 0);
  return tools.toSorted((one, other) => unavailableRank(one) - unavailableRank(other));
};
