import {comeOnWorkday, PAY} from '../customer';
import {haveInCart} from '../goods';
import {journey} from '../journey';
import {haveSignedIn} from '../sign-in';

const readSum = (text: string | null) => Number((text ?? '').replace(/[^\d,]/g, '').replace(',', '.'));

journey(
  'a customer sees what an order costs and why, and chooses what happens if products run out',
  async traveller => {
    const {page, open, see, button, service, allowErrors} = traveller;
    allowErrors(/Failed to load resource/);
    const sumOf = async (testId: string) => readSum(await page.getByTestId(testId).textContent());
    const expectSums = async (beside: number) => {
      const [goods, total, toPay] = [
        await sumOf('CheckoutGoodsSum'),
        await sumOf('CheckoutTotal'),
        await sumOf('Checkout.Price'),
      ];
      if (Math.round((goods + beside) * 100) !== Math.round(total * 100) || total !== toPay)
        throw new Error(`${goods} and ${beside} are neither ${total} nor ${toPay}`);
    };

    await comeOnWorkday(traveller, '12:00');
    await haveSignedIn(traveller);
    await haveInCart(traveller, 'Томаты на ветке', 7);
    await open('/cart');
    await button(/К оформлению/).click();

    // If the details of the costs fail to load, the customer can retry.
    await service.unreachable('GET /shipments/*/service_rate');
    await page.getByTestId('CheckoutDelivery').click();
    await see('Что-то не так с интернетом');
    await service.clearFaults();
    await button('Обновить').click();
    const asked = await sumOf('ServiceRateTotal');
    await button('Закрыть').click();
    await expectSums(asked);

    // Another time slot is cheaper, in the details and in the total.
    await page.getByText('13:00–15:00').filter({visible: true}).first().click();
    await page.getByTestId('CheckoutDelivery').getByText('Бесплатно').waitFor();
    await page.getByTestId('CheckoutDelivery').click();
    const later = await sumOf('ServiceRateTotal');
    await button('Закрыть').click();
    if (later >= asked) throw new Error(`${later} isn't less than ${asked}`);
    await expectSums(later);

    await page.getByText('Если товар закончится').click();
    const remove = page.getByRole('radio', {name: 'Не звонить, убрать из заказа'});
    await remove.click();
    await remove.waitFor({state: 'hidden'});
    await see('Не звонить, убрать из заказа');
    await button(PAY).click();
    await see('Заказ оформлен');
    const [placed] = (await service.requests('PUT /orders/*/store')).slice(-1);
    if (!JSON.stringify(placed?.body).includes('"replacementPolicyId":4'))
      throw new Error('Whoever picks the goods would call');
  },
);
