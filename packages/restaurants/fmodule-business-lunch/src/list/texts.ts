import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        comboList: {
          title: 'Сеты',
          emptyState: {
            title: 'Ничего не\u00a0нашлось',
            subtitle: 'Попробуйте изменить или\u00a0сбросить фильтры',
            button: 'Сбросить фильтры',
          },
          change: 'Изменить',
          filtersScreen: {
            title: 'Фильтр сета',
            buttons: {confirm: 'Применить', reset: 'Сбросить'},
            filter: {amountOfCombo: 'Количество сетов', priceLimitTitle: 'Цена за заказ'},
          },
          fastFilters: {
            amountOfCombo: {
              title_0: '{{count}} сет',
              title_1: '{{count}} сета',
              title_2: '{{count}} сетов',
            },
          },
          amountOfComboSheet: {title: 'Выбрать количество', apply: 'Применить', reset: 'Сбросить'},
          noLunches: {
            title: 'Сетов пока нет',
            subtitle: 'Сюда сейчас не\u00a0привозят обеды. Загляните позже или\u00a0поменяйте адрес',
          },
          notRenewed: 'Не\u00a0получилось обновить список',
          notChanged: 'Не\u00a0получилось подобрать другой сет',
          moreFailed: 'Остальные сеты не\u00a0загрузились',
          combos_0: '{{count}} сет, {{name}}',
          combos_1: '{{count}} сета, {{name}}',
          combos_2: '{{count}} сетов, {{name}}',
          each: '{{price, priceFormat}}\u00a0₽ за\u00a0сет',
          upTo: 'до {{price}}',
          anyPrice: 'любая',
          accessibility: {
            filters: 'Все фильтры',
            filtersChosen: 'Все фильтры, выбрано: {{amount}}',
            another: 'Подобрать другой сет: {{name}}',
            change: 'Изменить сет: {{name}}',
            less: 'Меньше сетов',
            more: 'Больше сетов',
            reset: 'Убрать фильтр: {{name}}',
          },
        },
      },
    },
  },
  'comboList',
);
