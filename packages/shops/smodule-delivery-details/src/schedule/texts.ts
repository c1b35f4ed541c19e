import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        schedule: {
          restaurantSchedule: {
            openingDates: {
              today: 'сегодня',
              tomorrow: 'завтра',
              january: '{{day}}\u00a0января',
              february: '{{day}}\u00a0февраля',
              march: '{{day}}\u00a0марта',
              april: '{{day}}\u00a0апреля',
              may: '{{day}}\u00a0мая',
              june: '{{day}}\u00a0июня',
              july: '{{day}}\u00a0июля',
              august: '{{day}}\u00a0августа',
              september: '{{day}}\u00a0сентября',
              october: '{{day}}\u00a0октября',
              november: '{{day}}\u00a0ноября',
              december: '{{day}}\u00a0декабря',
            },
            willOpenSplitted: 'Откроется {{date}} в',
            willOpenShortened: 'Откроется {{date}} в\u00a0{{time}}',
            willOpenExplicit: 'Сейчас закрыто, откроется {{date}} в\u00a0{{time}}',
            // These start with a day, which is capitalized if the label is used alone.
            nextDeliverySplitted: '{{date}} с',
            nextDeliveryWillOpened: 'доставка {{date}} с\u00a0{{time}}',
            nextDeliveryShortened: '{{date}} с\u00a0{{time}}',
            nextDeliveryExplicit: 'ближайшая доставка {{date}} с\u00a0{{time}}',
            nextDeliveryExplicitDelivery: 'ближайшая доставка: {{time}}',
            nextDeliveryExplicitDeliveryCourier: 'ближайшая доставка курьером: {{time}}',
            closingSoon: 'Закроется через\u00a0{{minutes}}\u00a0мин',
            closingSoonFull: 'Скоро закроется, успейте заказать до\u00a0{{time}}',
          },
        },
      },
    },
  },
  'schedule',
);
