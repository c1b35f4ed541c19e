import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        mainJobs: {
          jobCards: {
            showAllJob: 'Все',
            showAllNJob: 'Ещё {{totalJobs}}',
            accessibilityHint: 'Открывает список магазинов категории {{jobTitle}}',
            showAllJobAccessibilityHint: 'Открывает список всех категорий магазинов',
            accessibilityLabel: 'Категория {{jobTitle}}',
            accessibilityLabelAllJob: 'Все категории ',
            accessibilityLabelAllNJob: 'Все {{totalJobs}} категории ',
            accessibilityLabelMoreNJob: 'Ещё {{count}} категорий',
            accessibilityLabelMoreNJob_0: 'Ещё {{count}} категория',
            accessibilityLabelMoreNJob_1: 'Ещё {{count}} категории',
            accessibilityLabelMoreNJob_2: 'Ещё {{count}} категорий',
            defaultMoreBtnText: 'И всё что надо',
          },
          jobsModal: {
            title: 'Все категории',
            moreTitle: 'Ещё категории',
            moreTitleRedesign: 'Больше товаров',
            screenName: 'Экран ещё категории',
            closeBtn: 'Закрыть экран категорий',
          },
          services: {title: 'Услуги рядом с\u00a0вами —\nвыбирайте полезное'},
          onBoarding: {
            title: 'У нас новый раздел',
            description:
              'Тут можно найти букет, смартфон,\nпомаду, батарейки и ещё много чего.\nЛучше сами посмотрите!',
            button: 'Понятно',
          },
        },
      },
    },
  },
  'mainJobs',
);
