import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        comboSettings: {
          title: 'Настройка сета',
          change: 'Изменить состав',
          addMore: {button: 'Добавить ещё сет'},
          maxCombosReachedSnackbar: {
            title: 'Больше 5 сетов добавить нельзя',
            text: 'Вы добавили максимальное количество сетов',
          },
          addToCart: 'В корзину',
          comboList: ['Первый сет', 'Второй сет', 'Третий сет', 'Четвертый сет', 'Пятый сет'],
          menu: {
            title: 'Что сделать?',
            delete: 'Удалить',
            duplicate: 'Дублировать ',
            change: 'Изменить',
            random: 'Подобрать рандомно',
          },
          accessibility: {
            menu: '{{combo}}: что сделать?',
            refresh: '{{combo}}: подобрать другие блюда',
            change: '{{combo}}: изменить состав',
          },
        },
      },
    },
  },
  'comboSettings',
);
