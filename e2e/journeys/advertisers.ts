import assert from 'node:assert/strict';
import {customers} from '../../service/world/customers';
import {PAY_BUTTON} from '../customer';
import {journey} from '../journey';
import {openProfileSignedIn, waitForCustomerCart} from '../sign-in';

const HOUR = 60;
/** A customer who has bought nothing from the brand yet. */
const LEV = customers.payer.phone;

journey(
  'a customer completes a brand’s task with an order, then pays less for the next one',
  async customer => {
    const {page, open, see, button, service} = customer;
    const brandPage = page.getByTestId('BrandPage').filter({visible: true});
    const orderSweets = async () => {
      const plus = brandPage.getByRole('button', {name: /^Добавить/}).nth(2);
      for (let i = 0; i < 12; i++) await plus.click();
      await open('/cart');
      await button(/К оформлению/).click();
    };

    await openProfileSignedIn(customer, LEV);
    await waitForCustomerCart(customer);
    await open('/retailer/1/catalog');
    await page.getByText('Сладкое', {exact: true}).click();
    await button('Лис дарит скидки').click();
    await brandPage.getByText('0 из\u00a01').waitFor();
    await orderSweets();
    await page.getByText('Карта •• 4410').click();
    await button(PAY_BUTTON).click();
    await see('Приняли заказ');

    await page.goto('about:blank');
    await service.moveClock(3 * HOUR);
    await open('/brandpage/medovy-lis?store_id=101&retailer_id=1');
    await brandPage.getByText('Выполнено').first().waitFor();
    await brandPage.getByText('12\u00a0упаковок').waitFor();
    await button('Скопировать промокод').click();
    await see('Промокод скопирован');
    await orderSweets();
    await page.getByTestId('CheckoutPromocode').getByText('Промокод ЛИСА100').waitFor();
  },
  {hasReducedMotion: true},
);

journey(
  'a customer fills in an advertiser’s form, and it arrives although the first attempt fails',
  async customer => {
    const {page, open, see, service} = customer;
    const form = page.getByTestId('LeadForm');
    const send = page.getByRole('button', {name: 'Отправить'});
    await open('/ads_lead_poll/probnik-kofe');
    await form.getByText('Пробник кофе даром').waitFor();
    await send.click();
    await form.getByText('Поле не\u00a0заполнено').first().waitFor();
    await page.getByRole('button', {name: 'На чём варите *'}).click();
    await page.getByText('В турке').click();
    await page.getByLabel('Имя *').fill('Лев');
    await page.getByLabel('Телефон *').fill('+7 926 000-00-33');
    await page.getByRole('checkbox', {name: /^Соглашаюсь/}).click();

    await service.fail('POST /ads/lead_polls/*', 503, undefined, {times: 1});
    await send.click();
    await see('Не\u00a0получилось отправить данные');
    await page.getByRole('button', {name: 'Попробовать снова'}).click();
    await see('Уже греем ростер');
    const bodies = (await service.requests('POST /ads/lead_polls/*')).map(
      ({body}) => body as {[key: string]: unknown},
    );
    assert.equal(bodies.length, 2);
    // The first request may have arrived, so the second one has the same key.
    assert.deepEqual(bodies[1], bodies[0]);
    assert.deepEqual(bodies[1], {
      idempotency_key: bodies[0]?.idempotency_key,
      data: {
        answers: [
          {id: 'probnik-kofe-select', answer_ids: ['SELECT-0']},
          {id: 'probnik-kofe-firstname', value: 'Лев'},
          {id: 'probnik-kofe-phone', value: '+79260000033'},
        ],
      },
    });
  },
);
