import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        restaurantsSelection: {
          title: 'Подборка ресторанов',
          gone: {
            title: 'Этой подборки больше нет',
            description: 'Но рестораны на\u00a0месте',
            buttonText: 'Все рестораны',
          },
          notFound: {
            title: 'Сюда они не\u00a0доставляют',
            description: 'Зато доставляют другие рестораны',
            buttonText: 'Выбрать другой',
          },
          ads: {title: 'Реклама', label: 'Реклама: {{advertiserName}}, erid {{erid}}'},
          accessibility: {back: 'Назад'},
        },
      },
    },
  },
  'restaurantsSelection',
);
