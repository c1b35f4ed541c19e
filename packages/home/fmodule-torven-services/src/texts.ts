import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        torvenServices: {
          title: 'Услуги рядом с вами',
          titleEmpty: 'Вокруг услуг нет',
          titleEmptyDescription: 'Попробуйте переместиться на карте',
          listEmpty: 'В этой категории ничего нет. Попробуйте выбрать другую или переместиться на карте',
          kilometers: 'км',
          meters: 'м',
          grade: 'оценок',
          grade_0: '{{count}} оценка',
          grade_1: '{{count}} оценки',
          grade_2: '{{count}} оценок',
          moreDetails: 'Подробнее',
          address: 'Адрес',
          shedule: 'График работы',
          days: {
            sun: 'Воскресенье',
            mon: 'Понедельник',
            tue: 'Вторник',
            wed: 'Среда',
            thu: 'Четверг',
            fri: 'Пятница',
            sat: 'Суббота',
          },
          today: 'Сегодня',
          todayNotWorking: 'Сегодня не работаем',
          contacts: 'Контакты',
          socials: 'Сайты и соцсети',
          moreInfo: 'Подробнее',
          failed: 'Не\u00a0получилось узнать, что рядом',
        },
      },
    },
  },
  'torvenServices',
);
