import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        orderScreen: {
          title: 'Заказ',
          titleWithNumber: 'Заказ {{number}}',
          state: {
            pending: 'Оформляем заказ',
            ready: 'Приняли заказ',
            collecting: 'Собираем заказ',
            ready_to_ship: 'Заказ собран',
            shipping: 'Заказ в\u00a0пути',
            shipped: 'Заказ доставлен',
            canceled: 'Заказ отменён',
          },
          people: {
            courier: 'Курьер',
            brings: 'Везёт заказ',
            shopper: 'Сборка заказа',
            collects: 'Собирает заказ',
          },
          card: 'Карта ••\u00a0{{lastDigits}}',
          call: 'Позвонить курьеру',
          numberCopied: 'Номер заказа скопирован',
          where: 'Куда',
          wherePickup: 'Где забрать',
          door: {
            apartment: 'кв.\u00a0{{value}}',
            entrance: 'подъезд\u00a0{{value}}',
            floor: 'этаж\u00a0{{value}}',
            doorPhone: 'домофон\u00a0{{value}}',
          },
          phone: 'Телефон для связи',
          number: 'Номер заказа',
          comment: 'Комментарий сборщику',
          goods: {
            title: 'Состав заказа',
            positions_0: '{{count}}\u00a0позиция',
            positions_1: '{{count}}\u00a0позиции',
            positions_2: '{{count}}\u00a0позиций',
          },
          deliveryDate: {today: 'Сегодня, {{time}}', tomorrow: 'Завтра, {{time}}'},
          receipts: 'Чеки',
          rest: {title: 'Вторая часть заказа'},
          stale: 'Не\u00a0получилось обновить. Показываем, как было в\u00a0{{time}}',
          failed: 'Не получилось загрузить заказ',
          accessibility: {
            copyShipmentNumber: 'Скопировать номер заказа {{number}}',
            shop: 'Магазин {{name}}',
          },
        },
      },
    },
  },
  'orderScreen',
);
