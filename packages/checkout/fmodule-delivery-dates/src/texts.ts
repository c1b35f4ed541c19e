import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        deliveryDates: {
          day: {today: 'Сегодня', tomorrow: 'Завтра'},
          /** Starting with Sunday, and with January. */
          weekdays: 'Вс Пн Вт Ср Чт Пт Сб',
          months: 'янв фев мар апр мая июн июл авг сен окт ноя дек',
          forecast: '{{from}}–{{to}}\u00a0мин',
          free: 'бесплатно',
          error: {
            action: 'Обновить',
            delivery: 'Не\u00a0получилось узнать время доставки',
            pickup: 'Не\u00a0получилось узнать время самовывоза',
            deliveryFinal: 'Время доставки сейчас не\u00a0узнать. Попробуйте оформить заказ позже',
            pickupFinal: 'Время самовывоза сейчас не\u00a0узнать. Попробуйте оформить заказ позже',
          },
          notSaved: 'Не\u00a0получилось выбрать это время. Попробуйте ещё раз',
          gone: 'Время {{time}} больше недоступно. Выбрали ближайшее: {{day}}, {{next}}',
          accessibility: {
            deliveryClosest: 'Ближайшее время: {{time}}. Стоимость {{cost}}',
            deliveryChoose: 'Выбрать другое время',
            slot: '{{day}}, {{time}}, {{cost}}',
            days: 'День',
            hours: 'Время',
          },
          optionsCarousel: {
            onDemandDescription: 'Выбрано: {{day}}, {{forecast}} ·\u00a0{{price}}',
            plannedDescription: 'Выбрано: {{day}}, {{hour1}}–{{hour2}} ·\u00a0{{price}}',
            other: 'Выбрать другое время',
          },
          card: {
            defaultTitleFirstRow: 'Другое',
            defaultTitleSecondRow: 'время',
            defaultMinPrice: 'выбрать',
            surge: 'Высокий спрос',
          },
          shippingRate: {
            blockTitle: 'Время доставки',
            headerTitle: 'Когда привезти',
            pickupTimeTitle: 'Время самовывоза',
            anotherDays: 'Другое время',
            noShippingRatesTonight: 'Сегодня уже не\u00a0успеем',
            noShippingRatesForDay: 'На\u00a0этот день время закончилось',
            noPickupTime: 'Забрать заказ здесь сейчас нельзя',
            noDeliveryIntervals: 'Свободного времени для доставки не\u00a0осталось',
          },
        },
      },
    },
  },
  'deliveryDates',
);

export const {t: badgeTexts} = generateTranslation(
  {ru: {translation: {ShippingRateBadge: {title: 'Ближайшее'}}}},
  'ShippingRateBadge',
);
