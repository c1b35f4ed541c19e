import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        chosenStore: {
          deliveryInfo: '{{name}}: {{info}}',
          notSelected: 'Не\u00a0получилось открыть магазин. Попробуйте ещё раз',
          notServed: 'Этот магазин не\u00a0доставляет на\u00a0ваш адрес',
        },
      },
    },
  },
  'chosenStore',
);

export const {t: linkText} = generateTranslation(
  {ru: {translation: {deepLinks: {retailerChanged: 'Вы\u00a0перешли в\u00a0другой магазин: {{retailer}}'}}}},
  'deepLinks',
);
