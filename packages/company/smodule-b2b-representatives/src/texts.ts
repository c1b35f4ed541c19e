import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bRepresentatives: {
          accessible: {representativesList: 'Список представителей'},
          error: 'Что-то пошло не\u00a0так. Попробуйте ещё\u00a0раз',
          searchPlaceholder: 'Найти представителя',
          searchRepresentativeError: 'Представитель не\u00a0найден',
          emptyRepresentativeError: 'Список пуст',
        },
      },
    },
  },
  'b2bRepresentatives',
);
