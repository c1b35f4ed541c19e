/** Steps that have led to a fault, by what they show. `npm test` repeats them on each system. */
export const examples: Readonly<Record<string, readonly string[]>> = {
  'returns to the menu of a restaurant below another screen': [
    'press: Овощи и фрукты',
    'open link: restaurant_retailers/30',
    'back',
    'back',
    'go home',
  ],
  'chooses an address for a parcel above the filters of a list': [
    'open link: retailer/1/category/1101',
    'press: Быстрый фильтр Цена',
    'open link: daas_main',
    'press: Откуда: улица Баумана, 36',
  ],
  'opens a link while a sheet about an ad is closing': [
    'open link: goals',
    'go home',
    'press: Реклама',
    'press: Закрыть',
    'open link: olva_prime',
    'go home',
  ],
  'opens the address map of the cart above the sign-in screen': [
    'open link: b2b_registration',
    'open link: cart',
    'press: Адрес доставки: улица Баумана, 36. Изменить',
    'go home',
  ],
};
