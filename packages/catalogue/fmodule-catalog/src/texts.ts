import {addResource, generateTranslation} from '@lmco/core-translation';

// The keys of these texts are shared by the whole app.
addResource({
  ru: {
    translation: {
      catalog: {
        zeroScreen: {
          title: 'Здесь будет каталог',
          pleaseSelectStore:
            'Выберите магазин\u00a0— и\u00a0покажем все его товары, от\u00a0молока до\u00a0корма для кота',
        },
      },
      buttons: {chooseStore: 'Выбрать магазин'},
    },
  },
});

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        catalogModule: {
          accessibility: {
            taxonScreenName: 'Экран категории товаров {{name}}',
            backButtonLabel: 'Вернуться на предыдущий экран',
            searchButtonLabel: 'Поиск товаров в магазине {{name}}',
            searchAllButtonLabel: 'Поиск товаров во всех магазинах',
            clearSearch: 'Очистить поиск',
            catalogItemLabel: 'Категория товаров {{name}}',
            catalogScreenName: 'Экран с каталогом магазина {{name}}',
            marketingCategoryItemLabel: 'Промо-категория {{name}}',
          },
          buttons: {expand: 'Показать полностью', collapse: 'Свернуть'},
          snackbar: {
            alcoNotification:
              'К заказу нельзя добавить алкоголь. Его можно купить и\u00a0забрать только в\u00a0магазине',
          },

          title: 'Каталог',
          search: 'Найти в\u00a0магазине',
          recommendations: 'Вам может понравиться',
          failed: 'Не\u00a0получилось загрузить каталог',
          failedHint: 'Проверьте интернет и\u00a0попробуйте ещё раз',
          retry: 'Обновить',
          empty: 'Полки пока пустые. Загляните чуть позже',
          notFound: 'Такой категории в\u00a0магазине больше нет',
          toCatalog: 'Весь каталог',
        },
      },
    },
  },
  'catalogModule',
);
