import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        goals: {
          goalsScreenHeaderTitle: 'Цели',
          description:
            'Выбирайте одну или\u00a0несколько целей, достигайте и\u00a0получайте бонусы. Чтобы\u00a0выбрать цель и забрать награду\u00a0— войдите в\u00a0{{appName}} по\u00a0Олва ID',
          rules: 'Правила акции',
          goalsListSectionTitles: {currentGoal: 'Текущая цель', completedGoals: 'Прошлые цели'},
          carousel: {toAllGoals: 'Смотреть все'},
          banner: {
            selectButton: 'Выбрать',
            completed: 'Ура! Цель выполнена',
            failed: 'Цель не выполнена',
            hide: 'Скрыть',
          },
          rewards: {
            vektoBonuses: '{{value}} бонусов Векто',
            promo: 'Промокод {{value}}',
            ofStep: 'Шаг {{step}}: {{reward}}',
          },
          accessibilityLabels: {
            banner: 'Баннер цели',
            selectButton: 'Выбрать цель',
            screenName: 'Экран целей',
            progress: 'Путь к\u00a0цели',
          },
          zeroScreen: {title: 'Целей пока нет', subtitle: 'Скоро появятся новые'},
          errorScreen: {
            title: 'Что-то пошло не так',
            subtitle: 'Попробуйте обновить страницу',
            buttonTitle: 'Обновить',
          },
          notSelected: 'Не\u00a0получилось выбрать цель. Попробуйте ещё раз',
        },
      },
    },
  },
  'goals',
);
