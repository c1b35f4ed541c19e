import {randomBytes} from 'node:crypto';
import type {Account} from '../accounts';
import type {ServiceContext} from '../context';
import {assemblyOf, bagOf} from './assembly';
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

interface Talk {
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
  talk: Talk;
  account: Account | undefined;
  expiresAt: number;
  isGreeted?: boolean;
}

const PROBLEMS = ['Чего-то не\u00a0хватает', 'Товар испорчен', 'Привезли не\u00a0то'] as const;
const WHERE = 'Где мой заказ?';
const CHANGE = 'Хочу изменить заказ';
const MONEY = 'Где мои деньги?';
const OTHER = 'Другой вопрос';
const MORE = 'Ещё один товар';

/** The support chats. Simple questions are answered automatically. */
export const createSupportChats = (context: ServiceContext) => {
  const placed = context.store(createPlacedOrders);
  const refunds = context.store(createRefunds);
  const shelves = context.store(createShelves);
  const charges = context.store(createCharges);
  const sessions = new Map<string, Session>();
  const talks = new Map<string, Talk>();

  const say = (talk: Talk, text: string, more: Pick<ChatMessage, 'options' | 'link'> = {}) =>
    void talk.messages.push({id: `care-${talk.messages.length}`, from: 'care', text, ...more});

  const nameOf = (offerId: number) => shelves.current.find(offerId)?.goods.name ?? 'Товар';

  /** Returns the lines that were delivered, including replacements. Missing products are already refunded. */
  const linesBrought = ({order, shipment}: NonNullable<Talk['about']>) =>
    bagOf(assemblyOf(order, shipment, shelves.current, context.now()).items);

  const answer = (talk: Talk, text: string) => {
    const {about, reason} = talk;
    const line = reason && about && linesBrought(about).find(({offerId}) => nameOf(offerId) === text);
    if (about && reason && line) {
      const isNew = refunds.current.request({...about, accountId: about.order.accountId, line, reason});
      talk.reason = undefined;
      say(
        talk,
        isNew
          ? 'Простите, что так вышло. Заявка на\u00a0возврат готова: ответим в\u00a0течение двух часов'
          : 'Заявка на\u00a0этот товар у\u00a0нас уже есть, второй не\u00a0нужно',
        {options: [MORE], link: {text: 'Посмотреть возврат', event: 'openRefunds'}},
      );
      return;
    }
    const problem = PROBLEMS.find(known => known === text);
    if (about && problem) {
      talk.reason = problem;
      const names = new Set(linesBrought(about).map(({offerId}) => nameOf(offerId)));
      say(talk, 'Какой это товар?', {options: [...names]});
      return;
    }
    if (about && text === MORE) {
      say(talk, 'Что с\u00a0ним случилось?', {options: PROBLEMS});
      return;
    }
    if (about && text === WHERE) {
      const {name, description} = describeStage(about.shipment, context.now());
      say(talk, `${name}. ${description}`, {options: [CHANGE, OTHER]});
      return;
    }
    if (about && text === MONEY) {
      const taken = charges.current.takenFor(about.order, about.shipment);
      say(talk, describeRefund(about.shipment, taken, context.now()), {options: [OTHER]});
      return;
    }
    if (about && text === CHANGE) {
      say(
        talk,
        'Время, телефон и\u00a0комментарий меняются на\u00a0странице заказа. Там\u00a0же его можно отменить, пока не\u00a0собрали',
        {options: [OTHER]},
      );
      return;
    }
    say(
      talk,
      text === OTHER
        ? 'Расскажите, что случилось'
        : 'Спасибо, прочитали. Ответим здесь\u00a0же в\u00a0течение пяти минут',
    );
  };

  return {
    open(account: Account | undefined): string {
      const token = randomBytes(24).toString('hex');
      const key = account?.id ?? token;
      const talk = talks.get(key) ?? {id: randomBytes(8).toString('hex'), messages: []};
      talks.set(key, talk);
      sessions.set(token, {talk, account, expiresAt: context.now() + SESSION_MS});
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
    greet(session: Session, shipmentNumber?: string) {
      if (session.isGreeted) return;
      session.isGreeted = true;
      const {talk, account} = session;
      const found = account && shipmentNumber && placed.current.findShipment(shipmentNumber, account.id);
      const about = found || undefined;
      const isSame = about?.shipment.number === talk.about?.shipment.number;
      // The question is still open. If no order is given, the chat continues with the previous one.
      if ((isSame || !about) && talk.askedAt === talk.messages.length) return;
      // Remove the unanswered question about the other order.
      if (talk.askedAt === talk.messages.length) talk.messages.pop();
      const isFirst = talk.messages.length === 0;
      const name = account?.firstName ? `, ${account.firstName}` : '';
      const hello = isFirst ? `Здравствуйте${name}! ` : '';
      talk.reason = undefined;
      talk.about = about;
      if (about) {
        const {storeId, visibleNumber} = about.shipment;
        const shop = findRetailer(findStore(storeId)!.retailerId)!.name;
        const stage = stageOf(about.shipment, context.now());
        const questions = stage === 'shipped' ? PROBLEMS : stage === 'canceled' ? [MONEY] : [WHERE, CHANGE];
        say(talk, `${hello}Заказ\u00a0${visibleNumber} из\u00a0«${shop}» перед нами. Что случилось?`, {
          options: [...questions, OTHER],
        });
      } else say(talk, `${hello}Чем помочь?`);
      talk.askedAt = talk.messages.length;
    },
    /** Receives a message. A repeated request is ignored. */
    hear({talk}: Session, id: string, text: string) {
      if (talk.messages.some(message => message.id === id)) return;
      talk.messages.push({id, from: 'customer', text});
      answer(talk, text);
    },
  };
};
