import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        dcsStorage: {
          slotFormats: {
            // The service's own spelling: here the letter c is a Latin one, there the capital.
            pickupFrom: 'Самовывоз c\u00a0{{time}}',
            pickupWindowTwoLines: 'Самовывоз\n{{startsAt}}-{{endsAt}}',
            staticPickup: 'Cамовывоз',
            staticTomorrow: 'Завтра',
            staticTomorrowPlusOne: 'Послезавтра',
            minutes: '{{min}}–{{max}}\u00a0мин',
          },
          deliveryUnavailableTwoLines: 'Доставка\nнедоступна',
          overweight: {unit: '{{weight}}\u00a0кг'},
        },
      },
    },
  },
  'dcsStorage',
);
