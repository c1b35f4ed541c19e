import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        loyaltyOperations: {
          charge: 'Списание',
          accrual: 'Начисление',
          heading: 'Последние операции',
          allBtnTitle: 'Все',
          screenTitle: 'История бонусов',
          expected: 'Придут {{date}}',
          empty: 'Здесь появятся начисления и\u00a0списания',
          failed: 'Не\u00a0получилось загрузить историю',
          retry: 'Обновить',
        },
      },
    },
  },
  'loyaltyOperations',
);
