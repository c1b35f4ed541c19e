import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        mainShelves: {
          all: 'Все',
          allOf: 'Показать все: {{title}}',
          withBonuses: 'до {{percent}} бонусами',
          accessibility: {collection: 'Подборка: {{name}}'},
        },
      },
    },
  },
  'mainShelves',
);
