import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        promotions: {
          screen: {title: 'Акции'},
          carousel: {button: 'Смотреть все'},
          job: {title: 'Акции'},
          date: {
            left: 'Ещё {{days}} дня 🔥',
            lastDay: 'Последний день 🔥',
            onlyToday: 'Только сегодня 🔥',
            only: 'Только {{date}}',
            starting: 'Начнётся {{date}}',
            until: 'До {{date}}',
          },
          advertisement: 'Реклама',
          adult: '18+',
          failed: 'Акции не\u00a0загрузились',
          retry: 'Обновить',
          empty: {title: 'Сейчас акций нет', text: 'Новые появятся здесь', button: 'За\u00a0покупками'},
          accessibility: {advertiser: 'О\u00a0рекламодателе'},
        },
      },
    },
  },
  'promotions',
);
