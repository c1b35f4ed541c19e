import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        liveActivities: {
          title: 'Ваш\u00a0заказ',
          delivered: 'Заказ доставлен',
          time: 'Сегодня, {{time}}',
        },
      },
    },
  },
  'liveActivities',
);
