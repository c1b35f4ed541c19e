import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        notifications: {
          onboarding: {
            title: 'Будьте в курсе событий',
            description:
              'Промокоды, акции, статусы заказов и\u00a0другая полезная информация\u00a0— в\u00a0разделе «Уведомления»',
          },
          accessibility: {
            ringButton: 'Перейти в раздел Уведомления',
            ringButtonWithUnread: 'Перейти в раздел Уведомления. Есть непрочитанные',
          },
        },
      },
    },
  },
  'notifications',
);
