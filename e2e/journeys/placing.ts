import {PAY} from '../customer';
import {haveInCart} from '../goods';
import {journey} from '../journey';
import {haveSignedIn} from '../sign-in';

/** Has cards that the bank approves, and one that it refuses. */
const LEV = '9260000022';

journey(
  'an order is placed once, even after a refused card, a double press and a lost response',
  async traveller => {
    const {page, open, see, button, service, allowErrors} = traveller;
    allowErrors(/Failed to load resource/);
    const placed = async () => {
      const requests = await service.requests('POST /orders/*/completion');
      return requests.filter(({status}) => status === 200).length;
    };

    await service.setClock('12:00');
    await haveSignedIn(traveller, LEV);
    await haveInCart(traveller, 'Томаты на ветке', 8);
    await open('/cart');
    await button(/К оформлению/).click();
    await see('Способ оплаты');
    await page.getByLabel('Комментарий курьеру').fill('Код на калитке 36');

    // The card has no money: the customer stays at the checkout, with everything they typed, and chooses
    // another one.
    await page.getByText('Карта •• 1085').click();
    await button(PAY).click();
    await see(/Банк не провёл оплату/);
    await see('Код на калитке 36');
    await page.getByText('Карта •• 4410').click();

    // The server gets the order, but the response is lost.
    await service.lost('POST /orders/*/completion', {times: 1});
    await button(PAY).dblclick();
    await see('Оформляем заказ');
    await page.keyboard.press('Escape');
    await see('Не закрывайте приложение');
    await see('Заказ оформлен');
    if ((await placed()) !== 1) throw new Error('There must be one order');

    // Ordered products are no longer in the cart, even after a restart.
    await page.getByTestId('CheckoutProcessingModal').waitFor({state: 'hidden'});
    await open('/cart');
    await button(/К оформлению/).waitFor({state: 'hidden'});
  },
);
