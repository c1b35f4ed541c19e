import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bOnboarding: {
          title: 'Закупаете для\u00a0бизнеса?',
          description:
            'Создайте аккаунт для\u00a0любого вида бизнеса за\u00a01\u00a0минуту\u00a0—\u00a0нужен только ИНН',
          forCompany: 'Да, для бизнеса',
          forMyself: 'Нет, для себя',
          accessibility: {close: 'Закрыть'},
        },
      },
    },
  },
  'b2bOnboarding',
);
