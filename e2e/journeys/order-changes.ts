import {customers} from '../../service/world/customers';
import {PAY_BUTTON, startOnWorkday} from '../customer';
import {addToCart} from '../goods';
import {journey} from '../journey';
import {prepareSession} from '../sign-in';

journey(
  'a customer moves an order to another time slot, even if the first one is taken',
  async customer => {
    const {page, open, see, button, service} = customer;
    const timeSlot = (name: RegExp) => page.getByRole('radio', {name}).filter({visible: true}).first();

    await startOnWorkday(customer, '12:00');
    await prepareSession(customer, customers.payer.phone);
    for (const goods of ['Томаты на ветке', 'Томаты сливовидные']) await addToCart(customer, goods, 7);
    await open('/cart');
    await button(/К оформлению/).click();
    await page.getByRole('tab', {name: 'Завтра'}).click();
    await timeSlot(/^Завтра, .*13:00–15:00/).click();
    await page.getByText('Карта •• 4410').click();
    await page.getByTestId('CheckoutPromocode').click();
    await page.getByLabel('Введите промокод').fill('зима200');
    await button('Применить').click();
    await button('Готово').click();
    await see('Промокод ЗИМА200');
    await button(PAY_BUTTON).click();
    await see('Заказ оформлен');
    // If the customer left earlier, the app would open the order first.
    await see('Состав заказа');
    // The URL changes a moment later, and would lead back from the next page.
    await page.waitForURL(/\/order\//);

    const [request] = await service.requests('POST /orders/*/completion');
    const number = /orders\/([^/]+)/.exec(request!.path)![1]!;
    await open(`/order/${number}/shipment/${number}-301/change_delivery_time`);
    await see('Когда доставить');
    await see(/завтра, 13:00–15:00/i);

    // With a promo code, the new price is shown before the time slot changes. Meanwhile another customer takes
    // the slot.
    const errorMessages = [{type: 'validation', humanMessage: 'Это время уже заняли'}];
    await service.fail('POST /post-ordering/shipments/*/shipping_rate', 422, {errorMessages}, {times: 1});
    await timeSlot(/19:00–21:00/).click();
    await button('Сохранить').click();
    await see(/^Сейчас .*, будет/);
    await button('Изменить время').click();
    await see('Это время уже заняли');
    await button('Выбрать другое время').click();
    await page.getByText(/^Сейчас .*, будет/).waitFor({state: 'hidden'});

    // The rest is about another time slot, so nothing of the taken one may be left.
    await button('Сохранить').waitFor({state: 'hidden'});
    await timeSlot(/15:00–17:00/).click();
    await button('Сохранить').click();
    await see(/Привезём заказ завтра, 15:00–17:00/);
    await page.getByText('Когда доставить').waitFor({state: 'hidden'});

    // The order has the new time slot.
    await open(`/order/${number}/shipment/${number}-301/change_delivery_time`);
    await see(/завтра, 15:00–17:00/i);
  },
  {hasReducedMotion: true},
);
