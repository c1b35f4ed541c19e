import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        favoritesScreen: {
          title: 'Любимые',
          tabs: {liked: 'Понравилось', purchased: 'Уже\u00a0покупали', wishlist: 'Вишлист'},
          'snackbar.productAdded': 'Добавили в\u00a0корзину «{{retailerName}}»',
          delivery: {
            title: 'Добавить товар?',
            description:
              'Самовывоз изменится на\u00a0доставку\u00a0— некоторые товары могут исчезнуть из\u00a0корзины',
            buttonYes: 'Добавить',
            buttonNo: 'Отменить',
          },
          soldOut: 'Закончился',
          byPrescription: 'По\u00a0рецепту',
          similar: 'Похожие',
          failed: 'Не\u00a0получилось загрузить товары',
          retry: 'Обновить',
          toCatalog: 'В\u00a0каталог',
          empty: {
            liked: {
              title: 'Пока ничего не\u00a0отмечено',
              description:
                'Понравится товар\u00a0— нажмите на\u00a0сердечко, и\u00a0он будет ждать вас здесь',
            },
            purchased: {
              title: 'Пока здесь пусто',
              description: 'Появятся товары из\u00a0ваших заказов, если их\u00a0продают рядом с\u00a0вами',
            },
            wishlist: {
              title: 'В\u00a0вишлисте пусто',
              description: 'Сохраняйте сюда то, что хотели\u00a0бы получить в\u00a0подарок',
            },
          },
          nowhere: {
            title: 'В\u00a0этих магазинах ничего нет',
            description: 'Посмотрите любимые товары в\u00a0других магазинах',
            button: 'Показать все',
          },
          elsewhere: {
            title: 'Рядом этого не\u00a0продают',
            description:
              'Ваши товары никуда не\u00a0делись: они вернутся, как только появятся в\u00a0магазинах рядом',
            button: 'В\u00a0каталог',
          },
          guest: {
            title: 'Войдите, чтобы увидеть любимое',
            description: 'Покажем товары, которые вам понравились, и\u00a0те, что вы\u00a0уже покупали',
            button: 'Войти',
          },
          noAddress: {
            title: 'Куда доставить?',
            description: 'Выберите адрес, и\u00a0мы\u00a0покажем, где рядом есть ваши любимые товары',
            button: 'Выбрать адрес',
          },
          filters: {
            title: 'Где искать',
            reset: 'Сбросить',
            search: 'Магазин или ресторан',
            stores: 'Магазины',
            restaurants: 'Рестораны',
            apply: 'Показать товары',
            showMoreLabel: 'Ещё\u00a0{{count}}',
            notFound: 'Такого магазина среди ваших любимых нет',
          },
          others: {
            title: 'В\u00a0других магазинах',
            failed: 'Не\u00a0получилось узнать, где есть товар',
          },
          accessibility: {
            add: 'Добавить в\u00a0корзину: {{name}}',
            tabs: 'Списки товаров',
            filters: 'Выбрать магазины',
            remove: 'Убрать «{{name}}»',
            otherStores: '{{name}}: другие магазины',
            toStore: 'Перейти в\u00a0магазин «{{name}}»',
          },
        },
      },
    },
  },
  'favoritesScreen',
);
