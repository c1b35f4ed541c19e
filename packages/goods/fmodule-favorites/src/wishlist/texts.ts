import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        smoduleFavorites: {
          wishlistItem: {
            cartButtonText: 'В корзину',
            similarButtonText: 'Похожие',
            otherStoreButtonText: 'Выбрать в другом магазине',
            outOfStock: 'Закончилось',
          },
          sharedWhishlistModal: {
            title: 'Вишлист',
            closeButton: {accessibilityText: 'Закрыть'},
            authorizationButtonText: 'Войти',
            retryButtonText: 'Обновить',
            addressButtonText: 'Выбрать адрес',
            errors: {
              emptyText: 'В вишлисте ничего\u00a0нет',
              emptyDescription: 'Хороший повод для сюрприза — подберите подарок самостоятельно',
              notFoundText: 'Не можем найти вишлист',
              notFoundDescription:
                'Кажется, ссылка не\u00a0работает. Попросите отправителя прислать её\u00a0снова',
              unknownAddressText: 'Не можем вас найти',
              unknownAddressDescription: 'Попробуйте указать другой адрес и снова открыть вишлист',
              nobodyDeliversText: 'Сюда пока никто не\u00a0доставляет',
              nobodyDeliversDescription: 'Выберите другой адрес, и\u00a0мы\u00a0покажем, что можно подарить',
              nobodySellsText: 'Рядом этих товаров\u00a0нет',
              nobodySellsDescription:
                'Их\u00a0не\u00a0продают магазины, которые к\u00a0вам доставляют. Попробуйте другой адрес',
              unautorizedText: 'Зарегистрируйтесь\nили войдите в профиль',
              unautorizedDescription: 'Чтобы посмотреть вишлист',
              failedText: 'Не\u00a0получилось открыть вишлист',
              failedDescription: 'Проверьте интернет и\u00a0попробуйте ещё\u00a0раз',
            },
            actions: {sharedButtonText: 'Поделиться', addProductButtonText: 'Добавить товар'},
            shared: {
              title: 'Вишлист',
              message: 'Вишлист в\u00a0{{appNamePrepositional}}: выбирайте, что подарить',
            },
          },
          removal: {accessibilityText: 'Убрать из\u00a0списка: {{name}}'},
          wishlistModal: {
            closeButton: {accessibilityText: 'Закрыть'},
            title: 'Куда сохранить?',
            favoritesItem: {title: 'Любимое'},
            wishlistItem: {title: 'Вишлист'},
            added: {title: 'Добавлено'},
            navifateToFavorites: {button: {title: 'Перейти', accessibilityText: 'Перейти: {{name}}'}},
          },
        },
      },
    },
  },
  'smoduleFavorites',
);
