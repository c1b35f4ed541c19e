import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        cart: {
          title: 'Корзина',
          tabTotal: '{{total, priceFormat}}\u00a0₽',
          tabWay: {pickup: 'самовывоз', delivery: 'доставка'},
          accessibility: {
            cart: 'Корзина из {{retailerName}}',
            screenName: 'Корзина с товарами',
            screenName_0: 'Корзина с товарами. Активна {{count}} корзина',
            screenName_1: 'Корзина с товарами. Активны {{count}} корзины',
            screenName_2: 'Корзина с товарами. Активно {{count}} корзин',
            closeCart: 'Закрыть корзину',
          },
          clusterDeletion: {
            title: 'Очистить корзину?',
            message: 'Уберём все товары {{merchantType}} «{{retailerName}}»',
            cancelButton: 'Оставить',
            confirmButton: 'Очистить',
          },
          merchantType: {
            restaurant: {genitiveCase: 'ресторана'},
            shop: {genitiveCase: 'магазина'},
          },
          soldOut: 'Закончилось, пока вы\u00a0оформляли заказ',
          notDelivered: {
            alco: 'Алкоголь не\u00a0привозим. Уберите его или заберите заказ сами',
            tobacco: 'Алкоголь и\u00a0табак не\u00a0привозим. Уберите их или заберите заказ сами',
            drug: 'Рецептурные лекарства не\u00a0привозим. Уберите их или заберите заказ сами',
            pickup: 'Самовывоз',
          },
          errors: {
            notWritten: 'Не\u00a0получилось сохранить корзину. Проверьте интернет и\u00a0нажмите ещё раз',
            nothingAtPoint: 'В\u00a0пункте выдачи нет ничего из\u00a0этих товаров',
            methodNotChanged: 'Не\u00a0получилось сменить способ получения. Попробуйте ещё раз',
            notDeleted: 'Не\u00a0получилось очистить корзину. Попробуйте ещё раз',
          },
        },
      },
    },
  },
  'cart',
);
