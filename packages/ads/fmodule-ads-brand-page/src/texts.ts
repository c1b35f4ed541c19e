import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        adsBrandPage: {
          notAuthorized:
            'Увидеть эту страницу может только авторизованный пользователь. Войдите в\u00a0профиль',
          statisticsTitle: 'Ваша статистика',
          tasksTitle: 'Задания',
          tasksSubtitle: 'Выполняйте и\u00a0получайте награды',
          agreementLink: 'Правила акции',
          date: 'До\u00a0{{date}}',
          score: '{{currentScore}} из\u00a0{{targetScore}}',
          reload: 'Обновить',
          completed: 'Выполнено',
          failed: 'Не\u00a0выполнено',
          promocodeButton: 'Скопировать промокод',
          emptyTitle: 'Что-то не\u00a0так с\u00a0интернетом',
          emptyDescription: 'Попробуйте проверить подключение и\u00a0обновить страницу',
          over: {
            title: 'Акция закончилась',
            description: 'Новые ждут на\u00a0главной',
            button: 'На\u00a0главную',
          },
          accessibility: {close: 'Закрыть страницу'},
        },
      },
    },
  },
  'adsBrandPage',
);
