import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        b2bCompanyRequisites: {
          widget: {
            title: 'Реквизиты',
            nds: 'По\u00a0этому заказу можно принять к\u00a0вычету весь НДС',
            error: 'Выберите, на\u00a0кого выставить счёт',
            errorEmpty: 'Добавьте реквизиты, чтобы мы\u00a0выставили счёт',
            failed: 'Не\u00a0получилось загрузить реквизиты',
            empty: 'На\u00a0них выставим счёт и\u00a0оформим документы',
            add: 'Добавить',
            choosePayment: 'Закрывающие документы пришлём, если оплатить заказ счётом',
            noInvoice:
              'Магазин не\u00a0выставляет счета компаниям, поэтому закрывающих документов не\u00a0будет',
            onlyWithEdm: 'Этот магазин продаёт компаниям только с\u00a0электронным документооборотом',
            connectEdm: 'Подключить',
          },
          selectRequisites: {
            title: 'На\u00a0кого выставить счёт',
            add: 'Добавить реквизиты',
            inn: 'ИНН',
            kpp: 'КПП',
            requisite: {buyer: 'Покупатель', consignee: 'Грузополучатель'},
            edm: {connected: 'ЭДО', notConnected: 'Без\u00a0ЭДО'},
          },
          switchNeedDocuments: {
            title: 'Закрывающие документы',
            required: {
              title: 'Закрывающие документы нужны',
              subtitle: 'Пришлём на\u00a0почту, а\u00a0если подключён ЭДО\u00a0— через него',
              option: 'Нужны',
            },
            notRequired: {
              title: 'Закрывающие документы не\u00a0нужны',
              subtitle: 'Если передумаете, скажите до\u00a0оформления заказа',
              option: 'Не\u00a0нужны',
            },
          },
          accessibility: {close: 'Закрыть', change: 'Изменить реквизиты: {{name}}'},
        },
      },
    },
  },
  'b2bCompanyRequisites',
);
