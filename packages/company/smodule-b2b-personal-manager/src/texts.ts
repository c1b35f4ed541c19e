import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bPersonalManager: {
          widget: {
            description:
              'Персональный менеджер\u00a0— поможет с\u00a0заказом и\u00a0ответит на\u00a0любые вопросы',
            email: 'Написать',
            phone: 'Позвонить',
          },
        },
      },
    },
  },
  'b2bPersonalManager',
);
