import {setTimeout as sleep} from 'node:timers/promises';
import {customers} from '../../service/world/customers';
import {sendBankForm} from '../bank-link';
import type {ServiceControl} from '../control';
import {signInByPhone} from '../customer';
import type {Phone} from '../phone/start';
import {skipTime} from '../simulated-world';

/** The phone of a random customer, and what is around it. */
export interface Surroundings {
  getPhone: () => Phone;
  /** Closes the app, and opens it again, with a link if one is given. */
  restart: (link?: string) => Promise<void>;
  service: ServiceControl;
}

type Step = (surroundings: Surroundings, argument: string) => Promise<unknown> | unknown;

const LOADER = 'загрузка';
/** Buttons of dialogs. */
const LEAVE = /^(Вернуться$|Уйти|Выйти|Не сохранять|Отмена|Закрыть)/;
/** Buttons that close a screen or a sheet. The first ones are the best. */
const CLOSE = [
  /^Закрыть/,
  /^(Вернуться|Назад|Отмена|Не сейчас|Пропустить|Понятно|Всё супер|Готово|Оставить прежний|Нет$)/,
];
/**
 * The way to the profile, or to the company's one: a tab, or a button of the main screen. Screens with it aren't left by
 * "back".
 */
const PROFILE = /^(Профиль|Профиль компании|Компания)$/;
/** The buttons of the question for the first address. The app begins with it, and it can only be answered. */
const FIRST_ADDRESS = /^(Найти меня|Ввести адрес)$/;
/** Each takes about a second. */
const MAX_TRIES = 60;

const waitForLoaders = async (surroundings: Surroundings) => {
  const phone = surroundings.getPhone();
  for (let seconds = 0; phone.isPressable(LOADER) || phone.getControls().length === 0; seconds += 1) {
    // The app may wait for a web page that has only just opened.
    if (phone.device.browser.opened.length > 0) await steps.return!(surroundings, '');
    if (seconds === 90) throw new Error(`The app loads forever: ${phone.getTexts().join(' | ')}`);
    await sleep(1000);
  }
};

/** Does something with a control, unless it is missing or disappears meanwhile. */
const reach = async (phone: Phone, name: string, act: (phone: Phone) => Promise<void>) => {
  if (phone.isPressable(name)) await act(phone).catch(() => {});
};

/** Goes back once. Returns whether there was something to leave. */
const goBack = async (phone: Phone): Promise<boolean> => {
  const {device} = phone;
  if (device.dialog) {
    const {buttons, press} = device.dialog;
    press(buttons.find(button => LEAVE.test(button)) ?? buttons[0]!);
  } else if (device.isAndroid) {
    phone.pressBack();
  } else if (!(await phone.swipeBack())) {
    const buttons = CLOSE.flatMap(words => phone.getControls().filter(name => words.test(name)));
    const button = buttons.find(phone.isPressable) ?? buttons.at(-1);
    // On a long screen, the customer scrolls to the button first.
    const isPressed =
      button !== undefined &&
      (await phone.tap(button).then(
        () => true,
        () => false,
      ));
    if (!isPressed) return false;
  }
  await sleep(1000);
  return device.appState === 'active';
};

/** Swipes a sheet or card down that has no button to close it. */
const swipeAway = async ({getTexts, isPressable, drag, pullDown}: Phone) => {
  const text = getTexts().find(isPressable);
  if (text === undefined) return;
  await drag(text, [0, 0.8]).catch(() => pullDown(text, 500).catch(() => {}));
};

const toLink = (path: string) => path && `lumeco://${path}`;

/** Opens the cart of the store that the random customer starts with, and returns its amounts. */
const readCart = async (phone: Phone): Promise<string> => {
  for (const path of ['retailer/3', 'cart']) {
    phone.openLink(`lumeco://${path}`);
    await sleep(8000);
  }
  return phone
    .getControls()
    .filter(name => /^Корзина из|, в корзине /.test(name))
    .join('\n');
};

/** Everything that a random customer does. A step is written as "press: Каталог" or "back". */
export const steps: Readonly<Record<string, Step>> = {
  'sign in': ({getPhone, service}, who) => {
    const phone = getPhone();
    phone.openLink('lumeco://profile');
    return signInByPhone(
      {...phone, service, reopen: async () => {}},
      customers[who as keyof typeof customers].phone,
    );
  },
  /** Signs out, and in as another customer. */
  'change customer': async (surroundings, who) => {
    await steps['go home']!(surroundings, '');
    const phone = surroundings.getPhone();
    phone.openLink('lumeco://profile');
    await sleep(3000);
    if (!phone.isVisible('Войти')) {
      await phone.tap('Выйти');
      await phone.answerDialog('Выйти');
    }
    await steps['sign in']!(surroundings, who);
  },
  wait: () => sleep(3000),
  press: ({getPhone}, name) => reach(getPhone(), name, phone => phone.tap(name)),
  'press twice': ({getPhone}, name) => reach(getPhone(), name, phone => phone.doubleTap(name, /./)),
  type: async ({getPhone}, text) => {
    if (!getPhone().isKeyboardOpen()) return;
    await getPhone()
      .type(text)
      .catch((error: Error) => {
        // The field may disappear meanwhile.
        if (!error.message.startsWith('No text field')) throw error;
      });
  },
  'press enter': ({getPhone}) => getPhone().isKeyboardOpen() && getPhone().pressEnter(),
  scroll: ({getPhone}) => getPhone().scrollDown(),
  'swipe down': ({getPhone}, name) => reach(getPhone(), name, phone => phone.drag(name, [0, 0.8])),
  answer: ({getPhone}, button) =>
    getPhone().device.dialog?.buttons.includes(button) && getPhone().answerDialog(button),
  back: ({getPhone}) => goBack(getPhone()),
  'open link': ({getPhone}, path) => getPhone().openLink(`lumeco://${path}`),
  restart: ({restart}, path) => restart(toLink(path)),
  'leave the app': async ({getPhone}, minutes) => {
    getPhone().device.setAppState('background');
    await sleep(1000);
    skipTime(Number(minutes) * 60_000);
    getPhone().device.setAppState('active');
  },
  'press a push notification': ({getPhone}, path) =>
    getPhone().pressPush({title: 'Скидка', link: `lumeco://${path}`}),
  /** Android may close the window of an app in the background, while the app's code keeps running. */
  'open a new window': async ({getPhone}, path) => {
    const {device, closeWindow, openWindow} = getPhone();
    if (!device.isAndroid) return;
    device.setAppState('background');
    closeWindow();
    await sleep(500);
    openWindow(toLink(path));
  },
  /** Returns from another app or a web page. On a page of the bank, the customer may decide first. */
  return: async ({getPhone, service}, decision) => {
    const {device, openLink} = getPhone();
    const {browser} = device;
    const page = browser.opened.splice(0).at(-1);
    const link =
      decision && page?.startsWith(service.address) && (await sendBankForm(page, {decision}).catch(() => ''));
    browser.close?.();
    browser.endSignIn?.(link || undefined);
    if (link) openLink(link);
    else device.setAppState('active');
  },
  'lose the connection': ({getPhone}) => getPhone().setOnline(false),
  'find the connection': ({getPhone}) => getPhone().setOnline(true),
  'lose a response': ({service}) => service.loseResponse('*', {times: 1}),
  'fail a request': ({service}) => service.fail('*', 500, undefined, {times: 1}),
  'slow down': ({service}) => service.delayResponse('*', 3000, {times: 5}),
  /** After a restart, the cart must be the same. */
  'check the cart': async ({getPhone, restart}) => {
    const before = await readCart(getPhone());
    await restart();
    const after = await readCart(getPhone());
    if (before !== after) throw new Error(`The restart has changed the cart from:\n${before}\nto:\n${after}`);
  },
  /** Leaves all screens. From everywhere, this must be possible. */
  'go home': async surroundings => {
    const {getPhone, service} = surroundings;
    const phone = getPhone();
    // A web page may be open above the app.
    await steps.return!(surroundings, '');
    await service.clearFaults();
    phone.setOnline(true);
    for (let tries = 0; tries < MAX_TRIES; tries += 1) {
      await waitForLoaders(surroundings);
      if (await goBack(phone)) continue;
      if (phone.device.isAndroid) return phone.device.setAppState('active');
      if (phone.isVisible(PROFILE) || phone.isVisible(FIRST_ADDRESS)) return;
      await swipeAway(phone);
      await sleep(1000);
    }
    throw new Error(`The customer can't leave: ${phone.getTexts().join(' | ')}`);
  },
};
