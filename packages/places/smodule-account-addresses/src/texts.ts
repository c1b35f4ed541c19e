import {generateTranslation} from '@lmco/core-translation';

const makeStoreTexts = (goods: string) => ({
  someGoodsUnavailable: `${goods} привезём не\u00a0всё`,
  noGoodsInTheNearestStore:
    'В\u00a0ближайшем магазине «{{retailerName}}» нет части заказа: мы\u00a0уберём её из\u00a0корзины',
  someLossesLowSum:
    'В\u00a0ближайшем магазине «{{retailerName}}» нет части заказа, а\u00a0на\u00a0остальное не\u00a0хватит суммы для\u00a0доставки',
  noLossesLowSumPricesChanged:
    'Цены «{{retailerName}}» по\u00a0этому адресу другие: добавьте что-нибудь, чтобы набрать сумму для\u00a0доставки',
});

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        accountAddresses: {
          apartmentLabelShort: 'кв.',
          floorLabelShort: 'этаж',
          snackbarMessages: {
            newAddressSaved: 'Адрес сохранён',
            addressChangesSaved: 'Изменения сохранены',
            linkSuccess: 'Адрес теперь есть во\u00a0всех сервисах Olva',
            unlinkSuccess: 'Адрес остался только в\u00a0Торвене',
            addressChanged: 'Доставим по\u00a0новому адресу',
            newStore: 'Доставим по\u00a0новому адресу из\u00a0другого магазина',
          },
          deleteAddressConfirmation: {
            title: 'Удалить адрес?',
            message: 'Заказы по\u00a0нему останутся в\u00a0истории',
            messageDada: 'Он\u00a0пропадёт и\u00a0из\u00a0других сервисов Olva',
            cancel: 'Оставить',
            delete: 'Удалить',
          },
          deleteTagConfirmation: {
            title: 'Удалить метку «{{name}}»?',
            message: 'Адреса с\u00a0ней останутся, но\u00a0без метки',
          },
          errors: {
            notChecked: 'Не\u00a0получилось проверить корзину. Адрес остался прежним',
            detailsNotMoved:
              'Адрес сохранён, но\u00a0в\u00a0заказе пока прежняя квартира. Выберите адрес в\u00a0списке ещё раз',
            notSaved: 'Не\u00a0получилось сохранить адрес. Попробуйте ещё раз',
            notDeleted: 'Не\u00a0получилось удалить адрес. Попробуйте ещё раз',
            tagNotSaved: 'Не\u00a0получилось сохранить метку. Попробуйте ещё раз',
            tagNotDeleted: 'Не\u00a0получилось удалить метку. Попробуйте ещё раз',
          },
          newStoreFound: 'По\u00a0новому адресу доставит другой магазин. Не\u00a0привезём:',
          nobodyDelivers: 'По\u00a0новому адресу пока никто не\u00a0доставляет. Не\u00a0привезём:',
          partOfGoodsLost: 'По\u00a0новому адресу привезём не\u00a0всё. Чего не\u00a0хватит:',
          storeLost:
            'По\u00a0новому адресу «{{retailerName}}» не\u00a0доставляет: корзину придётся собрать заново',
          warnings: {
            noLossesWithLowSum: 'На\u00a0доставку не\u00a0хватит суммы',
            grocery: makeStoreTexts('Продукты'),
            restaurant: makeStoreTexts('Блюда'),
            pharmacy: makeStoreTexts('Лекарства'),
          },
        },
      },
    },
  },
  'accountAddresses',
);
