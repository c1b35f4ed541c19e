import {customers} from '../../service/world/customers';
import type {Phone} from '../phone/start';
import {createRandom} from '../simulated-world';

/** Pages where it is worth to begin. */
const LINKS = `
  cart profile profile_edit shipments favorites history_notifications yours_promocodes goals games raffle draw referral
  stores restaurants main_page chat delivery_and_payments repeat_shipment share codes notification_consents stadium
  retailer/1 retailer/2 retailer/3 retailer/7 retailer/9 retailer/12 retailer/1/category/1101 retailer/1/product/10111029
  retailer_selection/all/pharmacy promotions?shelf_code=a macro_promo/week multisearch_promo?slug=vitaminy
  multi_search?search=молоко restaurant_retailers/30 rte_combo_lunch daas_main pvz_retailers_list b2b_registration
  olva_prime loyalty_balance_modal loyalty_registration survey?uuid=1 profile/cards`
  .trim()
  .split(/\s+/);

const COMPANY = ['wait', 'press: Переключиться на компанию', 'wait', 'press: ООО «Ровный горизонт»', 'wait'];
/** Parts of the app that customers rarely find by chance, and the steps that lead there. */
const HIDDEN_PLACES: readonly (readonly string[])[] = [
  ['sign in: company', ...COMPANY],
  ['sign in: colleague', ...COMPANY],
  ['sign in: shopkeeper', 'open link: b2b_registration'],
  ['sign in: regular', 'open link: olva_prime'],
  ['sign in: planner', 'open link: olva_prime'],
  ['sign in: regular', 'open link: daas_main'],
  [
    'sign in: regular',
    'open link: daas_main',
    'wait',
    'press: Куда: Укажите адрес',
    'wait',
    'press: Улица и дом',
    'type: ямашева 46',
    'wait',
    'press: проспект Ямашева 46, Кленовск',
    'wait',
    'press: Доставить сюда',
    'wait',
    'press: К оформлению',
    'wait',
  ],
  ['sign in: company', 'open link: shipments', 'wait', 'press: Посылки'],
  ['sign in: debtor', 'open link: shipments', 'wait'],
  ['open link: restaurant_retailers/30'],
  ['sign in: regular', 'open link: restaurants'],
  ['sign in: regular', 'open link: cart', 'wait', 'press: К оформлению', 'wait'],
  ['sign in: regular', 'open link: shipments', 'wait', 'press: Готовим заказ', 'wait'],
  ['sign in: regular', 'open link: shipments', 'wait', 'press: Доставлен', 'wait'],
  ['sign in: company', ...COMPANY, 'press: Документы и акты', 'wait'],
];

/** What customers type into fields, by a part of the field's name. */
const FITTING_TEXTS: readonly (readonly [RegExp, string])[] = [
  [/телефон/i, customers.payer.phone],
  [/улица/i, 'ямашева 46'],
  [/почта/i, 'lev@example.ru'],
  [/ИНН/, '0017702343'],
  [/КПП/, '001701001'],
  [/номер карты/i, '5100000000005536'],
  [/ММ/, '1230'],
  [/CVV/, '123'],
  [/сумма|чаевые/i, '300'],
];

/** What they also type, into any field. */
const TEXTS = [
  'молоко',
  'баумана 36',
  '9990001122',
  '123456',
  '5',
  '0',
  ' ',
  '😀',
  "<b>'&",
  'Длинный текст '.repeat(8),
];

/** How often the customer does something else than pressing. The rest of 100 are presses. */
const OTHER_STEPS: readonly (readonly [chance: number, step: string, choices?: readonly string[]])[] = [
  [5, 'scroll'],
  [7, 'back'],
  [4, 'open link', LINKS],
  [3, 'go home'],
  [2, 'restart'],
  [1, 'restart', LINKS],
  [1, 'press a push notification', LINKS],
  [1, 'open a new window', ['', ...LINKS]],
  [1, 'change customer', Object.keys(customers)],
  [2, 'leave the app', ['1', '15', '300', '1440']],
  [1, 'lose the connection'],
  [2, 'find the connection'],
  [2, 'lose a response'],
  [1, 'fail a request'],
  [2, 'slow down'],
];

/** Buttons that lead to an order, or complete something else. */
const MAIN_BUTTONS =
  /^(Перейти в корзину|К\sоформлению|Далее|Продолжить|Оплатить|Заказать|Вызвать|Доставить сюда|Готово|Добавить$|Сохранить|Отправить|Подключить|Оформить|Отменить|Повторить|Долг)/;

/** Decides what a random customer does next. The same seed leads to the same decisions on the same screens. */
export const createChooser = (seed: number) => {
  const random = createRandom(String(seed));
  const pick = <Item>(items: readonly Item[]): Item => items[Math.floor(random() * items.length)]!;
  const pressed = new Map<string, number>();
  let lastPressed = '';

  /** Finds a control, preferably one that hasn't been pressed yet, and sometimes one of the main buttons. */
  const chooseControl = (phone: Phone): string | undefined => {
    const wantsMainButton = random() < 0.2;
    const rankOf = (name: string) =>
      wantsMainButton && MAIN_BUTTONS.test(name) ? -1 : (pressed.get(name) ?? 0) + random();
    const ranks = new Map(phone.getControls().map(name => [name, rankOf(name)]));
    const names = [...ranks.keys()].sort((one, other) => ranks.get(one)! - ranks.get(other)!);
    const name = names.find(phone.isPressable);
    if (name) {
      pressed.set(name, (pressed.get(name) ?? 0) + 1);
      lastPressed = name;
    }
    return name;
  };

  const chooseText = () => {
    const fitting = FITTING_TEXTS.find(([field]) => field.test(lastPressed))?.[1];
    return fitting && random() < 0.7 ? fitting : pick(TEXTS);
  };

  const start =
    random() < 0.5
      ? [...pick(HIDDEN_PLACES)]
      : [
          ...(random() < 0.2 ? [] : [`sign in: ${pick(Object.keys(customers))}`]),
          // This screen is modal. On iPhones, the customer can't swipe away the screens above it.
          ...(random() < 0.3 ? ['open link: profile_edit'] : []),
          `open link: ${pick(LINKS)}`,
        ];

  return (phone: Phone): string => {
    const first = start.shift();
    if (first) return first;
    const {dialog, appState, browser} = phone.device;
    if (dialog) return `answer: ${pick(dialog.buttons)}`;
    if (appState === 'background' || browser.opened.length > 0)
      return pick(['return', 'return: yes', 'return: yes', 'return: no']);
    if (phone.isKeyboardOpen() && random() < 0.5)
      return random() < 0.3 ? 'press enter' : `type: ${chooseText()}`;
    let chance = random() * 100;
    for (const [part, step, choices] of OTHER_STEPS) {
      chance -= part;
      if (chance < 0) return choices ? `${step}: ${pick(choices)}` : step;
    }
    const control = chooseControl(phone);
    if (!control) return 'back';
    const gesture = random();
    return `${gesture < 0.05 ? 'press twice' : gesture < 0.1 ? 'swipe down' : 'press'}: ${control}`;
  };
};
