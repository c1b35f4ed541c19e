import type {Routes} from '../context';
import {notFound} from '../errors';
import {makePage} from '../web-page';
import {findRetailer} from '../world/retailers';
import {findStore} from '../world/stores';

/** The texts of the website pages that the app links to. */
const pages: Readonly<Record<string, readonly [title: string, text: string]>> = {
  account: ['Единый личный кабинет', 'Здесь меняют имя, телефон и\u00a0почту сразу для всех сервисов.'],
  'account/addresses': [
    'Один адрес на все сервисы',
    'Сохраните адрес один раз, и\u00a0он появится везде, где вы\u00a0вошли с\u00a0Olva\u00a0ID. Отвязали\u00a0— он останется только там, где вы его добавили.',
  ],
  bonuses: [
    'Как работают бонусы',
    'За каждый заказ возвращаем до\u00a05% бонусами: они приходят через сутки после доставки. Один бонус\u00a0— один рубль, и\u00a0платить ими можно за\u00a0доставку и\u00a0часть покупок.',
  ],
  'invite/business': ['Приведите свой ресторан', 'Оставьте заявку, и мы расскажем, как подключиться.'],
  'invite/restaurants': ['Посоветуйте ресторан', 'Назовите место, которого вам не хватает в Торвене.'],
  'jobs/courier': ['Стать курьером', 'Выбирайте район и время, а заказы найдутся рядом.'],
  'landings/bnpl': [
    'Оплата частями',
    'Четверть суммы сегодня, остальное тремя платежами раз в\u00a0две недели.',
  ],
  'legal/bonuses': [
    'Условия бонусной программы',
    'Копить может каждый, у\u00a0кого есть Olva\u00a0ID. Бонусы живут год, обменять их на\u00a0деньги нельзя.',
  ],
  'legal/goals': [
    'Правила целей',
    'Выберите цель и\u00a0делайте заказы: считаем те, что привезли до\u00a0её\u00a0конца. Награда приходит через сутки после последнего заказа.',
  ],
  'legal/letters': [
    'Согласие на рассылку',
    'Пишем о\u00a0скидках и\u00a0новинках не\u00a0чаще раза в\u00a0неделю. Отписаться можно в\u00a0любом письме.',
  ],
  'legal/offer': [
    'Оферта',
    'Пока заказ не собирают, отмена ничего не стоит. Дальше мы удерживаем только сервисный сбор, остальное возвращаем.',
  ],
  'legal/pharmacy-reserve': ['Бронь в аптеке', 'Аптека держит бронь до конца следующего дня.'],
  'legal/privacy': ['Условия обработки данных', 'Имя, номер телефона и адреса нужны, чтобы привезти заказ.'],
  'legal/reviews': ['Правила отзывов', 'Пишите о своём опыте и уважайте друг друга.'],
  'legal/shop-cards': [
    'Карты магазинов',
    'Магазин видит номер карты и\u00a0заказы в\u00a0нём, чтобы начислить баллы.',
  ],
  prime: ['Подписка', 'Вдвое больше бонусов за каждый заказ.'],
  raffle: [
    'Розыгрыш',
    'Каждый заказ — один билет. За\u00a0каждый хит в\u00a0нём\u00a0— ещё по\u00a0билету. Победителей назовём в\u00a0последний день месяца.',
  ],
  'support/telegram': ['Служба заботы', 'Мы на связи с восьми утра до полуночи.'],
  'support/whatsapp': ['Служба заботы', 'Мы на связи с восьми утра до полуночи.'],
};

/** The sections of "Доставка и оплата". Links name the section to scroll to. */
const delivery: readonly (readonly [id: string, title: string, text: string])[] = [
  [
    'time',
    'Когда привезут',
    'Курьер выезжает сразу, как заказ собран. Можно выбрать и\u00a0удобный час, в\u00a0том числе завтра.',
  ],
  [
    'price',
    'Сколько стоит',
    'Чем больше заказ в\u00a0одном магазине, тем дешевле доставка. Вечером, когда заказов много, она бывает дороже.',
  ],
  [
    'weight',
    'Если заказ тяжёлый',
    'Курьер унесёт от 10 до 50\u00a0кг, это зависит от магазина. За тяжёлый заказ он берёт доплату.',
  ],
  [
    'couriers',
    'Кто привезёт',
    'Обычно наш курьер. Если наши заняты, заказ привозит курьер магазина: сроки и\u00a0цена те же, что вы видели в\u00a0корзине.',
  ],
  [
    'payment',
    'Как платить',
    'Картой или в\u00a0приложении банка. Заказ от 1000\u00a0₽ можно <a href="landings/bnpl">оплатить частями</a>.',
  ],
];

const deliveryBody = `<h1>Доставка и оплата</h1>
${delivery.map(([id, title, text]) => `<section id="${id}" style="padding-top: 20px"><h2>${title}</h2><p>${text}</p></section>`).join('\n')}
<script>document.getElementById(new URLSearchParams(location.search).get('anchor'))?.scrollIntoView()</script>`;

/** Routes for the pages of the public website. */
export const routes: Routes = app => {
  const footer = 'Это страница местного сервиса. Настоящего сайта за ней нет';

  app.get('/site/delivery', async (_, reply) =>
    reply
      .type('text/html; charset=utf-8')
      .send(makePage({name: 'Торвен', title: 'Доставка и оплата', body: deliveryBody, footer})),
  );

  app.get<{Params: {storeId: string}}>('/site/pickup/:storeId', async (request, reply) => {
    const store = findStore(Number(request.params.storeId));
    if (!store) throw notFound('Такой страницы нет');
    const title = store.isPickupPoint ? 'Пункт выдачи' : findRetailer(store.retailerId)!.name;
    const pickupHint = store.isPickupPoint
      ? 'Вход с\u00a0улицы, под зелёной вывеской. Заказ ждёт на\u00a0стеллаже: назовите его номер.'
      : 'Стойка выдачи справа от\u00a0входа, у\u00a0касс. Назовите номер заказа.';
    return reply.type('text/html; charset=utf-8').send(
      makePage({
        name: 'Торвен',
        title,
        body: `<h1>${title}</h1><p>${store.address}</p><p>${pickupHint}</p>`,
        footer,
      }),
    );
  });

  app.get(`/site/*`, async (request, reply) => {
    const page = pages[(request.params as {'*': string})['*']];
    if (!page) throw notFound('Такой страницы нет');
    const [title, text] = page;
    return reply.type('text/html; charset=utf-8').send(
      makePage({
        name: 'Торвен',
        title,
        body: `<h1>${title}</h1><p>${text}</p>`,
        footer,
      }),
    );
  });
};
