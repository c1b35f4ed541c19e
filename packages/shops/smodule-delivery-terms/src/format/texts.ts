import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        dcsStorage: {
          slotFormats: {
            // The same spelling as in the server's texts: "c" in `pickupFrom` and "C" in `staticPickup` are
            // Latin letters.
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
