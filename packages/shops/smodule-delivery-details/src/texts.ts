import {generateTranslation} from '@lmco/core-translation';

/** Texts about a store's terms, for the bar, the store's main screen and the bottom sheet. */
export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        deliveryDetails: {
          errorCodes: {
            loadFail: 'Условия доставки не\u00a0загрузились',
            noDelivery: 'Сейчас доставки нет',
            noPickup: 'Сейчас самовывоза нет',
            restaurantClosed: 'Ресторан закрыт',
            disabledBySurge: 'Слишком много заказов, новые пока не\u00a0принимают',
          },
          overweight: {
            overlimit: 'Заказ тяжелее {{weightLimit}}, уберите лишнее',
            priceAddition: 'За\u00a0тяжёлый заказ +{{price, priceFormat}}\u00a0₽',
            secondaryTitle: '+{{price, priceFormat}}\u00a0₽',
            secondaryValue: 'за\u00a0вес',
          },
          priceFixed: '{{price, priceFormat}}\u00a0₽',
          priceRange: '{{minPrice, priceFormat}}–{{maxPrice, priceFormat}}\u00a0₽',
          deliveryPriceFixed: 'Доставка {{price, priceFormat}}\u00a0₽',
          deliveryPriceFixed_free: 'Бесплатная доставка',
          deliveryPriceRange: 'Доставка {{minPrice, priceFormat}}–{{maxPrice, priceFormat}}\u00a0₽',
          free: 'бесплатно',
          minCartStart: 'Заказ от\u00a0{{price, priceFormat}}\u00a0₽',
          minCartProgress: 'Ещё\u00a0{{price, priceFormat}}\u00a0₽ до\u00a0минимального заказа',
          minCartProgress_brief: 'Ещё\u00a0{{price, priceFormat}}\u00a0₽ до\u00a0заказа',
          nextStep:
            'Ещё\u00a0{{lack, priceFormat}}\u00a0₽ до\u00a0доставки за\u00a0{{price, priceFormat}}\u00a0₽',
          nextStep_free: 'Ещё\u00a0{{lack, priceFormat}}\u00a0₽ до\u00a0бесплатной',
          notDelivered: {
            alco: 'Алкоголь не\u00a0привозим',
            tobacco: 'Алкоголь и\u00a0табак не\u00a0привозим',
            drug: 'Рецептурные лекарства не\u00a0привозим',
          },
          linear: {
            startMinCartDescription: 'Доставка дешевле от\u00a0{{price, priceFormat}}\u00a0₽',
            description: 'Больше заказ\u00a0— дешевле доставка',
          },
          slotFormats: {
            courier: 'Привезём {{timeRange}}',
            pickup: 'Самовывоз {{timeRange}}',
            // The form of the word depends on the end of the range: "за 15–21 минуту".
            onDemand_0: 'за\u00a0{{min}}–{{max}}\u00a0минуту',
            onDemand_1: 'за\u00a0{{min}}–{{max}}\u00a0минуты',
            onDemand_2: 'за\u00a0{{min}}–{{max}}\u00a0минут',
            onDemandExact_0: 'за\u00a0{{max}}\u00a0минуту',
            onDemandExact_1: 'за\u00a0{{max}}\u00a0минуты',
            onDemandExact_2: 'за\u00a0{{max}}\u00a0минут',
            onDemandSoon: 'в\u00a0ближайшее время',
            minutes: '{{minutes}}\u00a0мин',
            soon: 'Скоро',
            today: 'сегодня, {{timeRange}}',
            from: 'с\u00a0{{time}}',
            fromDay: '{{day}} с\u00a0{{time}}',
            opens: 'Откроется в\u00a0{{time}}',
            opensLater: 'Откроется {{day}} в\u00a0{{time}}',
          },
          betterSlot: 'Дешевле',
          accessibility: {
            defaultLabel: 'Условия заказа.',
            progress: 'Путь к\u00a0самой дешёвой доставке',
            minPriceLabel: 'Минимальная сумма {{price, priceFormat}}\u00a0₽.',
            deliveryCostLabel: 'Доставка {{price, priceFormat}}\u00a0₽.',
            deliveryCostLabelRange:
              'Доставка от\u00a0{{start, priceFormat}} до\u00a0{{end, priceFormat}}\u00a0₽.',
            assemblyLabel: 'Сборка {{price, priceFormat}}\u00a0₽.',
            pickupLabel: 'Самовывоз {{text}}',
            deliveryTime: '{{text}}',
          },
          etaModal: {
            deliveryHeader: 'Доставка',
            deliveryHeader_pickup: 'Самовывоз',
            surgeHeader: 'Сейчас много заказов, поэтому доставка дороже',
            surgeBetterSlot: 'Дешевле {{slotValue}}: {{priceValue}}',
            minCart: 'Минимальный заказ',
            stepFrom: 'от\u00a0{{price, priceFormat}}\u00a0₽',
            scheduledOpeningDescription: 'Выберите блюда сейчас, а\u00a0закажете, когда ресторан откроется',
            about: {
              restaurant: {
                label: 'О\u00a0ресторане',
                address: '{{address}}',
                description: 'Здесь приготовят ваш заказ',
              },
              pharm: {
                label: 'Об\u00a0аптеке',
                address: '{{address}}',
                description: 'Здесь соберут ваш заказ',
              },
              grocery: {
                label: 'О\u00a0магазине',
                address: '{{address}}',
                description: 'Здесь соберут ваш заказ',
              },
            },
            components: {
              delivery: {
                title: 'Доставка',
                text: 'Цена зависит от\u00a0суммы заказа: чем она больше, тем дешевле доставка',
              },
              surge: {
                title: 'Высокий спрос',
                text: 'Сейчас заказов больше, чем свободных курьеров. Когда их станет меньше, доставка подешевеет',
              },
              other: {title: 'Надбавка', text: 'Входит в\u00a0цену доставки'},
              service_charge: {
                title: 'Сервисный сбор',
                text: 'Это {{percent}}% от\u00a0стоимости товаров, но\u00a0не\u00a0меньше {{min}} и\u00a0не\u00a0больше {{max}}. Сбор помогает сервису работать и\u00a0отвечать вам в\u00a0поддержке',
                text_brief: 'Сбор помогает сервису работать и\u00a0отвечать вам в\u00a0поддержке',
              },
              assembly: {
                title: 'Сборка заказа',
                text: 'Столько берёт магазин за\u00a0то, что соберёт ваш заказ',
              },
              packaging: {title: 'Упаковка', text: 'Столько берёт ресторан за\u00a0то, что упакует блюда'},
              overweight: {title: 'Тяжёлый заказ', text: 'Чем тяжелее заказ, тем сложнее его привезти'},
            },
          },
        },
      },
    },
  },
  'deliveryDetails',
);
