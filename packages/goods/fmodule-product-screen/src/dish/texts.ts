import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        rteProduct: {
          nutrition: {fatName: 'жиры', proteinName: 'белки', carbohydrateName: 'углеводы'},
          options: {
            one: 'Выберите один вариант',
            optional: 'Можно выбрать один вариант',
            any: 'Можно несколько',
            most_0: 'Можно до\u00a0{{count}} варианта',
            most_1: 'Можно до\u00a0{{count}} вариантов',
            most_2: 'Можно до\u00a0{{count}} вариантов',
            least_0: 'Выберите хотя бы\u00a0{{count}} вариант',
            least_1: 'Выберите хотя бы\u00a0{{count}} варианта',
            least_2: 'Выберите хотя бы\u00a0{{count}} вариантов',
            surcharge: '+{{price, priceFormat}}\u00a0₽',
          },
          labels: {price: '{{roubles}}{{pennies}}\u00a0₽'},
          accessibility: {
            energyValueLabel: 'Калорийность: {{value}}\u00a0ккал',
            nutritionLabel: '{{name}}: {{value}}',
            close: 'Закрыть',
            share: 'Поделиться',
          },
        },
      },
    },
  },
  'rteProduct',
);
