import {randomBytes} from 'node:crypto';
import type {Account} from '../accounts';
import type {ServiceContext} from '../context';
import {assemblyOf, deliveredLinesOf} from './assembly';
import {createCharges} from './charges';
import {describeRefund, describeStage} from './order-page';
import {type PlacedOrder, type PlacedShipment, stageOf} from './placed-order';
import {createPlacedOrders} from './placed-orders';
import {createRefunds} from './refunds';
import {findRetailer} from './retailers';
import {createShelves} from './shelves';
import {findStore} from './stores';

const SESSION_MS = 60 * 60_000;

export interface ChatMessage {
  id: string;
  from: 'care' | 'customer';
  text: string;
  /** Answers that the customer can press. */
  options?: readonly string[];
  /** A link to a screen of the app. */
  link?: {text: string; event: 'openRefunds'};
}

interface Chat {
  id: string;
  messages: ChatMessage[];
  /** The order that the chat is about. */
  about?: {order: PlacedOrder; shipment: PlacedShipment};
  /** Number of messages when the customer was last asked how to help. */
  askedAt?: number;
  /** The reported problem. The customer still has to choose the product. */
  reason?: string;
}

interface Session {
  chat: Chat;
  account: Account | undefined;
  expiresAt: number;
  isStarted?: boolean;
}

const PROBLEMS = ['Чего-то не\u00a0хватает', 'Товар испорчен', 'Привезли не\u00a0то'] as const;
const WHERE_IS_ORDER = 'Где мой заказ?';
const CHANGE_ORDER = 'Хочу изменить заказ';
const WHERE_IS_MONEY = 'Где мои деньги?';
const OTHER_QUESTION = 'Другой вопрос';
const ANOTHER_PRODUCT = 'Ещё один товар';

/** The support chats. Simple questions are answered automatically. */
export const createSupportChats = (context: ServiceContext) => {
  const placed = context.store(createPlacedOrders);
  const refunds = context.store(createRefunds);
  const shelves = context.store(createShelves);
  const charges = context.store(createCharges);
  const sessions = new Map<string, Session>();
  const chats = new Map<string, Chat>();

  const addSupportMessage = (chat: Chat, text: string, more: Pick<ChatMessage, 'options' | 'link'> = {}) =>
    void chat.messages.push({id: `care-${chat.messages.length}`, from: 'care', text, ...more});

  const nameOf = (offerId: number) => shelves.current.find(offerId)?.goods.name ?? 'Товар';

  /** Returns the lines that were delivered, including replacements. Missing products are already refunded. */
  const deliveredLinesIn = ({order, shipment}: NonNullable<Chat['about']>) =>
    deliveredLinesOf(assemblyOf(order, shipment, shelves.current, context.now()).items);

  const replyTo = (chat: Chat, text: string) => {
    const {about, reason} = chat;
    const line = reason && about && deliveredLinesIn(about).find(({offerId}) => nameOf(offerId) === text);
    if (about && reason && line) {
      const isNew = refunds.current.request({...about, accountId: about.order.accountId, line, reason});
      chat.reason = undefined;
      addSupportMessage(
        chat,
        isNew
          ? 'Простите, что так вышло. Заявка на\u00a0возврат готова: ответим в\u00a0течение двух часов'
          : 'Заявка на\u00a0этот товар у\u00a0нас уже есть, второй не\u00a0нужно',
        {options: [ANOTHER_PRODUCT], link: {text: 'Посмотреть возврат', event: 'openRefunds'}},
      );
      return;
    }
    const problem = PROBLEMS.find(known => known === text);
    if (about && problem) {
      chat.reason = problem;
      const names = new Set(deliveredLinesIn(about).map(({offerId}) => nameOf(offerId)));
      addSupportMessage(chat, 'Какой это товар?', {options: [...names]});
      return;
    }
    if (about && text === ANOTHER_PRODUCT) {
      addSupportMessage(chat, 'Что с\u00a0ним случилось?', {options: PROBLEMS});
      return;
    }
    if (about && text === WHERE_IS_ORDER) {
      const {name, description} = describeStage(about.shipment, context.now());
      addSupportMessage(chat, `${name}. ${description}`, {options: [CHANGE_ORDER, OTHER_QUESTION]});
      return;
    }
    if (about && text === WHERE_IS_MONEY) {
      const taken = charges.current.chargedFor(about.order, about.shipment);
      addSupportMessage(chat, describeRefund(about.shipment, taken, context.now()), {
        options: [OTHER_QUESTION],
      });
      return;
    }
    if (about && text === CHANGE_ORDER) {
      addSupportMessage(
        chat,
        'Время, телефон и\u00a0комментарий меняются на\u00a0странице заказа. Там\u00a0же его можно отменить, пока не\u00a0собрали',
        {options: [OTHER_QUESTION]},
      );
      return;
    }
    addSupportMessage(
      chat,
      text === OTHER_QUESTION
        ? 'Расскажите, что случилось'
        : 'Спасибо, прочитали. Ответим здесь\u00a0же в\u00a0течение пяти минут',
    );
  };

  return {
    open(account: Account | undefined): string {
      const token = randomBytes(24).toString('hex');
      const key = account?.id ?? token;
      const chat = chats.get(key) ?? {id: randomBytes(8).toString('hex'), messages: []};
      chats.set(key, chat);
      sessions.set(token, {chat, account, expiresAt: context.now() + SESSION_MS});
      return token;
    },
    find(token: unknown): Session | undefined {
      const session = typeof token === 'string' ? sessions.get(token) : undefined;
      return session && session.expiresAt > context.now() ? session : undefined;
    },
    /**
     * Starts the chat. If the customer opens it from an order, the chat is about that order. Orders of others
     * are ignored.
     */
    startConversation(session: Session, shipmentNumber?: string) {
      if (session.isStarted) return;
      session.isStarted = true;
      const {chat, account} = session;
      const found = account && shipmentNumber && placed.current.findShipment(shipmentNumber, account.id);
      const about = found || undefined;
      const isSame = about?.shipment.number === chat.about?.shipment.number;
      // The question is still open. If no order is given, the chat continues with the previous one.
      if ((isSame || !about) && chat.askedAt === chat.messages.length) return;
      // Remove the unanswered question about the other order.
      if (chat.askedAt === chat.messages.length) chat.messages.pop();
      const isFirst = chat.messages.length === 0;
      const name = account?.firstName ? `, ${account.firstName}` : '';
      const hello = isFirst ? `Здравствуйте${name}! ` : '';
      chat.reason = undefined;
      chat.about = about;
      if (about) {
        const {storeId, visibleNumber} = about.shipment;
        const shop = findRetailer(findStore(storeId)!.retailerId)!.name;
        const stage = stageOf(about.shipment, context.now());
        const questions =
          stage === 'shipped'
            ? PROBLEMS
            : stage === 'canceled'
              ? [WHERE_IS_MONEY]
              : [WHERE_IS_ORDER, CHANGE_ORDER];
        addSupportMessage(
          chat,
          `${hello}Заказ\u00a0${visibleNumber} из\u00a0«${shop}» перед нами. Что случилось?`,
          {
            options: [...questions, OTHER_QUESTION],
          },
        );
      } else addSupportMessage(chat, `${hello}Чем помочь?`);
      chat.askedAt = chat.messages.length;
    },
    /** Receives a message. A repeated request is ignored. */
    addCustomerMessage({chat}: Session, id: string, text: string) {
      if (chat.messages.some(message => message.id === id)) return;
      chat.messages.push({id, from: 'customer', text});
      replyTo(chat, text);
    },
  };
};
