import type {Routes} from '../context';
import {notFound} from '../errors';
import {makePage} from '../web-page';

/** What stands on the pages to which the app's links lead. */
const pages: Readonly<Record<string, readonly [title: string, text: string]>> = {
  delivery: [
    'Доставка и оплата',
    'Курьер привезёт заказ к выбранному времени. Платить можно картой и бонусами.',
  ],
  'invite/business': ['Приведите свой ресторан', 'Оставьте заявку, и мы расскажем, как подключиться.'],
  'invite/restaurants': ['Посоветуйте ресторан', 'Назовите место, которого вам не хватает в Торвене.'],
  'jobs/courier': ['Стать курьером', 'Выбирайте район и время, а заказы найдутся рядом.'],
  'legal/pharmacy-reserve': ['Бронь в аптеке', 'Аптека держит бронь до конца следующего дня.'],
  'legal/privacy': ['Условия обработки данных', 'Имя, номер телефона и адреса нужны, чтобы привезти заказ.'],
  'legal/reviews': ['Правила отзывов', 'Пишите о своём опыте и уважайте друг друга.'],
  prime: ['Подписка', 'Бесплатная доставка и больше бонусов.'],
  raffle: ['Розыгрыш', 'Каждый заказ — один билет.'],
  'support/telegram': ['Служба заботы', 'Мы на связи с восьми утра до полуночи.'],
  'support/whatsapp': ['Служба заботы', 'Мы на связи с восьми утра до полуночи.'],
};

/** The public site. */
export const routes: Routes = app => {
  app.get(`/site/*`, async (request, reply) => {
    const page = pages[(request.params as {'*': string})['*']];
    if (!page) throw notFound('Такой страницы нет');
    const [title, text] = page;
    return reply.type('text/html; charset=utf-8').send(
      makePage({
        name: 'Торвен',
        title,
        body: `<h1>${title}</h1><p>${text}</p>`,
        footer: 'Это страница местного сервиса. Настоящего сайта за ней нет',
      }),
    );
  });
};
