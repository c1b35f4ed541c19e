import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        crowns: {
          title: 'Награды за месяц',
          empty: 'У вас нет истории наград',
          emptyHint: 'Закажите в\u00a0этом месяце, и\u00a0здесь появится первая корона',
          goShopping: 'За покупками',
          failed: 'Не получилось загрузить награды',
          retry: 'Обновить',
          goals: 'Цели месяца',
          onboarding: 'Листайте вправо: там\u00a0— прогресс целей этого месяца',
          onboardingButton: 'Понятно',
          accessibility: {
            banner:
              'Секция выполнения заданий на месяц. {{title}}. {{subtitle}}. Прогресс выполнения цели по заказам {{orders}}. Прогресс выполнения цели по тратам {{expenses}}',
            bannerShort: 'Секция с наградами за месяц',
            screenName: 'Экран наград за месяц',
            backBtn: 'Вернуться на предыдущий экран',
            progressInfo:
              '{{title}}. Прогресс выполнения цели по заказам {{orders}}. Прогресс выполнения цели по тратам {{expenses}}',
            reward: 'Награда {{number}}: {{text}}',
            modal:
              'Вы можете пролистнуть экран вправо, чтобы узнать прогресс выполнения целей в текущем месяце',
            modalHint: 'Активируйте чтобы закрыть обучающий экран',
            modalScreenName: 'Обучающий экран',
          },
        },
      },
    },
  },
  'crowns',
);
