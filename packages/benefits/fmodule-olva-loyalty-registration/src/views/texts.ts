import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        loyalty: {
          goalsDeeplink: 'Чтобы выбрать цель на месяц, войдите в бонусную программу',
          olvaId: 'Бонусы копятся с\u00a0Olva\u00a0ID',
          attach: 'Привязать Olva\u00a0ID',
        },
      },
    },
  },
  'loyalty',
);
