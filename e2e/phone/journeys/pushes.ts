import {setTimeout as sleep} from 'node:timers/promises';
import {ANNA, signInByPhone} from '../../customer';
import {MAIN_PAGE} from '../../home';
import type {Traveller} from '../journey';
import {journey} from '../journey';

const toNotifications = {title: 'Собрали заказ', link: 'lumeco://history_notifications'};

/** Waits until the server has the phone's push token, with or without the customer's session. */
const whenTied = async ({service}: Traveller, isTied: boolean) => {
  const isLast = async () => {
    const last = (await service.requests('POST /push_tokens')).filter(({status}) => status === 204).at(-1);
    return last !== undefined && (last.headers.authorization !== undefined) === isTied;
  };
  while (!(await isLast())) await sleep(50);
};

journey(
  'a customer presses a push notification, and its page opens, even if the app was closed',
  async traveller => {
    const {start, see, tap, fill, type, service} = traveller;
    const guest = await start({push: {title: 'Ваш профиль', link: 'lumeco://profile'}});
    await tap('Войти');
    await tap('Войти по номеру телефона');
    await fill('Номер телефона', ANNA);
    await tap('Получить код');
    await see('Введите код из СМС');
    // The page needs a sign-in, so it opens after the current one.
    const toPromoCodes = {title: 'Скидка', link: 'lumeco://yours_promocodes'};
    guest.device.setAppState('background');
    guest.arrive(toPromoCodes);
    guest.pressPush(toPromoCodes);
    await sleep(500);
    await type(await service.lastSmsCode(ANNA));
    await see('Ваши промокоды');

    const phone = await start({kept: guest.device.kept, push: toNotifications});
    await see('Уведомления');
    await tap('Вернуться назад');
    await see(MAIN_PAGE);

    phone.device.setAppState('background');
    phone.arrive(toNotifications);
    phone.pressPush(toNotifications);
    await see('Уведомления');

    // The push notification opened its page only once: the next start opens the main page.
    const again = await start({kept: phone.device.kept});
    await see(MAIN_PAGE);
    if (again.sees('Уведомления')) throw new Error('The push of an earlier start was followed again');
  },
);

journey(
  'a push notification is shown while the app is open, except on the page of its order',
  async traveller => {
    const {start, see, tap, service} = traveller;
    const phone = await start({link: 'lumeco://profile'});
    await signInByPhone(traveller, ANNA);
    await whenTied(traveller, true);
    const {shown} = phone.device.kept.pushes;
    const expectShown = async (...titles: string[]) => {
      await sleep(300);
      if (shown.join() !== titles.join()) throw new Error(`The system shows: ${shown.join()}`);
    };
    phone.arrive({title: 'Скидка', link: 'lumeco://yours_promocodes'});
    await expectShown('Скидка');

    await tap('История заказов');
    await tap('Готовим заказ');
    await see('Состав заказа');
    const asked = await service.requests('GET /orders/*');
    const [order] = asked.flatMap(({path}) => /^\/orders\/(C\d+)$/.exec(path)?.[1] ?? []);
    phone.arrive({title: 'Собрали заказ', link: `lumeco://order/${order}`});
    await expectShown('Скидка');
    while ((await service.requests('GET /orders/*')).length === asked.length) await sleep(50);
  },
);

journey(
  'a customer refuses push notifications, and can allow them in the system settings',
  async traveller => {
    const {start, see, tap, answer, gone} = traveller;
    const phone = await start({link: 'lumeco://profile'});
    await signInByPhone(traveller, ANNA);
    await tap('История заказов');
    await tap('Готовим заказ');
    await tap('К настройкам');
    await answer('Запретить');
    await tap('К настройкам');
    if ((await phone.outside()) !== 'settings:notifications') throw new Error('Other settings have opened');
    phone.device.kept.pushes.permission = 'granted';
    phone.device.setAppState('active');
    await gone('К настройкам');
    await see('Состав заказа');
  },
);

journey(
  'after a sign-out the phone shows and gets no push notifications of the customer',
  async traveller => {
    const {start, tap, answer, see, service} = traveller;
    const phone = await start({link: 'lumeco://profile'});
    await signInByPhone(traveller, ANNA);
    await whenTied(traveller, true);
    phone.device.setAppState('background');
    phone.arrive(toNotifications);
    phone.device.setAppState('active');
    await tap('Выйти');
    await answer('Выйти');
    await see('Войти');
    await whenTied(traveller, false);
    // The phone also gets a new anonymous ID, so that the server can't connect it with Anna.
    const names = async () =>
      (await service.requests('POST /push_tokens')).map(
        ({body}) => (body as {readonly anonymous_id: string}).anonymous_id,
      );
    while (new Set(await names()).size < 2) await sleep(50);
    if (phone.device.kept.pushes.shown.length > 0) throw new Error('The phone still shows what was for Anna');
  },
);

journey('the app works on a phone without push services', async traveller => {
  const {start, see, tap} = traveller;
  const {device} = await start({link: 'lumeco://profile'});
  device.kept.pushes.token = undefined;
  await start({kept: device.kept, link: 'lumeco://profile'});
  await signInByPhone(traveller, ANNA);
  await tap('История заказов');
  await see('Готовим заказ');
});

journey('a customer who leaves the notification settings is asked to save the changes', async traveller => {
  const {os, start, tap, see, gone, answer, getPhone} = traveller;
  await start({link: 'lumeco://profile'});
  await signInByPhone(traveller);
  await tap('Раздел Настройка уведомлений');
  await tap('Письма на почту');
  await see('Сохранить');
  if (os === 'android') getPhone().pressBack();
  else await tap('Закрыть экран настройки уведомлений');
  await answer('Сохранить');
  await gone('Как вам писать');
});

journey(
  'a customer presses a push notification, and is asked about unsaved changes first',
  async traveller => {
    const {start, tap, see, gone, fill, answer} = traveller;
    const phone = await start({link: 'lumeco://profile'});
    await signInByPhone(traveller, ANNA);
    const press = (link: string) => {
      const push = {title: 'Скидка', link};
      phone.device.setAppState('background');
      phone.arrive(push);
      phone.pressPush(push);
    };
    phone.follow('lumeco://retailer/1/product/10111029');
    await see(/Кефир/);
    phone.follow('lumeco://profile_edit');
    await fill('Имя', 'Аня');
    for (const [link, page] of [
      ['lumeco://retailer/3', 'Найти в Капуста и Ко'],
      ['lumeco://retailer/3/product/30110002', 'Томаты на\u00a0ветке'],
    ] as const) {
      press(link);
      await answer('Остаться');
      await sleep(500);
      if (phone.sees(page)) throw new Error(`${link} has opened`);
    }
    press('lumeco://yours_promocodes');
    await answer('Уйти');
    await see('Ваши промокоды');

    phone.follow('lumeco://shipments');
    await tap('Готовим заказ');
    await tap('Изменить комментарий курьеру');
    await fill('Комментарий', 'Звонок не работает');
    press('lumeco://retailer/3');
    await answer('Сохранить');
    await gone('Комментарий');
    await see('Найти в Капуста и Ко');
  },
);
