import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        checkout: {
          title: 'Оформление',
          priceChangeModal: {
            title: 'Стоимость доставки выросла',
            titleDrop: 'Стоимость доставки снизилась',
          },
          business: {title: 'Плательщик'},
          contacts: {
            title: 'Получатель',
            edit: 'Изменить получателя',
            done: 'Готово',
            none: 'Укажите телефон',
          },
          pickup: 'Самовывоз',
          howToCollect: 'Как забрать заказ',
          deliveryForBonuses: 'Можно оплатить бонусами',
          offerLinkRedesign: {
            text: 'Оплачивая бонусами, вы\u00a0соглашаетесь с\u00a0[link]правилами программы[/link]',
          },
          leftGoods: 'Остальные товары магазина ждут в\u00a0корзине',
          fewerGoods: 'Некоторых товаров стало меньше. Проверьте корзину',
          fields: {
            replacementPolicy: {label: 'Замена товара', labelWithAssembly: 'Если товар закончится'},
            deliveryWindows: {label: 'Время доставки'},
            assemblerComment1: {label: 'Комментарий сборщику'},
            assemblerComment2: {label: 'Комментарий сборщику'},
            comment: {
              assemblerLabel: 'Комментарий сборщику',
              restaurantLabel: 'Комментарий ресторану',
            },
            email: {label: 'Почта'},
            phone: {label: 'Телефон'},
            apartment: {label: 'Квартира'},
            entrance: {label: 'Подъезд'},
            doorPhone: {label: 'Домофон'},
            deliveryToDoor: {label: 'Доставка до\u00a0двери'},
            floor: {label: 'Этаж'},
            comments: {label: 'Комментарий курьеру'},
            paymentTool: {label: 'Способ оплаты'},
            requisites: {label: 'Реквизиты компании'},
            stadiumSector: {label: 'Сектор'},
            stadiumRow: {label: 'Ряд'},
            stadiumSeat: {label: 'Место'},
          },
          validations: {
            oneFieldInvalid: 'Проверьте поле «{{fieldName}}»',
            manyFieldsInvalid: 'Проверьте поля, отмеченные красным',
            noSlot: 'Выберите время',
            noPaymentTool: 'Выберите способ оплаты',
            noRequisites: 'Выберите реквизиты компании',
            phone: 'Укажите номер полностью',
            email: 'Почта написана неверно',
            tooLong: 'Слишком длинно',
            noSeat: 'Иначе курьер вас не\u00a0найдёт',
          },
          accessibility: {shop: 'Магазин {{name}}'},
        },
      },
    },
  },
  'checkout',
);

/** Terms of sale for restricted goods. */
export const {t: saleTerms} = generateTranslation(
  {
    ru: {
      translation: {
        CheckoutNotificationModals: {
          submit: 'Понятно',
          adult: {
            title: 'Условия продажи товаров 18+',
            contentPart1:
              'Алкоголь продадут на кассе по паспорту\nв установленное законом время,\nесли вам уже есть 18 лет.',
            contentPart2:
              'Если заказываете заранее, стоимость\nи ассортимент могут измениться.\nНе для дистанционной продажи',
          },
          pharm: {
            title: 'Условия продажи рецептурных товаров',
            content:
              'Возьмите с\u00a0собой\u00a0рецепт\u00a0— его\u00a0нужно будет показать на\u00a0кассе. Если\u00a0заказываете заранее, стоимость и\u00a0ассортимент могут измениться',
          },
        },
      },
    },
  },
  'CheckoutNotificationModals',
);
